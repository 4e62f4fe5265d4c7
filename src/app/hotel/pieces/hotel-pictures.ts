import { inject, Injectable, signal } from '@angular/core';
import { EMPTY, catchError } from 'rxjs';
import type { HotelId } from 'contract/hotel';
import { HotelService } from '../../api/hotel.service';
import type { HotelBookingState } from '../booking-state';

/**
 * The main pictures of the hotels that a search has found. They arrive one by one, in the booking's own list, when
 * the page that asked for them may have been left; a hotel whose picture fails goes without.
 */
@Injectable({ providedIn: 'root' })
export class HotelPictures {
  readonly #hotels = inject(HotelService);
  /** The lists are plain data: this tells templates that one has grown. */
  readonly #arrived = signal(0);

  load({ Schedule, DataImageGetHotelById }: HotelBookingState): void {
    for (const { id } of Schedule.data)
      this.#hotels
        .getHotelById(id)
        .pipe(catchError(() => EMPTY))
        .subscribe(({ hotelId, mainImageUrl, name }) => {
          DataImageGetHotelById.push({ hotelId, mainImage: mainImageUrl.mobileUrl, name });
          this.#arrived.update((count) => count + 1);
        });
  }

  /** By hotel. The id of an answer may be text where the search had a number. */
  of({ DataImageGetHotelById }: HotelBookingState, id: HotelId): string[] {
    this.#arrived();
    return DataImageGetHotelById.filter(({ hotelId }) => String(hotelId) === String(id)).map(
      ({ mainImage }) => mainImage,
    );
  }
}
