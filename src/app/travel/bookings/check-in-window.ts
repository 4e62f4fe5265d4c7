import type { BookedSegment } from 'contract/reservation';
import { departureOf } from './booked-flights';

export type Departure = Pick<BookedSegment, 'departureStation' | 'std' | 'legs'>;

/** The way to the gates is longer at Soekarno-Hatta. */
const closingMinutes = ({ departureStation }: Departure) => (departureStation === 'CGK' ? 45 : 30);

/** A time that can't be read is never near. */
function leavesWithin(flight: Departure, minutes: number, now: Date): boolean {
  return departureOf(flight) - minutes * 60_000 < now.getTime();
}

/** Check-in opens this many minutes before a flight leaves. */
const openingMinutes = 100 * 24 * 60;

export function opensLater(flight: Departure, now: Date): boolean {
  return !leavesWithin(flight, openingMinutes, now);
}

export function hasLeft(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, 0, now);
}

/** Whether check-in has closed: as its terms put it, and as the airline judges. */
export function isPastCutOff(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, closingMinutes(flight), now);
}
