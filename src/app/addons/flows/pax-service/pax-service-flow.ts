/*
 * Defines what the passenger service flow receives and how it is taken from a trip. `keys` uses
 * the first journey given to it and narrows that journey's offer to the services listed in
 * `paxServices`. The cities come from the search request, which describes the way there, so they
 * depend on the journey's direction.
 */
import { Handover } from '../../../core/page-state/handover';
import { type AddOnSegment, endsOf } from '../../../travel/add-ons/add-on-segment';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { AddOnFlow } from '../frame/add-on-flow';
import { offeredAmong, type OfferedServices } from '../frame/services/offered-services';
import { paxServices } from './pax-services';

/** All keys are about the same journey. */
export interface PaxServiceHandover {
  segments: AddOnSegment[];
  /** What its first segment offers. */
  ssrPaxService: OfferedServices;
  /**
   * The outer ends of the whole journey: for a connection, the stop between isn't named.
   */
  dep: string;
  arr: string;
  /** "-" where the city isn't known. */
  depCity: string;
  arrCity: string;
  selectedBundle: string | null;
  selectedJourney: PaidJourneyKey;
  classFlight: string;
  isHaveNextFlightReturn: boolean;
  requestBooking: FlightSearchRequest;
}

export const paxServiceFlow: AddOnFlow<PaxServiceHandover> = {
  handover: new Handover<PaxServiceHandover>([
    'segments',
    'ssrPaxService',
    'selectedJourney',
    'requestBooking',
  ]),
  keys({ journeys, requestBooking }) {
    // `index` tells the direction and can be 1 even for the first entry here. Then the cities are
    // swapped: `ArrDesc` becomes `depCity` and `DepartDesc` becomes `arrCity`. An empty name gives
    // "-".
    const { index, segments, offer, bundle, key, classFlight } = journeys[0]!;
    const { departure: dep, arrival: arr } = endsOf(segments);
    const { DepartDesc, ArrDesc } = requestBooking;
    return {
      segments,
      ssrPaxService: offeredAmong(Object.keys(paxServices), offer),
      dep,
      arr,
      depCity: (index ? ArrDesc : DepartDesc) || '-',
      arrCity: (index ? DepartDesc : ArrDesc) || '-',
      selectedBundle: bundle,
      selectedJourney: key,
      classFlight,
      isHaveNextFlightReturn: journeys.length > 1,
      requestBooking,
    };
  },
};
