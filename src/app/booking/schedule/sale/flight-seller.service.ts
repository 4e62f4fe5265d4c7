import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { TitleOption } from 'contract/common';
import type { RescheduleRequest } from 'contract/sale';
import {
  catchError,
  defer,
  EMPTY,
  EmptyError,
  filter,
  from,
  lastValueFrom,
  map,
  type Observable,
  switchMap,
  tap,
} from 'rxjs';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { BookingService } from '../../../api/booking.service';
import { ReferenceLists } from '../../../api/reference-lists.service';
import { Analytics } from '../../../core/analytics/analytics.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { InnerPages } from '../../../core/routing/inner-pages';
import { CredentialsService } from '../../../core/session/credentials.service';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { FLIGHT_SELECTION, type FlightSelectionState } from '../../../travel/flights/flight-selection';
import { RESCHEDULE_START, type RescheduleState } from '../../../travel/flights/reschedule-state';
import { TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { BOOKING_ROAD, guestRoad } from '../../road';
import type { MilesCost } from '../rules/miles';
import { ScheduleSearch } from '../schedule-search.store';
import { isChanged, rescheduleRequest } from './reschedule';
import { type ChosenTrip, flightSelection, sellFlightsRequest } from './sale';
import { trackSelection } from './selection-analytics';

export interface Selection {
  search: FlightSearchRequest;
  chosen: ChosenTrip;
  premiumExtra: number;
  miles: MilesCost;
}

/**
 * Sells the chosen flights, and goes on to the trip summary. Unsubscribing prevents both further requests and
 * the navigation. A sale completes only when the next page is there, since until then, the flights must not
 * look as if they could be chosen.
 */
@Injectable()
export class FlightSeller {
  readonly #search = inject(ScheduleSearch);
  readonly #booking = inject(BookingService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #lookup = inject(BookingLookup);
  readonly #lists = inject(ReferenceLists);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #analytics = inject(Analytics);
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #navigation = inject(NavController);
  readonly #innerPages = inject(InnerPages);
  readonly #road = inject(BOOKING_ROAD);
  /** Resolves when the last request was answered, even by a failure. */
  #answered: Promise<unknown> = Promise.resolve();

  sell(selection: Selection): Observable<unknown> {
    const { search, chosen } = selection;
    const { sale, pages } = this.#road;
    const keys = chosen.map(({ key }) => key);
    const packages = chosen.map(({ offer }) => offer.ssr);
    const buyer = this.#road.buyer(this.#credentials);
    const request = sellFlightsRequest({ search, keys, packages, buyer }, sale);
    const emptyAndSell = defer(() => {
      // The sale empties the session, so "forward" must not lead to the purchase that was in it.
      this.#search.putBack();
      return this.#booking.SellFlights(request);
    });
    // Everything after the sale goes on in the session that holds the flights, and so does another choice.
    const sold = this.#inTurn(emptyAndSell).pipe(tap((signature) => (search.Signature = signature)));
    const salutations = sale.titlesFirst
      ? this.#afterTitles(sold)
      : sold.pipe(switchMap(() => this.#lists.getSalutations()));
    return salutations.pipe(
      tap((salutation) =>
        this.#pageState.replace(FLIGHT_SELECTION, {
          ...this.#record(selection, salutation),
          chosenFrom: this.#search.handover(),
          flightsPage: pages.schedule,
        }),
      ),
      switchMap(() => this.#router.navigateByUrl(pages.tripSummary)),
    );
  }

  /** Puts the chosen flights into a booking, in the place of those that the traveller has ticked. */
  processReschedule(selection: Selection, bag: RescheduleState): Observable<unknown> {
    const request = rescheduleRequest({
      pnr: bag.pnr,
      signature: selection.search.Signature,
      removed: bag.selectedToRemoveFlight,
      added: selection.chosen,
      services: bag.segmentSsrsSelected,
      passengers: bag.passengers,
    });
    const changed = this.#ifUnchanged(bag).pipe(
      switchMap(() =>
        this.#inTurn(this.#booking.setReschedule(request)).pipe(
          tap((answer) => (bag.rescheduleResponse = answer)),
          catchError((failure: unknown) => this.#wasCarriedOut(request, failure)),
        ),
      ),
    );
    return this.#afterTitles(changed).pipe(
      switchMap(async (salutation) => {
        const { requestBooking, selectedFlight, selectedFlightPackage } = this.#record(selection, salutation);
        // Without `keySelected`, which would let earlier pages rename the passengers.
        this.#pageState.replace(TRIP_SUMMARY, {
          requestBooking,
          selectedFlight,
          selectedFlightPackage,
          rescheduled: bag.pnr,
        });
        // The journeys that were to be replaced are gone: no way leads back to this page, or to their choice.
        this.#pageState.merge(RESCHEDULE_START, { getBooking: undefined });
        // The address contains the code: the booking may owe the difference, and a reload must not lose it.
        const summary = `${guestRoad.pages.tripSummary}?pnr=${bag.pnr}`;
        await this.#innerPages.leave();
        return this.#router.navigateByUrl(summary, { replaceUrl: true });
      }),
    );
  }

  /** If the session has ended, goes to the booking's itinerary, which opens a new one. */
  leaveIfOver({ search }: Selection, { pnr }: RescheduleState): Observable<unknown> {
    return from(this.#bookings.isOver(search.Signature)).pipe(
      filter(Boolean),
      switchMap(() => this.#leaveForBooking(pnr)),
    );
  }

  async #leaveForBooking(pnr: string): Promise<void> {
    await this.#innerPages.leave();
    await this.#navigation.navigateBack('/public-itinerary', { queryParams: { pnr } });
  }

  /**
   * Runs each request to its end, and only then the next. The airline carries out even a cancelled request,
   * so the earlier flights could otherwise replace the later ones. Like the request, completes without a value
   * if the traveller has signed in or out since.
   */
  #inTurn<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => this.#answered).pipe(
      switchMap(() => {
        const answer = lastValueFrom(request);
        this.#answered = answer.catch(() => {});
        return answer;
      }),
      catchError((failure: unknown) => {
        if (failure instanceof EmptyError) return EMPTY;
        throw failure;
      }),
    );
  }

  /**
   * Emits only if the booking hasn't changed since. Otherwise, leads back to it: the airline keeps only what
   * a change names, so what was bought in the meantime would be lost.
   */
  #ifUnchanged({ pnr, modifiedDate }: RescheduleState): Observable<unknown> {
    return this.#lookup.find(pnr, { session: 'none', paths: 'b2c' }).pipe(
      switchMap(async ({ booking }) => {
        if (booking.bookingInfo.modifiedDate === modifiedDate) return true;
        void this.#overlays.toast('schedule.changed_elsewhere', { duration: 5000 });
        await this.#leaveForBooking(pnr);
        return false;
      }),
      filter(Boolean),
    );
  }

  /**
   * Looks up whether a failed change has taken effect, since only its answer may have been lost. If not,
   * fails with the same failure.
   */
  #wasCarriedOut(change: RescheduleRequest, failure: unknown): Observable<unknown> {
    return this.#lookup.current(change.PNR).pipe(
      tap((booking) => {
        if (!booking || !isChanged(booking.journeys, change)) throw failure;
      }),
    );
  }

  #afterTitles(request: Observable<unknown>): Observable<TitleOption[]> {
    return this.#lists.getSalutations().pipe(switchMap((titles) => request.pipe(map(() => titles))));
  }

  #record(
    { search, chosen, premiumExtra, miles }: Selection,
    salutation: TitleOption[],
  ): FlightSelectionState {
    const sold = { ...flightSelection(search, chosen, { premiumExtra, salutation }), ...miles };
    const { recentFlights } = this.#road.sale;
    const isNew = !recentFlights.all.length;
    recentFlights.add(sold);
    trackSelection(this.#analytics, sold, isNew);
    return sold;
  }
}
