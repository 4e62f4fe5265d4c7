/*
 * Produces a hotel booking by calling the booking and hotel services in the order of the real
 * steps, and leaves it in the page state so that a page in the middle of the flow can be opened
 * directly. The three public methods build on each other: ordering first keeps a room, and keeping
 * first chooses one. Each adds its answers to the booking and stores the result. Every call
 * therefore starts over with new sessions and a new search.
 */
import { inject, Injectable } from '@angular/core';
import type { HotelContactPerson } from 'contract/hotel';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../api/booking.service';
import { HotelService } from '../api/hotel.service';
import { dayFromNow } from '../core/dates/calendar';
import { PageStateService } from '../core/page-state/page-state.service';
import { answeredAnew, HOTEL_SEARCHED, type HotelBookingState, newHotelBooking } from './booking-state';
import { travellerOf } from './contact/guests';

/**
 * Used in the order both as the contact person and as the source of the traveller's data.
 */
const guest: HotelContactPerson = {
  Title: 'Mrs',
  FirstName: 'Dian',
  LastName: 'Kartika',
  FullName: 'Dian Kartika',
  Email: 'dian@example.test',
  AreaCode: '62',
  Phone: '81234567890',
  CustomerNo: '',
  AccountLmsId: '',
};

/** For the gallery and for tests: books two nights on Bali at the local airline, up to a chosen step. */
@Injectable({ providedIn: 'root' })
export class SampleHotelBooking {
  readonly #sessions = inject(BookingService);
  readonly #hotels = inject(HotelService);
  readonly #pageState = inject(PageStateService);

  /** The first free room of the first hotel that has one. */
  async choose(): Promise<HotelBookingState> {
    // Only its completion matters here, as the answer is not used. The search page asks for the
    // two sessions in the same order.
    await firstValueFrom(this.#sessions.getSessionBooking());
    const { sessionId: HotelToken } = await firstValueFrom(this.#hotels.hotelGetSession());
    const stay = { Adult: 2, Night: 2, Room: 1, StartDate: dayFromNow(30), HotelToken };
    // The return date has to agree with the number of nights: a start in 30 days plus 2 nights
    // gives 32. Change them together.
    const search = { ...stay, ReturnDate: dayFromNow(32), City: 'BALI', CityDesc: 'DENPASAR', Page: 1 };
    const found = await firstValueFrom(this.#hotels.getHotelAvailability(search));
    // Relies on at least one hotel having rooms. If all are sold out, nothing is found and reading
    // the id below throws.
    const HotelChoosen = found.data.find(({ soldOut }) => !soldOut)!;
    const rooms = this.#hotels.getRoomInfo({ ...stay, HotelId: HotelChoosen.id, Lang: 'en' });
    const RoomChoosen = (await firstValueFrom(rooms)).data.roomList.find(({ soldOut }) => !soldOut)!;
    return this.#leave({ ...newHotelBooking(search, found), HotelChoosen, RoomChoosen });
  }

  async keep(): Promise<HotelBookingState> {
    const booking = await this.choose();
    const { RequestBookingHotel, HotelChoosen, RoomChoosen } = booking;
    const { Adult, Night, Room, StartDate, HotelToken } = RequestBookingHotel;
    const { roomId: RoomId, rateCode: RateCode } = RoomChoosen!;
    // Takes only the stay and the token from the search, so its city, page and return date are not
    // sent along.
    const room = { Adult, Night, Room, StartDate, HotelToken, HotelId: HotelChoosen!.id, RoomId, RateCode };
    return this.#leave({
      ...booking,
      DataPrebook: (await firstValueFrom(this.#hotels.prebookHotel(room))).data,
    });
  }

  async order(): Promise<HotelBookingState> {
    const booking = await this.keep();
    const GuestHotel = travellerOf(guest, booking.RoomChoosen!, []);
    // The cart comes from the prebooking, which is why the room must have been kept first.
    const order = this.#hotels.bookHotel({
      CartId: booking.DataPrebook!.cartId,
      ContactPerson: guest,
      Traveller: GuestHotel,
      HotelToken: booking.RequestBookingHotel.HotelToken,
    });
    const ContactGuest = { GuestHotel, PaxContact: guest, SpecialRequest: [] };
    return this.#leave(answeredAnew(booking, { ContactGuest, DataBook: (await firstValueFrom(order)).data }));
  }

  #leave(booking: HotelBookingState): HotelBookingState {
    // The same handover serves every stage, however far the booking has come. The booking is
    // returned as well, for the next stage to extend.
    this.#pageState.replace(HOTEL_SEARCHED, booking);
    return booking;
  }
}
