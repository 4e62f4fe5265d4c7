/*
 * Sell keys become priced journeys here in a fixed order: flights are found first, then each fare
 * is matched to its flight, then seats are counted, and prices come last. In a key, "." parts
 * journeys and "^" parts the flights of one journey, and fares pair with them by position. Any
 * step that fails ends in a refusal, and no booking is written to, so callers can buy before they
 * change one.
 */
import type { PassengerType } from '../../contract/wire.ts';
import { type BookingClass, findClass } from '../fares/booking-classes.ts';
import type { FareDesk } from '../fares/fare-desk.ts';
import { type Terms, fareCharges } from '../fares/pricing.ts';
import { findPromotion } from '../fares/promotions.ts';
import { fareKey } from '../fares/schedule.ts';
import { refuse } from '../frame/refusal.ts';
import {
  type Flight,
  type Itinerary,
  type Timetable,
  arrives,
  departs,
  flightName,
} from '../network/timetable.ts';
import type { Booking, SoldFlight, SoldJourney } from './booking.ts';
import { packageOf } from './packages.ts';

/** What it takes to sell a flight. */
export interface SalesOffice {
  timetable: Timetable;
  fares: FareDesk;
}

/**
 * Turns sell keys, several joined by ".", into journeys with their prices. A fare that a search showed is
 * honoured as long as there are seats, even when its booking class has closed since.
 */
export function buyJourneys(
  office: SalesOffice,
  keys: { journeys: string; fares: string },
  party: number,
  terms: Terms,
): SoldJourney[] {
  const fares = keys.fares.split('.');
  const journeys = keys.journeys.split('.').map((key, index) => {
    const flights = findFlights(office.timetable, key);
    const classes = findFares(flights, fares[index] ?? '');
    checkSeats(office.fares, flights, classes, party);
    return {
      package: packageOf(classes[0]!),
      flights: flights.map((flight, leg) => priceFlight(flight, classes[leg]!, flights, terms)),
    };
  });
  // Catches surplus fares: with two journeys and three fares, the loop above never reads the
  // third.
  if (fares.length !== journeys.length) refuse(400, 'Each journey needs one fare.');
  return journeys;
}

export function checkOrder(journeys: readonly SoldJourney[]): void {
  // The slice shifts the index, so `place` points at the journey before `next`: for two journeys,
  // the second comes with place 0. Leaving at the very minute of arrival passes.
  for (const [place, next] of journeys.slice(1).entries())
    if (departs(next.flights[0]!.flight) < arrives(journeys[place]!.flights.at(-1)!.flight))
      refuse(400, 'The return flight leaves before the first journey has ended.');
}

function findFlights(timetable: Timetable, journeyKey: string): Flight[] {
  return journeyKey
    .split('^')
    .map((key) => timetable.find(key) ?? refuse(400, 'One of the flights is not in the timetable any more.'));
}

function findFares(flights: Flight[], fareKeys: string): BookingClass[] {
  const keys = fareKeys.split('^');
  return flights.map((flight, index) => {
    // The part before "~" only proposes a class. The key is then rebuilt for this flight and
    // compared whole, so a fare key taken from another flight is refused.
    const fare = findClass(keys[index]?.split('~')[0] ?? '');
    return fare && fareKey(flight, fare) === keys[index]
      ? fare
      : refuse(400, `This fare does not belong to flight ${flightName(flight)}.`);
  });
}

function checkSeats(fares: FareDesk, flights: Flight[], classes: BookingClass[], party: number): void {
  if (!fares.isOnSale(flights[0]!)) refuse(400, `Flight ${flightName(flights[0]!)} is not on sale any more.`);
  for (const [index, flight] of flights.entries()) {
    // Each flight of a connection must hold the whole party: 2 seats left for a party of 3 refuses
    // the journey.
    const left = fares.seatsLeft([flight], classes[index]!);
    if (left < party)
      refuse(400, `Flight ${flightName(flight)} ${left ? `has only ${left} seats left` : 'is sold out'}.`);
  }
}

export function priceFlight(
  flight: Flight,
  fare: BookingClass,
  journey: Itinerary,
  terms: Terms,
): SoldFlight {
  // All three types are priced, whoever travels.
  const charges = (type: PassengerType) => fareCharges(flight, journey, fare, type, terms);
  return {
    flight,
    fare: fare.code,
    charges: { ADT: charges('ADT'), CHD: charges('CHD'), SRC: charges('SRC') },
  };
}

export function termsOf({ promotionCode, miles }: Booking): Terms {
  return { promotion: findPromotion(promotionCode), paidWithMiles: miles !== undefined };
}
