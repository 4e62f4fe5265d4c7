/*
 * Gathers a trip's journeys into parallel lists that the lounge page reads by journey index, so
 * entry 1 of each list belongs to the second journey. Because the lists are all mapped from the
 * same `journeys`, they keep the same length and order.
 */
import type { TierBenefits } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { LoungeCatalog } from '../../../travel/add-ons/catalogues';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnFlow } from '../frame/add-on-flow';
import { offeredAmong, type OfferedServices } from '../frame/services/offered-services';

/** Every list has one entry for each journey that is to be served. */
export interface LoungeHandover {
  segments: AddOnSegment[][];
  ssrLounge: OfferedServices[];
  selectedJourneys: PaidJourneyKey[];
  selectedBundles: (string | null)[];
  seatSegments: SeatSegment[][];
  classFlights: string[];
  /**
   * One value for the whole trip, not read by journey index. Without it, no discount is shown.
   */
  benefitByTier: TierBenefits | undefined;
}

/** Serves all journeys by itself, without going back to the hub. */
export const loungeFlow: AddOnFlow<LoungeHandover> = {
  handover: new Handover<LoungeHandover>(['segments', 'ssrLounge', 'selectedJourneys']),
  // `lounges` falls back to the catalogue's codes only if the caller leaves it undefined.
  keys: ({ journeys, benefitByTier, lounges = LoungeCatalog.codes }) => ({
    segments: journeys.map(({ segments }) => segments),
    ssrLounge: journeys.map(({ offer }) => offeredAmong(lounges, offer)),
    selectedJourneys: journeys.map(({ key }) => key),
    selectedBundles: journeys.map(({ bundle }) => bundle),
    seatSegments: journeys.map(({ seatSegments }) => seatSegments),
    classFlights: journeys.map(({ classFlight }) => classFlight),
    benefitByTier,
  }),
};
