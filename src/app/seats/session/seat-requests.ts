/*
 * Turns a segment, the flow's policy and a tapped seat into the requests that load a cabin, assign
 * a seat and cancel it. The session sends them, and writes the matching records into the segment
 * once the airline has confirmed. A choice carries its price twice, because the request takes the
 * foreign amount while the records count in rupiah.
 */
import type { SsrCancelRequest } from 'contract/addons';
import type { AssignSeatRequest, SeatAvailabilityRequest, SeatCancelRequest, SeatZone } from 'contract/seats';
import { getEnabledBundles } from '../../travel/fares/flight-bundling-utils';
import {
  type SeatAssignment,
  type SeatPassenger,
  type SeatSegment,
  SeatSellState,
} from '../../travel/seats/seat-segment';
import { chargeOf, type SeatMapSeat } from '../map/seat-rows';
import type { SeatPolicy } from './seat-policy';

/** A seat that was tapped for a passenger. */
export interface SeatChoice {
  /**
   * Its price is the foreign amount, which must not be summed with the rupiah below.
   */
  request: AssignSeatRequest & { recordLocator: string; customerNumber: string };
  /** The request's price in rupiah. */
  rupiah: number;
}

const signatureOf = ({ requestBook }: SeatSegment) => requestBook?.Signature ?? '';
const isHerJourney = ({ requestBook }: SeatSegment) => requestBook?.RequestType === 'Hjn';

/** The zone whose seats come with the fare, although the airline lists a fee for them. */
export function freeZone(segment: SeatSegment, { knowsFare }: SeatPolicy): SeatZone | undefined {
  return knowsFare && isHerJourney(segment) ? 'RZN' : undefined;
}

export function mapRequest(
  segment: SeatSegment,
  { knowsFare }: SeatPolicy,
  currency: string,
): SeatAvailabilityRequest {
  // IsPackage needs both a flow that knows the fare and a chosen bundle among the enabled ones.
  // ShowGender is left out, not sent as false, for any other journey.
  return {
    IsBundling: false,
    IsPackage: knowsFare && getEnabledBundles().includes(segment.selectedBundle ?? ''),
    Signature: signatureOf(segment),
    SeatType: 1,
    SegmentSellKey: segment.segmentSellKey,
    DisplayCurrencyCode: currency,
    ...(isHerJourney(segment) && { ShowGender: true }),
  };
}

export function choiceOf(
  seat: SeatMapSeat,
  passengerNumber: number,
  segment: SeatSegment,
  policy: SeatPolicy,
  customerNumber: string,
): SeatChoice {
  // With a known fare on a Her Journey segment, a seat in zone RZN costs 0 whatever fee the map
  // lists, but its request still names the zone. A dining seat costs 0 too, and its request names
  // none.
  const isFree = policy.isDining || seat.ssr === freeZone(segment, policy);
  const { amount, foreignAmount } = isFree ? { amount: 0, foreignAmount: 0 } : chargeOf(seat);
  return {
    rupiah: amount,
    request: {
      customerNumber,
      passengerNumber,
      recordLocator: segment.recordLocator,
      segmentSellKey: segment.segmentSellKey,
      signature: signatureOf(segment),
      unitDesignator: seat.name,
      ssr: policy.isDining ? '' : seat.ssr,
      price: foreignAmount,
      ...(policy.assignsAtOnce && { state: SeatSellState.NEW }),
    },
  };
}

export function assignmentOf({ request, rupiah }: SeatChoice): SeatAssignment {
  // The order matters: the rupiah must overwrite the foreign price that the spread brings along.
  // Records with a foreign price would give wrong totals in the header.
  return { ...request, price: rupiah };
}

/** The requests that cancel a seat and its zone, if it has one, and the record of it for the hub. */
export function cancellation(
  { passenggerNumber: PassengerNumber, unitDesignator, ssr }: SeatPassenger,
  segment: SeatSegment,
): { seat: SeatCancelRequest; zone?: SsrCancelRequest; record: SeatAssignment } {
  const { segmentSellKey: SegmentSellKey, recordLocator } = segment;
  const Signature = signatureOf(segment);
  // Reads the passenger's current seat and zone, so build this before the record is written, which
  // clears both. The zone request is made whenever there is an ssr; the session sends it only if
  // the policy cancels zones. The record's null unitDesignator is what makes the session drop the
  // seat from its assigned list.
  return {
    seat: { PassengerNumber, SegmentSellKey, Signature, UnitDesignator: unitDesignator ?? '' },
    zone: ssr ? { Signature, PassengerNumber, SsrNumber: 1, SsrCode: ssr, SegmentSellKey } : undefined,
    record: {
      customerNumber: null,
      passengerNumber: PassengerNumber,
      recordLocator,
      segmentSellKey: SegmentSellKey,
      signature: null,
      unitDesignator: null,
      ssr: null,
      price: 0,
      state: SeatSellState.DELETE,
    },
  };
}
