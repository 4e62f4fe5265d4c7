import type { ProductClass } from '../../contract/wire.ts';
import type { Clock } from '../frame/clock.ts';
import { type Day, dayAt } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { fleet } from '../network/aircraft.ts';
import { alwaysFull } from '../network/route-table.ts';
import { homeDay } from '../network/stations.ts';
import type { Flight } from '../network/timetable.ts';

/** The time constant of the exponential growth of bookings towards departure, in days. */
const bookingPace = 28;

/** The free seats of each flight: all but those sold here, and those of made-up customers elsewhere. */
export class Inventory {
  readonly #clock: Clock;
  readonly #soldHere = new Map<string, number>();

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  today(): Day {
    return homeDay(this.#clock.now().getTime());
  }

  seatsLeft(flight: Flight, product: ProductClass): number {
    const seats = cabinSize(flight, product);
    return Math.max(0, seats - Math.round(seats * this.#demand(flight)) - this.#sold(flight, product));
  }

  /** The part of the cabin that is sold, from 0 to 1; it decides which booking classes are open. */
  load(flight: Flight, product: ProductClass): number {
    return 1 - this.seatsLeft(flight, product) / cabinSize(flight, product);
  }

  /** Takes seats, or gives them back when `seats` is negative. */
  take(flight: Flight, product: ProductClass, seats: number): void {
    this.#soldHere.set(cabin(flight, product), this.#sold(flight, product) + seats);
  }

  #sold(flight: Flight, product: ProductClass): number {
    return this.#soldHere.get(cabin(flight, product)) ?? 0;
  }

  /** The part of the seats that is sold elsewhere. Grows towards departure, on some flights up to 1. */
  #demand(flight: Flight): number {
    if (alwaysFull.has(flight.number)) return 1;
    const day = dayAt(flight.departure);
    const atDeparture = 0.55 + 0.5 * new Random(`demand ${flight.number} ${day}`).next();
    const daysAhead = Math.max(0, day - this.today());
    return Math.min(1, atDeparture * (0.12 + 0.88 * Math.exp(-daysAhead / bookingPace)));
  }
}

function cabinSize({ aircraft }: Flight, product: ProductClass): number {
  return product === 'CE' ? fleet[aircraft].premiumSeats : fleet[aircraft].economySeats;
}

function cabin(flight: Flight, product: ProductClass): string {
  return `${flight.number} ${dayAt(flight.departure)} ${product === 'CE' ? 'premium' : 'economy'}`;
}
