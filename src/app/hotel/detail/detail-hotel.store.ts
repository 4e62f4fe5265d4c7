/*
 * Loads the hotel that the page state names as chosen, and joins it with the catalogue of
 * facilities. Each `load` begins a new visit, and `leave` ends it. The page reads `chosen`,
 * `isLoading` and `hotel`; after a failed first load, `hotel` is undefined while `isLoading` is
 * false.
 */
import { inject, Injectable, signal } from '@angular/core';
import { HotelService } from '../../api/hotel.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { HOTEL_CHOSEN } from '../booking-state';
import { injectHotelLookupFailure } from '../hotel-failure';
import { type HotelWithGroups, withGroups } from '../pieces/facility-groups';

/** Loads the details of the chosen hotel. */
@Injectable()
export class DetailHotelStore {
  readonly #hotels = inject(HotelService);
  readonly #report = injectHotelLookupFailure();
  readonly #pageState = inject(PageStateService);
  readonly #visit = new Visit();

  readonly chosen = signal(this.#pageState.read(HOTEL_CHOSEN)?.HotelChoosen);
  readonly isLoading = signal(true);
  readonly hotel = signal<HotelWithGroups | undefined>(undefined);

  async load(): Promise<void> {
    const visit = this.#visit.begin();
    const chosen = this.#pageState.read(HOTEL_CHOSEN)?.HotelChoosen;
    if (!chosen) return;
    // Another hotel must not show the old one's details. For the same hotel they stay, so no
    // loading state appears while they are fetched again.
    if (chosen.id !== this.chosen()?.id) this.hotel.set(undefined);
    this.chosen.set(chosen);
    this.isLoading.set(!this.hotel());
    try {
      const catalogue = await visit.ask(this.#hotels.getHotelFacilities());
      this.hotel.set(withGroups(await visit.ask(this.#hotels.getHotelById(chosen.id)), catalogue));
    } catch (failure) {
      // Leaves `isLoading` alone, as a newer load may have set it by now.
      if (visit.isOver) return;
      this.#report(failure);
    }
    this.isLoading.set(false);
  }

  leave(): void {
    this.#visit.end();
  }
}
