/*
 * Draws one route line for each booked journey, with a button beneath them. The lines are computed
 * from the `journeys` input, and a tap on the button only emits `showSummary`: the parent decides
 * where that leads.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BookedJourney } from 'contract/reservation';
import airplane from 'ionicons/svg/airplane.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { dateTostring } from '../../../../core/dates/calendar';
import { I18nService } from '../../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { RouteLineComponent } from '../../../../shared/route-line.component';

/** The flights that the extras are for, with a link to their summary. */
@Component({
  selector: 'app-trip-card',
  imports: [IconComponent, RouteLineComponent, TranslatePipe],
  template: `
    @for (line of lines(); track $index) {
      <app-route-line
        [from]="line.first.departureStation"
        [to]="line.last.arrivalStation"
        [departure]="line.first.std"
        [arrival]="line.last.sta"
        [above]="line.day"
        [below]="line.flights"
      />
    }
    <button type="button" class="row s" (click)="showSummary.emit()">
      <app-icon name="airplane" />
      <b class="grow">{{ 'page.trip_summary.view' | translate }}</b>
      <app-icon name="chevron-forward-outline" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s3);
    }
    button {
      min-height: 48px;
      margin-bottom: calc(-1 * var(--s3));
      border-top: 1px solid rgb(255 255 255 / 0.16);
    }
  `,
  host: { class: 'card dark' },
})
export class TripCardComponent {
  readonly #texts = inject(I18nService);

  readonly journeys = input.required<readonly BookedJourney[]>();
  readonly showSummary = output();

  /**
   * Stopovers collapse into one line: segments A to B and B to C give a line from A to C, with
   * both flights below it, as in "XX 12 / XX 345".
   */
  protected readonly lines = computed(() =>
    this.journeys().map(({ segments }) => {
      // Each journey needs at least one segment: with an empty list, reading `first.std` would
      // throw. With a single segment, both names hold the same object.
      const [first, last] = [segments[0]!, segments.at(-1)!];
      // The day is that of the first departure, also when the journey arrives on a later one.
      return {
        first,
        last,
        day: dateTostring(first.std, 'ddd, DD MMM', this.#texts.language),
        flights: segments
          .map(
            ({ flightDesignator }) =>
              `${flightDesignator.carrierCode} ${flightDesignator.flightNumber.trim()}`,
          )
          .join(' / '),
      };
    }),
  );

  constructor() {
    addIcons({ airplane, chevronForwardOutline });
  }
}
