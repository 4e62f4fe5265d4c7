import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import alertCircleOutline from 'ionicons/svg/alert-circle-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { SystemBrowser } from '../../../platform/system-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { ScheduleJourneyItem } from '../rules/journey-list';
import { LegListComponent } from './leg-list.component';

/** A journey in full. */
@Component({
  selector: 'app-flight-detail',
  imports: [IconComponent, LegListComponent, TranslatePipe],
  template: `
    @let journey = item();
    <p class="card">
      <b>{{ (journey.info.connecting.length ? 'Connecting' : 'Direct') | translate }}</b>
      <br />
      <span class="s muted">{{ 'schedule.detail.total' | translate }} : {{ journey.duration }}</span>
    </p>
    <app-leg-list [segments]="journey.journey.segments" [baggage]="journey.journey.fba" />
    <button type="button" class="link" (click)="viewVaccineInfo()">
      <app-icon name="alert-circle-outline" />
      {{ 'schedule.detail.vaccine' | translate }}
    </button>
  `,
  host: { class: 'stack' },
})
export class FlightDetailComponent {
  readonly #browser = inject(SystemBrowser);
  readonly #config = inject(APP_CONFIG);

  readonly item = input.required<ScheduleJourneyItem>();

  constructor() {
    addIcons({ alertCircleOutline });
  }

  protected viewVaccineInfo(): void {
    void this.#browser.open(`${this.#config.webPages.airline}/vaccinated-travel-lines`);
  }
}
