import type { PricedType } from '../../contract/wire.ts';
import { type Clock, hour } from '../frame/clock.ts';
import { type Day, dayAt } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { fleet } from '../network/aircraft.ts';
import { type Flight, type Itinerary, type Timetable, departs } from '../network/timetable.ts';
import { type BookingClass, bookingClasses, budgetClass, festivalClass } from './booking-classes.ts';
import { type Charge, sum } from './charges.ts';
import type { Inventory } from './inventory.ts';
import { type Terms, fareCharges } from './pricing.ts';

/** The only fare of its kind that a journey sells at the moment. */
export interface Offer {
  fare: BookingClass;
  /** 0 when the whole party doesn't fit any more. */
  seatsLeft: number;
}

export interface Party {
  travellers?: number;
  premium?: boolean;
  /** Limits the offers to one booking class. */
  fare?: BookingClass | undefined;
  terms?: Terms;
}

export interface Lowest {
  flights: Itinerary;
  offer: Offer;
  price: number;
}

const kinds = [
  { product: 'NR', bundle: '' },
  { product: 'NR', bundle: 'BPX' },
  { product: 'CE', bundle: '' },
] as const;

/** How long before departure the sale of a flight ends. */
const salesEnd = 2 * hour;
const daysOnSale = 365;
const flightsWithBudgetFares = 0.4;

/** Which journeys are on sale, in which booking classes, and for how much. */
export class FareDesk {
  readonly #clock: Clock;
  readonly #timetable: Timetable;
  readonly #inventory: Inventory;

  constructor(clock: Clock, timetable: Timetable, inventory: Inventory) {
    this.#clock = clock;
    this.#timetable = timetable;
    this.#inventory = inventory;
  }

  today(): Day {
    return this.#inventory.today();
  }

  itineraries(from: string, to: string, day: Day): Itinerary[] {
    if (day > this.#inventory.today() + daysOnSale) return [];
    return this.#timetable.itineraries(from, to, day).filter((flights) => this.isOnSale(flights[0]!));
  }

  isOnSale(flight: Flight): boolean {
    return departs(flight) - this.#clock.now().getTime() >= salesEnd;
  }

  /** One offer of each kind that the aircraft have: plain economy, the flexible bundle, Crestline. */
  offers(flights: Itinerary, travellers: number): Offer[] {
    return kinds
      .filter(
        ({ product }) => product !== 'CE' || flights.every(({ aircraft }) => fleet[aircraft].premiumSeats),
      )
      .map(({ product, bundle }) => {
        const ladder = bookingClasses.filter((fare) => fare.product === product && fare.bundle === bundle);
        const seatsLeft = this.seatsLeft(flights, ladder[0]!);
        const fare = ladder.find((one) => this.#isOpen(flights, one)) ?? ladder.at(-1)!;
        return { fare, seatsLeft: seatsLeft >= travellers ? seatsLeft : 0 };
      });
  }

  /** The offer of one booking class, if the journey sells it. */
  offer(flights: Itinerary, fare: BookingClass, travellers: number): Offer[] {
    if (fare === budgetClass && !flights.every(hasBudgetFares)) return [];
    const seatsLeft = this.seatsLeft(flights, fare);
    const isOpen = fare.code === festivalClass || this.#isOpen(flights, fare);
    return isOpen && seatsLeft >= travellers ? [{ fare, seatsLeft }] : [];
  }

  openClasses(flights: Itinerary): BookingClass[] {
    return bookingClasses.filter((fare) => this.#isOpen(flights, fare));
  }

  seatsLeft(flights: Itinerary, { product }: BookingClass): number {
    return Math.min(...flights.map((flight) => this.#inventory.seatsLeft(flight, product)));
  }

  /** The charges of each flight for one passenger. */
  charges(flights: Itinerary, fare: BookingClass, type: PricedType, terms: Terms = {}): Charge[][] {
    return flights.map((flight) => fareCharges(flight, flights, fare, type, terms));
  }

  /** The cheapest journey of a day that has seats for a party, and what it costs an adult. */
  lowest(from: string, to: string, day: Day, party: Party = {}): Lowest | undefined {
    const { travellers = 1, premium = false, fare: only, terms } = party;
    let lowest: Lowest | undefined;
    for (const flights of this.itineraries(from, to, day)) {
      const offers = only ? this.offer(flights, only, travellers) : this.offers(flights, travellers);
      const offer = offers.find(({ fare }) => (fare.product === 'CE') === premium);
      if (!offer?.seatsLeft) continue;
      const price = sum(this.charges(flights, offer.fare, 'ADT', terms).flat());
      if (!lowest || price < lowest.price) lowest = { flights, offer, price };
    }
    return lowest;
  }

  #isOpen(flights: Itinerary, { product, until }: BookingClass): boolean {
    return flights.every((flight) => this.#inventory.load(flight, product) < until);
  }
}

function hasBudgetFares({ number, departure }: Flight): boolean {
  return new Random(`budget ${number} ${dayAt(departure)}`).next() < flightsWithBudgetFares;
}
