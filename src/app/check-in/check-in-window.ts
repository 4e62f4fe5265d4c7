import type { BookedSegment } from 'contract/reservation';
import { departureOf } from '../travel/bookings/booked-flights';

/** Check-in ends this many minutes before a flight leaves. */
const closingMinutes = 30;
/** At Soekarno-Hatta the airline closes earlier than the app does. */
const closingMinutesAtCgk = 45;

export type Departure = Pick<BookedSegment, 'departureStation' | 'std' | 'legs'>;

/** A time that can't be read is never near. */
function leavesWithin(flight: Departure, minutes: number, now: Date): boolean {
  return departureOf(flight) - minutes * 60_000 < now.getTime();
}

export function hasLeft(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, 0, now);
}

export function isPastCutOff(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, closingMinutes, now);
}

/** As the terms of check-in put it. */
export function isClosedByTerms(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, flight.departureStation === 'CGK' ? closingMinutesAtCgk : closingMinutes, now);
}
