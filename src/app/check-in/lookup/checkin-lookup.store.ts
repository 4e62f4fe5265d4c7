/*
 * Runs the search for a booking and leads from the look-up to the start of check-in. `search` asks
 * `BookingLookup` for the booking, then stores the hand-over and navigates within the flow that
 * the route has provided.
 */
import { computed, inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { OneAtATime } from '../../core/one-at-a-time';
import { PageStateService } from '../../core/page-state/page-state.service';
import { BookingSearch } from '../../itinerary/lookup/booking-search';
import { injectLookupReport } from '../../itinerary/lookup/lookup-report';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import { CHECKIN_FLOW } from '../checkin-flow';

const notFound = 'err.itinerary.not_found';

/** Finds a booking by its code and a last name, and opens its check-in. */
@Injectable()
export class CheckinLookupStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #lookup = inject(BookingLookup);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #leaving = new OneAtATime();

  readonly search = new BookingSearch(
    {
      find: ({ pnr, lastname }) => this.#lookup.find(pnr, { session: 'fresh', paths: 'plain' }, lastname),
      goOn: (_, { pnr }) => {
        // Must come before the navigation: the guard of the start page reads this hand-over, and
        // without it would lead away to the itinerary or back to the look-up.
        this.#pageState.replace(CHECKIN_HANDOVER, checkinOf(pnr));
        return this.#navigation.navigateForward(this.#flow.pages.start);
      },
    },
    // The same text for a wrong code and a wrong name, so as not to reveal which codes exist.
    injectLookupReport({ wrongName: notFound, unknownCode: notFound }),
  );
  /**
   * Covers the search and the way back, but not `gotoUpcoming`, whose navigation isn't tracked.
   */
  readonly isLoading = computed(() => this.search.isLoading() || this.#leaving.isRunning());

  async backButton(): Promise<void> {
    await this.#leaving.run(() => this.#navigation.navigateBack(this.#flow.pages.home, { replaceUrl: true }));
  }

  gotoUpcoming(): void {
    void this.#navigation.navigateForward('/members/flight', { replaceUrl: true });
  }
}
