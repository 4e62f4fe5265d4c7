/*
 * Loads the rooms of the chosen hotel and writes the traveller's choices back into the booking
 * that the hotel pages share through the page state. Loading compares that booking with the one
 * shown before, to decide whether the present rooms still apply. A change of days or guests stores
 * an amended booking and loads again, while a change of city starts a hotel search and returns to
 * the list. Requests run within a visit, and a failure that arrives after its end is dropped.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { HotelSearchRequest, RoomOffer } from 'contract/hotel';
import { HotelService } from '../../api/hotel.service';
import { Logger } from '../../core/log/logger';
import { PageStateService } from '../../core/page-state/page-state.service';
import { I18nService } from '../../core/texts/i18n.service';
import { Visit } from '../../core/visit';
import { answeredAnew, HOTEL_CHOSEN, HOTEL_SEARCHED } from '../booking-state';
import { injectHotelLookupFailure, isSessionOver } from '../hotel-failure';
import { HotelFinder } from '../pieces/hotel-finder';
import { injectHotelSteps } from '../steps';

const log = new Logger('ChooseHotel');

/** The rooms of the chosen hotel for the days and guests of the search. */
@Injectable()
export class ChooseRoomStore {
  readonly #hotels = inject(HotelService);
  readonly #i18n = inject(I18nService);
  readonly #pageState = inject(PageStateService);
  readonly #finder = inject(HotelFinder);
  readonly #report = injectHotelLookupFailure();
  readonly #steps = injectHotelSteps();
  readonly #visit = new Visit();

  readonly booking = signal(this.#pageState.read(HOTEL_CHOSEN));
  readonly isLoading = signal(true);
  /** Undefined until they arrive. */
  readonly rooms = signal<RoomOffer[] | undefined>(undefined);

  async load(): Promise<void> {
    const visit = this.#visit.begin();
    const booking = this.#pageState.read(HOTEL_CHOSEN);
    if (!booking) return;
    // The earlier values, taken before the signal is overwritten. They are compared by reference
    // below, so a new request object counts as another search even if its values are equal.
    const { RequestBookingHotel, HotelChoosen } = this.booking() ?? {};
    this.booking.set(booking);
    // The earlier rooms stay unless they were requested for other days or in another hotel.
    if (RequestBookingHotel !== booking.RequestBookingHotel || HotelChoosen !== booking.HotelChoosen)
      this.rooms.set(undefined);
    // The loader appears only if there are no rooms to show. Otherwise the earlier ones stay
    // visible while the request refreshes them.
    this.isLoading.set(!this.rooms());
    const { Adult, Night, Room, StartDate } = booking.RequestBookingHotel;
    // The token is read from the service at every load, not from the booking. Any language but
    // "id-ID" is requested as "en".
    const stay = {
      Adult,
      Night,
      Room,
      StartDate,
      HotelId: booking.HotelChoosen.id,
      HotelToken: this.#hotels.token,
      Lang: this.#i18n.language === 'id-ID' ? ('id' as const) : ('en' as const),
    };
    try {
      this.rooms.set((await visit.ask(this.#hotels.getRoomInfo(stay))).data.roomList);
    } catch (failure) {
      // This also skips the reset of the loader, so a visit that is over changes nothing on the
      // page. Other failures are reported if the session is over and merely logged if not.
      if (visit.isOver) return;
      if (isSessionOver(failure)) this.#report(failure);
      else log.error(failure);
    }
    this.isLoading.set(false);
  }

  leave(): void {
    this.#visit.end();
  }

  choose(RoomChoosen: RoomOffer): void {
    // The booking is present here, because load sets it before any rooms can arrive to be chosen
    // from.
    this.#pageState.replace(HOTEL_SEARCHED, answeredAnew(this.booking()!, { RoomChoosen }));
  }

  /** Looks for rooms on other days or for other guests. For another city, searches for hotels. */
  async change(RequestBookingHotel: HotelSearchRequest): Promise<void> {
    const booking = this.booking()!;
    const { HotelChoosen, RequestBookingHotel: before } = booking;
    if (RequestBookingHotel.City !== before.City || RequestBookingHotel.CityDesc !== before.CityDesc)
      return this.#searchElsewhere(RequestBookingHotel);
    // The booking signal is deliberately not set here: load must still find the old request in it
    // to notice the difference and remove the rooms of the earlier days.
    this.#pageState.replace(HOTEL_SEARCHED, answeredAnew(booking, { RequestBookingHotel, HotelChoosen }));
    await this.load();
  }

  async #searchElsewhere(search: HotelSearchRequest): Promise<void> {
    // The finder receives this visit, so leaving the page also silences a failure of the search.
    const visit = this.#visit.begin();
    this.isLoading.set(true);
    try {
      await this.#finder.findAnew(search, visit);
      await this.#steps.back('list');
    } catch (failure) {
      if (visit.isOver) return;
      this.#report(failure);
    }
    this.isLoading.set(false);
  }
}
