import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable, switchMap, tap } from 'rxjs';
import { ReferenceLists } from '../../../api/reference-lists.service';
import { Analytics } from '../../../core/analytics/analytics.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { BookingService } from '../../../api/booking.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { FLIGHT_SELECTION, type FlightSelectionState } from '../../../travel/flights/flight-selection';
import { rescheduleRequest } from './reschedule';
import { BOOKING_ROAD, guestRoad } from '../../road';
import { type ChosenTrip, flightSelection, sellFlightsRequest } from './sale';
import type { MilesCost } from './miles-accounts.service';
import { trackSelection } from './selection-analytics';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';

export interface Selection {
  search: FlightSearchRequest;
  chosen: ChosenTrip;
  premiumExtra: number;
  miles: MilesCost;
}

/** Turns chosen flights into sold ones, and goes on to the trip summary. */
@Injectable()
export class FlightSeller {
  readonly #booking = inject(BookingService);
  readonly #lists = inject(ReferenceLists);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #analytics = inject(Analytics);
  readonly #router = inject(Router);
  readonly #road = inject(BOOKING_ROAD);

  sell(selection: Selection): Observable<unknown> {
    const { search, chosen } = selection;
    return this.#complete(selection, this.#road.pages.tripSummary, () =>
      this.#booking.SellFlights(
        sellFlightsRequest(
          {
            search,
            keys: chosen.map(({ key }) => key),
            packages: chosen.map(({ offer }) => offer.ssr),
            session: this.#road.session(this.#credentials),
          },
          this.#road.sale,
        ),
      ),
    );
  }

  /** Puts the chosen flights into a booking, in the place of those that the traveller has ticked. */
  reschedule(selection: Selection): Observable<unknown> {
    const bag = this.#pageState.read(RESCHEDULE_STATE)!;
    return this.#complete(selection, guestRoad.pages.tripSummary, () =>
      this.#booking
        .setReschedule(
          rescheduleRequest({
            pnr: bag.pnr,
            signature: this.#road.session(this.#credentials)?.navitaire_token ?? '',
            removed: bag.selectedToRemoveFlight,
            added: selection.chosen.map(({ flight }) => flight),
            services: bag.segmentSsrsSelected ?? [],
          }),
        )
        .pipe(
          tap((answer) => {
            if (!answer) throw new Error('The airline has refused the change');
            bag.rescheduleResponse = answer;
          }),
        ),
    );
  }

  /** The next steps need the salutations: without them nothing is sold. */
  #complete(selection: Selection, page: string, send: () => Observable<unknown>): Observable<unknown> {
    return this.#lists.getSalutations().pipe(
      switchMap((salutation) => send().pipe(map(() => salutation))),
      tap((salutation) => {
        const { search, chosen, premiumExtra, miles } = selection;
        const sold = { ...flightSelection(search, chosen, { premiumExtra, salutation }), ...miles };
        this.#handOver(sold, page);
      }),
    );
  }

  #handOver(sold: FlightSelectionState, page: string): void {
    const { recentFlights } = this.#road.sale;
    const isNew = !recentFlights.all.length;
    recentFlights.add(sold);
    this.#pageState.replace(FLIGHT_SELECTION, sold);
    trackSelection(this.#analytics, sold, isNew);
    void this.#router.navigateByUrl(page);
  }
}
