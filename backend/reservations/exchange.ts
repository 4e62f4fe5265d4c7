import type { SsrSellSegment } from '../../contract/addons.ts';
import { refuse } from '../frame/refusal.ts';
import { departs, segmentKey } from '../network/timetable.ts';
import { type Booking, type SoldJourney, keyOf } from './booking.ts';
import { type SalesOffice, buyJourneys, checkOrder, termsOf } from './journeys.ts';
import { chargeInfants } from './passengers.ts';
import { sellServices } from './services.ts';

export interface Exchange {
  /** Sell keys of several journeys are joined by ".". */
  remove: string;
  add: string;
  fares: string;
  /** What the passengers keep or get on the new flights. */
  services: { traveller: number; flight: string; codes: string[] }[];
}

/** Puts new journeys in the place of old ones, at today's prices. Seats and services of the old ones go. */
export function exchangeJourneys(
  office: SalesOffice,
  booking: Booking,
  { remove, add, fares, services }: Exchange,
  now: number,
): { removed: SoldJourney[]; added: SoldJourney[] } {
  const removed = remove.split('.').map((key) => findJourney(booking, key));
  if (removed.some(({ flights }) => departs(flights[0]!.flight) < now))
    refuse(400, 'A journey that has begun can not be changed.');
  if (booking.miles) refuse(400, 'Flights paid with miles can not be changed.');
  const added = buyJourneys(office, { journeys: add, fares }, booking.travellers.length, termsOf(booking));
  if (added.length !== removed.length) refuse(400, 'Each journey needs one new journey in its place.');

  booking.journeys = booking.journeys.map((journey) => added[removed.indexOf(journey)] ?? journey);
  checkOrder(booking.journeys);
  for (const journey of removed) clear(booking, journey);
  chargeInfants(booking);
  sellServices(booking, services.map(asSale));
  return { removed, added };
}

/** Takes a journey out of a booking, with its seats, services and miles. */
export function cancelJourney(booking: Booking, key: string): SoldJourney {
  if (booking.code) refuse(400, 'A booking that is made can be rescheduled, but no journey taken out of it.');
  const journey = findJourney(booking, key);
  const place = booking.journeys.indexOf(journey);
  booking.journeys.splice(place, 1);
  booking.miles?.prices.splice(place, 1);
  clear(booking, journey);
  return journey;
}

function findJourney(booking: Booking, key: string): SoldJourney {
  const journey = booking.journeys.find((one) => keyOf(one) === key);
  return journey ?? refuse(400, 'One of the journeys is not on the booking.');
}

/** Drops what passengers had on the flights of a journey. */
function clear(booking: Booking, { flights }: SoldJourney): void {
  const gone = new Set(flights.map(({ flight }) => segmentKey(flight)));
  const stays = ({ flight }: { flight: string }) => !gone.has(flight);
  booking.services = booking.services.filter(stays);
  booking.seats = booking.seats.filter(stays);
  booking.checkIns = booking.checkIns.filter(stays);
  booking.fees = booking.fees.filter(stays);
}

function asSale({ traveller, flight, codes }: Exchange['services'][number]): SsrSellSegment {
  return {
    SegmentSellKey: flight,
    IsPackage: false,
    isBundling: false,
    sellByOtherSsrs: codes.filter(Boolean).map((SsrCode) => ({ PassengerNumber: traveller, SsrCode })),
  };
}
