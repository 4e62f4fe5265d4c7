/*
 * Lays the chosen journeys over the directions of the search and shows one row for each direction.
 * `eachWay` turns the search into one or two one-way trips, and the journey at the same position
 * fills in times, flight number, package and price. A direction without a journey keeps its
 * stations and date, and asks for a choice instead of naming a package.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { FigurePipe } from '../../core/money/figure.pipe';
import { PriceComponent } from '../../shared/price.component';
import { eachWay } from '../prepare-search';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import type { ChosenJourney } from './sale/sale';
import { FlightRowComponent } from './flight-row.component';

/** The flights chosen so far, beside the list on a wide screen. */
@Component({
  selector: 'app-chosen-flights',
  imports: [FigurePipe, FlightRowComponent, PriceComponent, TranslatePipe],
  template: `
    @for (way of ways(); track way.label) {
      <app-flight-row
        role="group"
        [attr.aria-label]="way.label | translate"
        [heading]="way.label | translate"
        [note]="way.date"
        [from]="way.from"
        [to]="way.to"
        [departure]="way.flight?.std"
        [arrival]="way.flight?.sta"
        [above]="way.flight?.flightNumber"
        [below]="way.offer ?? ('schedule.choose' | translate)"
      >
        <p class="end">
          @if (way.miles !== undefined) {
            <b>{{ way.miles | figure }} {{ 'schedule.miles' | translate }}</b>
          } @else if (way.price !== undefined) {
            <app-price size="small" [amount]="way.price" />
          }
        </p>
      </app-flight-row>
    }
  `,
  host: { class: 'card list' },
})
export class ChosenFlightsComponent {
  readonly #i18n = inject(I18nService);

  readonly requestBooking = input.required<FlightSearchRequest>();
  /**
   * Ordered like the directions, the departure first. It may be shorter than the trip while a
   * choice is still open.
   */
  readonly chosen = input.required<readonly ChosenJourney[]>();

  /**
   * For a round trip CGK to DPS with one journey chosen, the first row shows that flight, and the
   * second goes from DPS to CGK on the return date with the prompt to choose.
   */
  protected readonly ways = computed(() =>
    eachWay(this.requestBooking()).map((direction, index) => {
      const choice = this.chosen().at(index);
      // The labels must differ, since the template tracks rows by them. Miles take precedence over
      // the price, and zero miles still count as a value; if both are undefined, the row shows no
      // amount.
      return {
        label: index ? 'page.book.label.flight_calendar_return' : 'crestline.common.departure',
        date: dateTostring(direction.Date, 'ddd, DD MMM YYYY', this.#i18n.language),
        from: direction.Departure,
        to: direction.Arival ?? '',
        flight: choice?.flight.flightInfo,
        offer: choice?.offer.bundlingName,
        miles: direction.UseTrailMiles ? choice?.flight.journey.totalTrailMilesAmount : undefined,
        price: choice?.price,
      };
    }),
  );
}
