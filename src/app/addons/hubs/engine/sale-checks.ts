/*
 * Judges a planned sale before the hub takes anything back or sends a request. Each check reads
 * the trip, and one also the synced sale, and returns a message that stops payment or undefined to
 * let it go on. The bundle check first merges the booking's services with the new ones, while the
 * stock check needs only the journeys.
 */
import type { SsrSellSegment } from 'contract/addons';
import { SurpriseSsrState } from '../../../core/constants/enums';
import { bookedSegments } from '../../../travel/add-ons/build-segments';
import { listedIn } from '../../../travel/add-ons/offers';
import { ssrSelectedCheck } from '../../../travel/fares/flight-bundling-utils';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';
import type { SaleCheck } from './hub';

/** All passengers must have the seat and meal that a journey's bundle requires, chosen or already bought. */
export const bundleIsComplete: SaleCheck = (trip, { ssrSegments }) => {
  // A segment enters `seats` once per passenger with a seat, so two seated passengers on one
  // segment give two entries.
  const { passed, message } = ssrSelectedCheck({
    bundles: [0, 1].map((index) => trip.journeys[index]?.bundle ?? null),
    search: trip.requestBooking,
    sale: { ssrSegments: withWhatIsHeld(trip, ssrSegments) },
    availability: trip.journeys.map(({ offer }) => offer ?? undefined),
    seats: trip.journeys
      .flatMap(({ seatSegments }) => seatSegments)
      .flatMap((segment) =>
        segment.passenggers.filter(({ unitDesignator }) => unitDesignator).map(() => segment),
      ),
  });
  // A toast shows text, not markup.
  return passed
    ? undefined
    : message
        .replaceAll('<br/>', '\n')
        .replace(/<\/?strong>/g, '')
        .trim();
};

/** Compares only the last passenger's surprises with the last stock. The airline checks them all. */
export const surprisesAreInStock: SaleCheck = ({ journeys }) => {
  // Stays undefined if no such service is listed, and then the check passes.
  const stock = journeys
    .flatMap(({ offer }) => listedIn(offer))
    .findLast(({ ssrCode }) => ssrCode.includes('SID'))?.available;
  const wanted = journeys
    .flatMap(({ segments }) => segments.flatMap(({ passenggers }) => passenggers))
    .findLast(({ surpriseSsrs }) => surpriseSsrs.length)
    ?.surpriseSsrs.filter(({ state }) => state === SurpriseSsrState.NEW).length;
  // With 2 available, 3 new ones are refused and 2 pass. Without new ones, even a stock of 0
  // passes.
  return stock !== undefined && stock < (wanted ?? 0) ? `untuk Wondera hanya tersedia : ${stock}` : undefined;
};

/**
 * Without the booked services, a meal bought earlier would count as missing.
 */
function withWhatIsHeld({ booking }: AddOnTrip, sale: readonly SsrSellSegment[]): SsrSellSegment[] {
  // Follows the booking's segments, so one without new extras still brings its booked services.
  return bookedSegments(booking).map(({ segmentSellKey: SegmentSellKey, paxSSRs }) => ({
    SegmentSellKey,
    IsPackage: false,
    isBundling: false,
    sellByOtherSsrs: [
      ...paxSSRs.map(({ passengerNumber, ssrCode }) => ({
        PassengerNumber: passengerNumber,
        SsrCode: ssrCode,
      })),
      ...(sale.find((one) => one.SegmentSellKey === SegmentSellKey)?.sellByOtherSsrs ?? []),
    ],
  }));
}
