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
  /** The bookings' lists of pictures are plain data: this tells templates that one has grown. */
  readonly #arrived = signal(0);

  /** Begins a new booking with the hotels of a search. If that fails, the one before stays. */
  async find(search: HotelSearchRequest, visit: ThisVisit): Promise<HotelBookingState> {
    const booking = newHotelBooking(search, await visit.ask(this.#hotels.getHotelAvailability(search)));
    this.#askedFor.set(booking.Schedule, search);
    this.#pageState.replace(HOTEL_SEARCHED, booking);
    this.#loadPictures(booking);
    return booking;
  }

  /** The same on the hotel session that there is. */
  findAnew(search: HotelSearchRequest, visit: ThisVisit): Promise<HotelBookingState> {
    return this.find({ ...search, HotelToken: this.#hotels.token }, visit);
  }

  /** What the booking's hotels and their prices were asked for. A later page may have changed the stay since. */
  searchOf({ Schedule, RequestBookingHotel }: HotelBookingState): HotelSearchRequest {
    return this.#askedFor.get(Schedule) ?? RequestBookingHotel;
  }

  /** A hotel's main pictures. The id of an answer may be text where the search had a number. */
  picturesOf({ DataImageGetHotelById }: HotelBookingState, id: HotelId): string[] {
    this.#arrived();
    return DataImageGetHotelById.filter(({ hotelId }) => String(hotelId) === String(id)).map(
      ({ mainImage }) => mainImage,
    );
  }

  /** They arrive one by one, also when the page of the search has been left; a hotel whose picture fails has none. */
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
