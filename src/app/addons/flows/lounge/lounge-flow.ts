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
  keySelected: PaidJourneyKey[];
  selectedBundles: (string | null)[];
  seatSegments: SeatSegment[][];
  classFlight: string;
  benefitByTier: TierBenefits | undefined;
}

/** Where its hub lets it go on to the return, it does so by itself. */
export const loungeFlow: AddOnFlow<LoungeHandover> = {
  handover: new Handover<LoungeHandover>(['segments', 'ssrLounge', 'keySelected']),
  keys({ journeys, classFlight, benefitByTier, lounges = LoungeCatalog.codes }, { journeyIndex, hasNext }) {
    const served = journeys.slice(journeyIndex, hasNext ? undefined : journeyIndex + 1);
    return {
      segments: served.map(({ segments }) => segments),
      ssrLounge: served.map(({ offer }) => offeredAmong(lounges, offer)),
      keySelected: served.map(({ key }) => key),
      selectedBundles: served.map(({ bundle }) => bundle),
      seatSegments: served.map(({ seatSegments }) => seatSegments),
      classFlight,
      benefitByTier,
    };
  },
};
