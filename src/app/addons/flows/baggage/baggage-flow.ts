/*
 * Describes what the baggage page needs and how it is taken from a trip. `keys` uses only the
 * first journey, so the trip must have at least one, with a segment and a seat segment. The
 * segment is passed on as the same object, so bags saved on it show up in the trip.
 */
import type { TierBenefits } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import { type AddOnSegment, endsOf } from '../../../travel/add-ons/add-on-segment';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { AddOnFlow } from '../frame/add-on-flow';

export interface BaggageHandover {
  /** The journey's first segment, which has the bags of the whole journey. */
  segment: AddOnSegment;
  /** The stations where the journey begins and ends. */
  dep: string;
  arr: string;
  aircraftType: string;
  /**
   * Decides where saving leads: on to the next flight, or back to the hub. With two journeys it is
   * true, with one false.
   */
  isHaveNextFlight: boolean;
  classFlight: string;
  requestBooking: FlightSearchRequest;
  selectedJourney: PaidJourneyKey;
  benefitByTier: TierBenefits | undefined;
}

export const baggageFlow: AddOnFlow<BaggageHandover> = {
  handover: new Handover<BaggageHandover>(['segment', 'dep', 'arr', 'aircraftType']),
  keys({ journeys, requestBooking, benefitByTier }) {
    const { segments, seatSegments, key, classFlight } = journeys[0]!;
    // Taken from all segments, so a journey with a stop gets its final station and not the first
    // segment's.
    const { departure: dep, arrival: arr } = endsOf(segments);
    return {
      segment: segments[0]!,
      dep,
      arr,
      aircraftType: seatSegments[0]!.planeType === 'ATR' ? 'ATR' : 'A320',
      isHaveNextFlight: journeys.length > 1,
      classFlight,
      requestBooking,
      selectedJourney: key,
      benefitByTier,
    };
  },
};
