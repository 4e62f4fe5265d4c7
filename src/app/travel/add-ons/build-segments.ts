/*
 * Turns one journey of a booking into flat records, one for each flight, with the passengers of
 * that flight inside. Both builders take the journey by its index, walk through its segments, and
 * match services to passengers by passenger number. What the booking already holds fills the
 * bought fields, while most fields for new choices start empty. The booking itself is only read,
 * and an index without a journey gives an empty list.
 */
import type { DiningMenu } from 'contract/addons';
import type { BookedPassenger, BookedSegment, Booking, BookingRecord } from 'contract/reservation';
import { SsrItemState, SurpriseSsrState } from '../../core/constants/enums';
import { bookedCabin } from '../bookings/booked-search';
import { type SeatSegment, seatZones } from '../seats/seat-segment';
import { type AddOnPassenger, type AddOnSegment, bagWeight, oneOf } from './add-on-segment';
import { LoungeCatalog, SwabTestCatalog } from './catalogues';

/** Creates a journey's add-on records from its booking. `menu` tells which codes are dishes. */
export function buildSsr(booking: Booking, journeyIndex: number, menu?: DiningMenu | null): AddOnSegment[] {
  return segmentsOf(booking, journeyIndex).map((segment) => ({
    ...flightOf(booking, segment),
    isMultiLeg: segment.legs.length > 1,
    passenggers: passengersOn(booking, segment).map((passenger) => addOnsOf(passenger, segment, menu)),
  }));
}

/**
 * Creates the seat records of a journey, with the seats that are already assigned. The chosen
 * bundle is put on the first flight only; the others get null.
 */
export function buildSeat(
  booking: Booking,
  journeyIndex: number,
  { requestBook, selectedBundle = null }: Pick<SeatSegment, 'requestBook' | 'selectedBundle'>,
): SeatSegment[] {
  // The cabin is spread after `requestBook`, so that its fields win over those of the search. The
  // aircraft is that of the first leg, so each segment needs at least one.
  return segmentsOf(booking, journeyIndex).map((segment, index) => ({
    ...flightOf(booking, segment),
    planeType: segment.legs[0].legInfo.equipmentType,
    // Seats and zones depend on the cabin. The search may not name it, but the booked fare does.
    requestBook: { ...requestBook, ...bookedCabin(segment) },
    selectedBundle: index === 0 ? selectedBundle : null,
    passenggers: passengersOn(booking, segment).map((passenger) => {
      // A seat's zone is held as a service whose code equals the zone. If a passenger has several,
      // the first in the order of `seatZones` wins.
      const held = ssrsOf(passenger, segment).map(({ ssrCode }) => ssrCode);
      const seat = segment.paxSeats.find((one) => one.passengerNumber === passenger.passengerNumber);
      return {
        ...nameOf(passenger),
        unitDesignator: seat?.unitDesignator ?? null,
        ssr: seatZones.find((zone) => held.includes(zone)) ?? null,
      };
    }),
  }));
}

/** All flights of a booking, in all journeys. */
export function bookedSegments({ bookingInfo }: BookingRecord): BookedSegment[] {
  return bookingInfo.booking.journeys.flatMap(({ segments }) => segments);
}

/** Kilograms that come with a passenger's fare. The airline's allowance also includes the bought bags. */
export function freeBaggage(segment: BookedSegment, passengerNumber: number): number {
  // An allowance of 35 with one XB15 leaves 35 - 15 = 20 free kilograms. A passenger without an
  // entry on this segment has an allowance of 0, and the result never falls below 0.
  const own = segment.paxSegments.find((one) => one.passengerNumber === passengerNumber);
  const bought = ssrsOf({ passengerNumber }, segment).reduce(
    (sum, { ssrCode }) => sum + bagWeight(ssrCode),
    0,
  );
  return Math.max(0, (own?.baggageAllowanceWeight ?? 0) - bought);
}

