/*
 * Defines what the seat flow receives from a hub and derives it from the trip, whose first journey
 * is the one handed over.
 */
import type { TierBenefits } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnFlow } from '../frame/add-on-flow';

export interface SeatHandover {
  /** The segments of one journey. */
  seatSegmentData: SeatSegment[];
  bundlingName: string;
  selectedJourney: PaidJourneyKey;
  /** The hub opens the flow for another journey after this one. */
  hasNextJourney: boolean;
  /**
   * Undefined where no benefits are known; the seat discount then stays 0.
   */
  benefitByTier: TierBenefits | undefined;
}

export const seatFlow: AddOnFlow<SeatHandover> = {
  handover: new Handover<SeatHandover>(['seatSegmentData', 'selectedJourney']),
  // Later journeys only set hasNextJourney: with two, saving ends in "NEXTFLIGHT", with one in
  // "MMB".
  keys({ journeys, benefitByTier }) {
    const { seatSegments, key, classFlight } = journeys[0]!;
    return {
      seatSegmentData: seatSegments,
      bundlingName: classFlight,
      selectedJourney: key,
      hasNextJourney: journeys.length > 1,
      benefitByTier,
    };
  },
};
