import { chargeTypes } from '../fares/charges.ts';
import { type Booking, type Contact, emptyBooking, newTraveller, stateOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';

/** An order for something other than a flight. Its booking has one fee, whose code says what it is. */
export interface Order {
  /** The same for a repeat of the order. */
  id: string;
  feeCode: 'CHT' | 'CSP';
  title: string;
  /** Rupiah. */
  price: number;
  contact: Contact;
}

/** Makes bookings of hotel rooms and memberships, so that they are paid like flights. */
export class Orders {
  readonly #reservations: Reservations;
  readonly #codes = new Map<string, string>();

  constructor(reservations: Reservations) {
    this.#reservations = reservations;
  }

  /** The booking that was already made for an order, unless it has lapsed. */
  earlier(id: string): Booking | undefined {
    const code = this.#codes.get(id);
    const booking = code ? this.#reservations.find(code) : undefined;
    return booking && stateOf(booking, this.#reservations.now()) !== 'lapsed' ? booking : undefined;
  }

  /** Makes the booking of an order. It has no owner, since members' lists only contain flights. */
  book({ id, feeCode, title, price, contact }: Order): Booking {
    const { title: salutation, firstName, lastName } = contact;
    const charges = [{ chargeType: chargeTypes.service, chargeCode: feeCode, amount: price }];
    const booking: Booking = {
      ...emptyBooking(this.#reservations.now()),
      contact,
      travellers: [{ ...newTraveller('ADT', 0), name: { title: salutation, firstName, lastName } }],
      fees: [{ number: 1, traveller: 0, flight: '', code: feeCode, service: '', note: title, charges }],
    };
    this.#reservations.hold(booking);
    this.#codes.set(id, booking.code);
    return booking;
  }
}
