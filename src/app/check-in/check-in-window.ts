import type { BookedSegment } from 'contract/reservation';
import { stationInstant } from '../core/dates/flight-times';

/** Check-in ends this many minutes before a flight leaves. */
const closingMinutes = 30;
/** At Soekarno-Hatta the airline closes earlier than the app does. */
const closingMinutesAtCgk = 45;

export type Departure = Pick<BookedSegment, 'departureStation' | 'std' | 'legs'>;

/** By the station's clock, whichever zone the device is set to. A time that can't be read is never near. */
function leavesWithin({ std, legs }: Departure, minutes: number, now: Date): boolean {
  return stationInstant(std.trim(), legs[0]!.legInfo.deptLTV) - minutes * 60_000 < now.getTime();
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
