import { refuse } from '../frame/refusal.ts';
import { type Flight, flightName, segmentKey } from '../network/timetable.ts';
import type { Booking } from './booking.ts';
import type { Service } from './service-table.ts';

/** Trays that the rest of the world has ordered, by flight number: one tray short of a full galley, and a full one. */
export const busyGalleys: Readonly<Record<number, number>> = { 120: 5, 122: 6 };

/** The services of one flight, counted once for all that is asked about them. */
export class Stock {
  readonly #flight: Flight;
  readonly #sold = new Map<string, number>();

  constructor(flight: Flight, bookings: readonly Booking[]) {
    this.#flight = flight;
    this.#sold.set('DEX', busyGalleys[flight.number] ?? 0);
    const key = segmentKey(flight);
    // A made booking stands in the books and in every session that has opened it.
    const distinct = new Map(bookings.map((booking) => [booking.code || booking, booking]));
    for (const { services } of distinct.values())
      for (const { code, flight } of services) if (flight === key) this.#sold.set(code, this.sold(code) + 1);
  }

  sold(code: string): number {
    return this.#sold.get(code) ?? 0;
  }

  left({ code, stock, stockOnAtr }: Service): number {
    return ((this.#flight.aircraft === 'ATR' && stockOnAtr) || stock) - this.sold(code);
  }

  /** Refuses what the flight hasn't got. */
  take(service: Service, units = 1): void {
    if (units > this.left(service))
      refuse(400, `${service.name} is sold out on flight ${flightName(this.#flight)}.`);
    this.#sold.set(service.code, this.sold(service.code) + units);
  }
}
