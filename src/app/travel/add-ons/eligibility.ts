import type { BookedSegment } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';

/**
 * Nothing can be added to a journey once one of its passengers has checked in, boarded or stayed away. Of several
 * journeys one that is open is enough: who has flown out may still buy a bag for the way back.
 */
export function isEligibleToAddExtra(...journeys: (readonly BookedSegment[])[]): boolean {
  return journeys.some((segments) =>
    segments.every(({ paxSegments }) =>
      paxSegments.every(({ liftStatus }) => liftStatus === LiftStatusEnum.DEFAULT),
    ),
  );
}
