import type { BookedSegment, FlightDesignator } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';

/** "ZV680", of a segment or of a leg. */
export function flightOf({ flightDesignator }: { flightDesignator: FlightDesignator }): string {
  return flightDesignator.carrierCode + flightDesignator.flightNumber;
}

/** Whether anybody has checked in for a flight, or is on board. A no-show doesn't count. */
export function isUnderWay({ paxSegments }: BookedSegment): boolean {
  const { CHECKED_IN, BOARDED } = LiftStatusEnum;
  return paxSegments.some(({ liftStatus }) => liftStatus === CHECKED_IN || liftStatus === BOARDED);
}
