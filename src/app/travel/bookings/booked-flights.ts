import type { BookedJourney, BookedSegment, FlightDesignator } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { stationInstant } from '../../core/dates/flight-times';

/** "ZV680", of a segment or of a leg. */
export function flightOf({ flightDesignator }: { flightDesignator: FlightDesignator }): string {
  return flightDesignator.carrierCode + flightDesignator.flightNumber;
}

/** The instant at which a flight leaves, by its station's clock: the device may be in another time zone. */
export function departureOf({ std, legs }: Pick<BookedSegment, 'std' | 'legs'>): number {
  // Check-in must close, also where the time comes with blanks around it.
  return stationInstant(std.trim(), legs[0]!.legInfo.deptLTV);
}

export function arrivalOf({ sta, legs }: BookedSegment): number {
  return stationInstant(sta, legs.at(-1)!.legInfo.arrvLTV);
}

/** Whether anybody has checked in for a flight, or is on board. A no-show doesn't count. */
export function isUnderWay({ paxSegments }: BookedSegment): boolean {
  const { CHECKED_IN, BOARDED } = LiftStatusEnum;
  return paxSegments.some(({ liftStatus }) => liftStatus === CHECKED_IN || liftStatus === BOARDED);
}

/** Of more journeys than pages have room for, the two that come next; of a trip that ends, the last two. */
export function nextTwo(journeys: readonly BookedJourney[]): BookedJourney[] {
  const now = clock.now().getTime();
  const gone = journeys.filter(({ segments }) => departureOf(segments.at(-1)!) < now).length;
  const first = Math.max(0, Math.min(gone, journeys.length - 2));
  return journeys.slice(first, first + 2);
}