function addOnsOf(
  passenger: BookedPassenger,
  segment: BookedSegment,
  menu?: DiningMenu | null,
): AddOnPassenger {
  const ssrs = ssrsOf(passenger, segment);
  const codes = ssrs.map(({ ssrCode }) => ssrCode);
  // The family must occur in both the service's code and its fee code. `withFee` below looks at
  // the fee code alone, and leaves out INS.
  const ofFamily = (family: string) =>
    ssrs.filter(({ ssrCode, feeCode }) => ssrCode.includes(family) && feeCode.includes(family));
  const withFee = (fee: string) =>
    ssrs
      .filter(({ ssrCode, feeCode }) => ssrCode !== 'INS' && feeCode.includes(fee))
      .map(({ ssrCode }) => ssrCode);

  // Fees belong to the passenger and not to a flight, so bags with the same code all get the price
  // of the first matching fee. It is 0 if there is none.
  const bagSsrs = codes
    .filter((ssrCode) => ssrCode.includes('XB'))
    .map((ssrCode) => ({
      ssrCode,
      totalWeight: bagWeight(ssrCode),
      state: SsrItemState.DEFAULT,
      price: passenger.passengerFees.find((fee) => fee.ssrCode === ssrCode)?.serviceCharges[0]?.amount ?? 0,
    }));
  // Looks at the services of everyone on the flight: the dining service may be recorded under
  // another passenger than the one who has the dish.
  const hasDining = segment.paxSSRs.some(({ ssrCode }) => ssrCode === 'DEX');
  // A function, because the two lists below need separate items: a change to a chosen dish must
  // not alter the record of the booked ones. Without a menu there are no dishes, as nothing else
  // tells which codes are.
  const dishes = () =>
    (hasDining ? (menu?.subCategories ?? []) : [])
      .flatMap(({ menuItems }) => menuItems)
      .filter(({ ssrCode }) => withFee('ZFE').includes(ssrCode))
      .map(({ ssrCode }) => oneOf(ssrCode, 0));

  // The booking lists each wrap separately. Three of them are counted 1, 2, 3 and then reversed,
  // so that the first entry, the only one that counts, holds the total of 3.
  return {
    ...nameOf(passenger),
    freeBag: freeBaggage(segment, passenger.passengerNumber),
    bagSsrs,
    valewrapSsr: codes
      .filter((ssrCode) => ssrCode.includes('WRPZ'))
      .map((ssrCode, index) => ({ ssrCode, wrapCount: index + 1, wrapBought: index + 1 }))
      .reverse(),
    mealSsrCodes: [],
    mealBought: withFee('HM'),
    dexSsrCodes: dishes(),
    dexSsrCodesTemp: dishes(),
    souvraSsrCodes: [],
    souvraBought: [],
    surpriseSsrs: ofFamily('SID').map(({ ssrCode, note }) => ({
      ssrCode,
      note,
      state: SurpriseSsrState.DEFAULT,
    })),
    loungeSsr: null,
    loungeBought: LoungeCatalog.heldAmong(codes),
    paxServiceSsr: [],
    paxServiceBought: [...ofFamily('PSJ'), ...ofFamily('PSP')].map(({ ssrCode }) => ssrCode),
    pcrSwabSsr: null,
    pcrSwabBought: SwabTestCatalog.heldAmong(codes),
    rapidTestSsr: null,
    rapidBought: codes.includes('RPD'),
  };
}

function segmentsOf({ journeys }: Booking, journeyIndex: number): BookedSegment[] {
  return journeys[journeyIndex]?.segments ?? [];
}

function flightOf({ recordLocator }: Booking, segment: BookedSegment) {
  const { departureStation: departure, arrivalStation: arrival, std, sta, segmentSellKey } = segment;
  return { departure, arrival, std, sta, segmentSellKey, recordLocator };
}

/**
 * Uses the passenger's number as the position in the booking's list, so the two must agree. The
 * result follows the order of `paxSegments`.
 */
function passengersOn({ passengers }: Booking, { paxSegments }: BookedSegment): BookedPassenger[] {
  return paxSegments.map(({ passengerNumber }) => passengers[passengerNumber]!);
}

/**
 * Takes the first of the passenger's names, which must exist.
 */
function nameOf({ names, passengerNumber }: BookedPassenger) {
  const { firstName, lastName } = names[0]!;
  return { firstName, lastName, passenggerNumber: passengerNumber };
}

/**
 * A segment keeps the services of all its passengers in one list. Only the number is required, so
 * that `freeBaggage` can ask without a whole passenger.
 */
function ssrsOf({ passengerNumber }: Pick<BookedPassenger, 'passengerNumber'>, { paxSSRs }: BookedSegment) {
  return paxSSRs.filter((ssr) => ssr.passengerNumber === passengerNumber);
}
