import { inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';
import type { HotelId, HotelSearchRequest } from 'contract/hotel';
import { HotelService } from '../../api/hotel.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { ThisVisit } from '../../core/visit';
import { HOTEL_SEARCHED, type HotelBookingState, newHotelBooking } from '../booking-state';

/** Finds hotels, and then their pictures. */
@Injectable({ providedIn: 'root' })
export class HotelFinder {
  readonly #hotels = inject(HotelService);
  readonly #pageState = inject(PageStateService);
  readonly #askedFor = new WeakMap<HotelBookingState['Schedule'], HotelSearchRequest>();
  /** Changes with each picture, since templates can't watch the plain lists of the bookings. */
  readonly #arrived = signal(0);

  /** Begins a new booking with the hotels of a search. If that fails, the one before stays. */
  async find(search: HotelSearchRequest, visit: ThisVisit): Promise<HotelBookingState> {
    const booking = newHotelBooking(search, await visit.ask(this.#hotels.getHotelAvailability(search)));
    this.#askedFor.set(booking.Schedule, search);
    this.#pageState.replace(HOTEL_SEARCHED, booking);
    this.#loadPictures(booking);
    return booking;
  }

  /** Does the same in the current hotel session. */
  findAnew(search: HotelSearchRequest, visit: ThisVisit): Promise<HotelBookingState> {
    return this.find({ ...search, HotelToken: this.#hotels.token }, visit);
  }

  /** Returns the search that found a booking's hotels. A later page may have changed the stay since. */
  searchOf({ Schedule, RequestBookingHotel }: HotelBookingState): HotelSearchRequest {
    return this.#askedFor.get(Schedule) ?? RequestBookingHotel;
  }

  /** Returns a hotel's main pictures. Its id may be a text in one answer and a number in another. */
  picturesOf({ DataImageGetHotelById }: HotelBookingState, id: HotelId): string[] {
    this.#arrived();
    return DataImageGetHotelById.filter(({ hotelId }) => String(hotelId) === String(id)).map(
      ({ mainImage }) => mainImage,
    );
  }

  /** Loads each hotel's picture by its own request, even after the page was left. Ignores those that fail. */
  #loadPictures({ Schedule, DataImageGetHotelById }: HotelBookingState): void {
    for (const { id } of Schedule.data)
      this.#hotels
        .getHotelById(id)
        .pipe(catchError(() => EMPTY))
        .subscribe(({ hotelId, mainImageUrl, name }) => {
          DataImageGetHotelById.push({ hotelId, mainImage: mainImageUrl.mobileUrl, name });
          this.#arrived.update((count) => count + 1);
        });
  }
}
