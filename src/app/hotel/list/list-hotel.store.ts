import { inject, Injectable, signal } from '@angular/core';
import type { HotelAvailabilityEntry, HotelSearchRequest } from 'contract/hotel';
import { OneAtATime } from '../../core/one-at-a-time';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { answeredAnew, HOTEL_SEARCHED } from '../booking-state';
import { injectHotelLookupFailure } from '../hotel-failure';
import { HotelFinder } from '../pieces/hotel-finder';
import { injectHotelSteps } from '../steps';

/** Holds the hotels of a search, and takes the choice of one. */
@Injectable()
export class ListHotelStore {
  readonly #finder = inject(HotelFinder);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectHotelLookupFailure();
  readonly #steps = injectHotelSteps();
  readonly #visit = new Visit();
  readonly #searching = new OneAtATime();

  readonly isLoading = this.#searching.isRunning;
  readonly booking = signal(this.#pageState.read(HOTEL_SEARCHED));

  /** Searches again if a later page has changed the stay: the prices of this list don't apply to it. */
  buildData(): void {
    const booking = this.#pageState.read(HOTEL_SEARCHED);
    if (!booking) return;
    const { RequestBookingHotel: wanted } = booking;
    const RequestBookingHotel = this.#finder.searchOf(booking);
    if (wanted === RequestBookingHotel) return this.booking.set(booking);
    // Puts back the search that these hotels belong to, in case the new one fails.
    const asFound = answeredAnew(booking, { RequestBookingHotel });
    this.#pageState.replace(HOTEL_SEARCHED, asFound);
    this.booking.set(asFound);
    void this.search(wanted);
  }

  leave(): void {
    this.#visit.end();
  }

  picturesOf({ id }: HotelAvailabilityEntry): string[] {
    const booking = this.booking();
    return booking ? this.#finder.picturesOf(booking, id) : [];
  }

  async gotoDetails(HotelChoosen: HotelAvailabilityEntry): Promise<void> {
    this.#pageState.replace(HOTEL_SEARCHED, answeredAnew(this.booking()!, { HotelChoosen }));
    await this.#steps.forward('detail');
  }

  /** Keeps the earlier hotels if the search fails. */
  async search(request: HotelSearchRequest): Promise<void> {
    await this.#searching.run(async () => {
      const visit = this.#visit.begin();
      try {
        this.booking.set(await this.#finder.findAnew(request, visit));
      } catch (failure) {
        if (visit.isOver) return;
        this.#report(failure);
      }
    });
  }
}
