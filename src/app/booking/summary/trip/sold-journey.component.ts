/*
 * Draws one journey card, with its cities, package, stops, duration, days and route line, and
 * reports a press on its details button. All that it shows comes ready made in the card input.
 * What the button opens is left to the parent.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { RouteLineComponent } from '../../../shared/route-line.component';
import type { JourneyCard } from './journey-cards';

/**
 * Shared by all instances and never reset, so cards on the same page cannot get equal ids.
 */
let journeys = 0;

/** One direction of the trip. */
@Component({
  selector: 'app-sold-journey',
  imports: [IconComponent, RouteLineComponent, TranslatePipe],
  template: `
    @let from = card().from;
    @let to = card().to;
    <h2 [id]="id">
      {{ from.city }} {{ 'page.trip_summary.flight_to' | translate }}
      {{ to.city }}
    </h2>
    <p class="row between wrap">
      @if (card().bundlingName; as name) {
        <span class="badge" translate="no" [class.crest]="card().isPremium">{{ name }}</span>
      }
      <span class="row s muted" lang="en"
        ><app-icon name="time-outline" /> {{ card().stops }} - {{ card().duration }}</span
      >
    </p>
    <div class="rule">
      <p class="row between s muted" lang="en">
        <span>{{ from.day }}</span>
        <span>{{ to.day }}</span>
      </p>
      <app-route-line
        size="large"
        [from]="from.station"
        [to]="to.station"
        [departure]="from.time"
        [arrival]="to.time"
      />
    </div>
    <p class="rule last row between">
      <span class="s muted" translate="no">{{ card().flight }}</span>
      <button type="button" class="link" lang="en" [attr.aria-describedby]="id" (click)="showDetails.emit()">
        Flight details <app-icon name="chevron-forward-outline" />
      </button>
    </p>
  `,
  styles: `
    :host {
      padding-bottom: var(--s1);
    }
    h2 {
      margin-bottom: var(--s2);
    }
    .last {
      padding-top: var(--s1);
    }
    .link {
      flex: none;
    }
  `,
  host: { class: 'card' },
})
export class SoldJourneyComponent {
  /**
   * The increment comes after the read: the first card is sold-journey-0, the next sold-journey-1.
   * The button points to the heading by this id, which tells apart buttons that all read "Flight
   * details".
   */
  protected readonly id = `sold-journey-${journeys++}`;
  readonly card = input.required<JourneyCard>();
  /**
   * Carries no value, so the parent has to know which card it listens to.
   */
  readonly showDetails = output<void>();

  constructor() {
    // Registered before the template first renders, where the icons are asked for by their
    // hyphenated names.
    addIcons({ chevronForwardOutline, timeOutline });
  }
}
