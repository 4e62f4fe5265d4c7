import type { BookedSegment } from 'contract/reservation';
import { dateAdd, toDateFromString } from '../core/dates/calendar';

/** Check-in ends this many minutes before a flight leaves. */
const closingMinutes = 30;
/** At Soekarno-Hatta the airline closes earlier than the app does. */
const closingMinutesAtCgk = 45;

export type Departure = Pick<BookedSegment, 'departureStation' | 'std'>;

/**
 * The device is taken to be where the flight leaves; the airline, which knows the station's clock, has the last
 * word. A time that can't be read is never near.
 */
function leavesWithin({ std }: Departure, minutes: number, now: Date): boolean {
  return dateAdd(toDateFromString(std, 'YYYY-MM-DDTHH:mm:ss'), -minutes, 'minute') < now;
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
