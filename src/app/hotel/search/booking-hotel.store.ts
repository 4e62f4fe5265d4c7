/*
 * Runs a hotel search from the form: it obtains both sessions, clears the old booking, lets the
 * finder search with the new token and moves on to the list. One guard deals with searches that
 * overlap, another with leaving the page during a search. The values of the form live in a single
 * signal, written by a search, by a recent search that is filled in, and at entry.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { HotelSearchRequest } from 'contract/hotel';
import { BookingService } from '../../api/booking.service';
import { HotelService } from '../../api/hotel.service';
import { getNowDate } from '../../core/dates/calendar';
import { OneAtATime } from '../../core/one-at-a-time';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { HOTEL_SEARCHED, recentHotelBookings } from '../booking-state';
import { injectHotelLookupFailure } from '../hotel-failure';
import { HotelFinder } from '../pieces/hotel-finder';
import { injectHotelSteps } from '../steps';
import { firstSearch } from './stay-rules';

/** Searches for hotels, in new sessions each time. */
@Injectable()
export class BookingHotelStore {
  readonly #bookings = inject(BookingService);
  readonly #hotels = inject(HotelService);
  readonly #finder = inject(HotelFinder);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectHotelLookupFailure();
  readonly #steps = injectHotelSteps();
  readonly #visit = new Visit();
  readonly #searching = new OneAtATime();
  /**
   * Becomes true once a search from this page has succeeded. Until then, a booking found in the
   * page state does not replace the first values of the form.
   */
  #hasSearched = false;

  readonly isLoading = this.#searching.isRunning;
  readonly requestInitialBookingHotel = signal(firstSearch(getNowDate()));
  /** Newest first. */
  readonly arrRecentHotelData = signal(recentHotelBookings.all);

  enter(): void {
    this.arrRecentHotelData.set(recentHotelBookings.all);
    // The pages after this one may have changed the search.
    const booking = this.#pageState.read(HOTEL_SEARCHED);
    if (this.#hasSearched && booking) this.requestInitialBookingHotel.set(booking.RequestBookingHotel);
  }

  leave(): void {
    this.#visit.end();
  }

  async searchHotel(request: HotelSearchRequest): Promise<void> {
    await this.#searching.run(async () => {
      const visit = this.#visit.begin();
      try {
        await visit.ask(this.#bookings.getSessionBooking());
        const { sessionId: HotelToken } = await visit.ask(this.#hotels.hotelGetSession());
        // Cleared only after both sessions have been obtained, so a failure before this point
        // leaves the earlier booking in place.
        this.#pageState.clear(HOTEL_SEARCHED);
        const search = { ...request, HotelToken };
        this.requestInitialBookingHotel.set(search);
        await this.#finder.find(search, visit);
        // Set before the step to the list, so that the next entry takes over the search from the
        // booking.
        this.#hasSearched = true;
        await this.#steps.forward('list');
      } catch (failure) {
        if (visit.isOver) return;
        this.#report(failure);
      }
    });
  }

  /** Fills in the form without searching, since the days may have passed. */
  fillForm(recent: HotelSearchRequest): void {
    // The token stays that of the present form, since the one saved with a recent search belongs
    // to an earlier session.
    this.requestInitialBookingHotel.update(({ HotelToken }) => ({ ...recent, HotelToken }));
  }

  clearAll(): void {
    recentHotelBookings.clear();
    // The signal holds its own value and does not follow the stored list, so it has to be emptied
    // separately.
    this.arrRecentHotelData.set([]);
  }
}
