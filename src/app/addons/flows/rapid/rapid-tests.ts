import type { AvailableSsr } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import { type AddOnSegment, oneOf } from '../../../travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../../travel/add-ons/offers';
import type { AddOnTrip } from '../frame/add-on-trip';

export interface RapidTestHandover {
  /** The host's own records. */
  segmentDepart: AddOnSegment[];
  segmentReturn: AddOnSegment[];
  /** Copies of them from when the page opened. */
  segmentDepartTemp: AddOnSegment[];
  segmentReturnTemp: AddOnSegment[];
  /** One for each journey; null where it has none. */
  ssrRapids: (AvailableSsr | null)[];
}

export const RAPID_TEST_HANDOVER = new Handover<RapidTestHandover>(['segmentDepart', 'ssrRapids']);

/** Hubs sell the test with a new booking only. */
export function rapidOffers({ journeys, isFromMyBooking }: AddOnTrip): (AvailableSsr | null)[] {
  return journeys.map(({ offer }) => {
    const test = getSsrDetail(offer, 'RPD');
    return test && priceOf(test) !== undefined && !isFromMyBooking ? test : null;
  });
}

/** Rupiah. The page names one price for the whole trip: that of the last journey which has the test. */
export function getPriceRapid(ssrRapids: readonly (AvailableSsr | null)[]): number {
  return priceOf(ssrRapids.findLast(Boolean)) ?? 0;
}

/** Chooses the test for everybody, after a "yes" to the offer that a hub makes when it opens. */
export function chooseRapidForAll(trip: AddOnTrip): void {
  rapidOffers(trip).forEach((test, journeyIndex) => {
    if (!test) return;
    for (const passenger of trip.journeys[journeyIndex]!.segments.flatMap(({ passenggers }) => passenggers))
      passenger.rapidTestSsr = oneOf(test.ssrCode, priceOf(test)!);
  });
}

/** Rupiah: what that costs. A journey with a stop needs only one test. */
export function priceForAll(trip: AddOnTrip): number {
  return rapidOffers(trip).reduce((sum, test, journeyIndex) => {
    const [first] = trip.journeys[journeyIndex]!.segments;
    return sum + (priceOf(test) ?? 0) * first!.passenggers.length;
  }, 0);
}

/** Restores the earlier choices. Changes the records in place, since the hub keeps using them. */
export function restoreRapid(handover: RapidTestHandover): void {
  const earlier = [...handover.segmentDepartTemp, ...handover.segmentReturnTemp];
  [...handover.segmentDepart, ...handover.segmentReturn].forEach(({ passenggers }, segment) => {
    for (const passenger of passenggers)
      passenger.rapidTestSsr = earlier[segment]!.passenggers[passenger.passenggerNumber]!.rapidTestSsr;
  });
}
