import { refuse } from '../frame/refusal.ts';
import { type Flight, flightName, segmentKey } from '../network/timetable.ts';
import type { Booking } from './booking.ts';
import type { Service } from './service-table.ts';

/** Dining trays sold elsewhere, by flight. The app allows six: one is left on flight 120, none on 122. */
export const busyGalleys: Readonly<Record<number, number>> = { 120: 5, 122: 6 };

/** Counts the services that are sold on a flight. */
export class Stock {
  readonly #flight: Flight;
  readonly #sold = new Map<string, number>();

  constructor(flight: Flight, bookings: readonly Booking[]) {
    this.#flight = flight;
    this.#sold.set('DEX', busyGalleys[flight.number] ?? 0);
    const key = segmentKey(flight);
    // A made booking is also in every session that has opened it, but must count only once.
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

  /** Takes units of a service. Refuses more than the flight has left. */
  take(service: Service, units = 1): void {
    if (units > this.left(service))
      refuse(400, `${service.name} is sold out on flight ${flightName(this.#flight)}.`);
    this.#sold.set(service.code, this.sold(service.code) + units);
  }
}
