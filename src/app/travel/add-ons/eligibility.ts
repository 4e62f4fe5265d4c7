import type { BookedSegment } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';

/** Nothing can be added to a journey once one of its passengers has checked in, boarded or stayed away. */
export function isEligibleToAddExtra(...journeys: (readonly BookedSegment[])[]): boolean {
  return journeys
    .flat()
    .every(({ paxSegments }) => paxSegments.every(({ liftStatus }) => liftStatus === LiftStatusEnum.DEFAULT));
}
