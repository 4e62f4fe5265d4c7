import type { BookedJourney, BookedSegment, Booking, FlightDesignator } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { stationInstant } from '../../core/dates/flight-times';

/** "ZV680", of a segment or of a leg. */
export function flightOf({ flightDesignator }: { flightDesignator: FlightDesignator }): string {
  return flightDesignator.carrierCode + flightDesignator.flightNumber;
}

/** The instant of departure. `std` is in the station's time zone, which may not be the device's. */
export function departureOf({ std, legs }: Pick<BookedSegment, 'std' | 'legs'>): number {
  // With blanks around it, the time couldn't be parsed, and check-in would never close.
  return stationInstant(std.trim(), legs[0].legInfo.deptLTV);
}

export function arrivalOf({ sta, legs }: BookedSegment): number {
  return stationInstant(sta, legs.at(-1)!.legInfo.arrvLTV);
}

/** Whether the last flight has landed. False for a hotel or a membership. */
export function hasLanded({ journeys }: Booking): boolean {
  const last = journeys.at(-1)?.segments.at(-1);
  return !!last && arrivalOf(last) <= clock.now().getTime();
}

/** Whether anybody has checked in for a flight, or is on board. A no-show doesn't count. */
export function isUnderWay({ paxSegments }: BookedSegment): boolean {
  const { CHECKED_IN, BOARDED } = LiftStatusEnum;
  return paxSegments.some(({ liftStatus }) => liftStatus === CHECKED_IN || liftStatus === BOARDED);
}

/** The two journeys that come next, or the last two at the end of a trip. Pages have no room for more. */
export function nextTwo(journeys: readonly BookedJourney[]): BookedJourney[] {
  const now = clock.now().getTime();
  const gone = journeys.filter(({ segments }) => departureOf(segments.at(-1)!) < now).length;
  const first = Math.max(0, Math.min(gone, journeys.length - 2));
  return journeys.slice(first, first + 2);
}
