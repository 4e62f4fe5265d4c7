/*
 * Sums up a journey above the list of its flights and links to a page of travel rules. The texts
 * for stops and duration come ready from the parent, while segments, baggage and language are
 * passed down to the leg list.
 */
import { Component, inject, input } from '@angular/core';
import alertCircleOutline from 'ionicons/svg/alert-circle-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { SystemBrowser } from '../../../platform/system-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { JourneyLegs } from '../rules/legs';
import { LegListComponent } from './leg-list.component';

/** All details of a journey. */
@Component({
  selector: 'app-flight-detail',
  imports: [IconComponent, LegListComponent],
  template: `
    <p class="card">
      <b>{{ stops() }}</b>
      <br />
      <span class="s muted" lang="en">Total Travel Time : {{ duration() }}</span>
    </p>
    <app-leg-list [segments]="journey().segments" [baggage]="journey().fba" [language]="language()" />
    <button type="button" class="link" lang="en" (click)="viewVaccineInfo()">
      <app-icon name="alert-circle-outline" />
      View Vaccinated Travel Lines
    </button>
  `,
  host: { class: 'stack' },
})
export class FlightDetailComponent {
  readonly #browser = inject(SystemBrowser);
  readonly #config = inject(APP_CONFIG);

  /**
   * Only `segments` and `fba` are read here.
   */
  readonly journey = input.required<JourneyLegs>();
  /** "Direct", "Connecting", "1 Stop" */
  readonly stops = input.required<string>();
  readonly duration = input.required<string>();
  /** The language of the months. By default, the traveller's. */
  readonly language = input<'en'>();
  /** The path of the rules for vaccinated travellers on the airline's web site. */
  readonly healthPage = input('/vaccinated-travel-lines');

  constructor() {
    // Registers the icon before the template first asks for it by name.
    addIcons({ alertCircleOutline });
  }

  protected viewVaccineInfo(): void {
    // The two parts are joined as they are, so with a base that has no closing slash, `healthPage`
    // must begin with one. The path is read at the tap, so a changed input counts.
    void this.#browser.open(`${this.#config.webPages.airline}${this.healthPage()}`);
  }
}
