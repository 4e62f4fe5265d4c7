import type { BookedSegment } from 'contract/reservation';
import { departureOf } from './booked-flights';

export type Departure = Pick<BookedSegment, 'departureStation' | 'std' | 'legs'>;

/** How long before departure check-in closes. At Soekarno-Hatta (CGK), the way to the gates is longer. */
const closingMinutes = ({ departureStation }: Departure) => (departureStation === 'CGK' ? 45 : 30);

/** False for a time that can't be parsed. */
function leavesWithin(flight: Departure, minutes: number, now: Date): boolean {
  return departureOf(flight) - minutes * 60_000 < now.getTime();
}

/** Check-in opens this many minutes before a flight leaves. */
const openingMinutes = 100 * 24 * 60;

/** False for a time that can't be parsed. */
export function opensLater(flight: Departure, now: Date): boolean {
  return departureOf(flight) - openingMinutes * 60_000 > now.getTime();
}

export function hasLeft(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, 0, now);
}

/** Whether check-in has closed, by the limits that the airline applies and its terms name. */
export function isPastCutOff(flight: Departure, now: Date): boolean {
  return leavesWithin(flight, closingMinutes(flight), now);
}
