/*
 * Takes the first journey handed to the swab flow and flattens it into the single record that the
 * flow hands over. The segments and seat segments go in by reference, so both sides see the same
 * passengers. The offer goes in only after it is narrowed to the codes of the swab catalogue.
 */
import { Handover } from '../../../core/page-state/handover';
import { type AddOnSegment, endsOf } from '../../../travel/add-ons/add-on-segment';
import { SwabTestCatalog } from '../../../travel/add-ons/catalogues';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnFlow } from '../frame/add-on-flow';
import { offeredAmong, type OfferedServices } from '../frame/services/offered-services';

/** All keys are about the same journey. */
export interface SwabHandover {
  segments: AddOnSegment[];
  ssrPcrSwab: OfferedServices;
  seatSegments: SeatSegment[];
  selectedBundle: string | null;
  selectedJourney: PaidJourneyKey;
  dep: string;
  arr: string;
  classFlight: string;
  isHaveNextFlightReturn: boolean;
}

export const swabFlow: AddOnFlow<SwabHandover> = {
  handover: new Handover<SwabHandover>(['segments', 'ssrPcrSwab', 'selectedJourney']),
  keys({ journeys }) {
    // Expects at least one journey: with an empty list this destructuring throws. The rest of the
    // list only decides `isHaveNextFlightReturn`, so two journeys give true and one gives false.
    const { segments, seatSegments, offer, bundle, key, classFlight } = journeys[0]!;
    const { departure: dep, arrival: arr } = endsOf(segments);
    return {
      segments,
      ssrPcrSwab: offeredAmong(SwabTestCatalog.codes, offer),
      seatSegments,
      selectedBundle: bundle,
      selectedJourney: key,
      dep,
      arr,
      classFlight,
      isHaveNextFlightReturn: journeys.length > 1,
    };
  },
};
