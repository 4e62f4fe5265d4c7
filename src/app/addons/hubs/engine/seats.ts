import type { BookedPassenger, Booking, PassengerFee } from 'contract/reservation';
import { bookedSegments } from '../../../travel/add-ons/build-segments';
import { chargeOf } from '../../../travel/add-ons/charges';
import { isZone, type SeatAssignment, SeatSellState } from '../../../travel/seats/seat-segment';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';

/*
 * A seat is the one add-on that the airline knows at once: it is assigned, charged and cancelled while its flow is
 * open. Only its zone waits for the sale. The trip's seat segments say who sits where now, its booking who sat
 * where when it was read.
 */

interface Flight {
  departure: string;
  arrival: string;
}

/** Rupiah that the booking is charged for a passenger's seat on a flight: less than its price where a tier has a discount. */
export function seatCharge({ passengerFees }: BookedPassenger, flight: Flight): number {
  return chargeOf(passengerFees.filter((fee) => fee.feeCode === 'SEAT' && isFor(fee, flight)));
}

/** Takes over what a seat flow reports. Seats of another hub's flights are none of this trip's business. */
export function updateSeatData(trip: AddOnTrip, seats: readonly SeatAssignment[]): void {
  for (const { segmentSellKey, passengerNumber, unitDesignator, ssr, price, state } of seats) {
    const segment = trip.journeys
      .flatMap(({ seatSegments }) => seatSegments)
      .find((one) => one.segmentSellKey === segmentSellKey);
    const passenger = segment?.passenggers.find(
      ({ passenggerNumber }) => passenggerNumber === passengerNumber,
    );
    if (!segment || !passenger) continue;
    Object.assign(passenger, { unitDesignator, ssr, price });
    if (state === SeatSellState.DELETE) takeOffBooking(trip, segment, passengerNumber);
  }
}

/**
 * Does to the booking what the airline has done to its own: the seat and its fee are gone. A zone that has stayed there
 * costs nothing, and makes way for the next one.
 */
function takeOffBooking(trip: AddOnTrip, flight: Flight & { segmentSellKey: string }, number: number): void {
  const { booking } = trip.booking.bookingInfo;
  const passenger = booking.passengers[number]!;
  const isGone = (fee: PassengerFee) => isFor(fee, flight) && (fee.feeCode === 'SEAT' || isZone(fee.ssrCode));
  refund(booking, passenger, passenger.passengerFees.filter(isGone));

  const segment = bookedSegments(trip.booking).find(
    ({ segmentSellKey }) => segmentSellKey === flight.segmentSellKey,
  )!;
  segment.paxSeats = segment.paxSeats.filter(({ passengerNumber }) => passengerNumber !== number);
  segment.paxSSRs = segment.paxSSRs.filter(
    ({ passengerNumber, ssrCode }) => passengerNumber !== number || !isZone(ssrCode),
  );
}

/** Takes fees off a booking that was read, as the airline takes them off its own. */
export function refund(
  { bookingSum }: Booking,
  passenger: BookedPassenger,
  fees: readonly PassengerFee[],
): void {
  const amount = chargeOf(fees);
  bookingSum.totalCost -= amount;
  bookingSum.balanceDue -= amount;
  passenger.passengerFees = passenger.passengerFees.filter((fee) => !fees.includes(fee));
}

export function isFor({ flightReference }: PassengerFee, { departure, arrival }: Flight): boolean {
  return flightReference.split(' ').at(-1) === departure + arrival;
}
