import type { BookedPassenger, Booking, PassengerFee } from 'contract/reservation';
import { bookedSegments } from '../../../travel/add-ons/build-segments';
import { chargeOf } from '../../../travel/fares/charges';
import { isZone, type SeatAssignment, SeatSellState } from '../../../travel/seats/seat-segment';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';

/*
 * Seats are the only add-on that reaches the airline at once: they are assigned, charged and cancelled while
 * their flow is open. Only their zones wait for the sale. The trip's seat segments have the current seats,
 * its booking those from when it was read.
 */

interface Flight {
  departure: string;
  arrival: string;
}

/** The charge for a passenger's seat on a flight, in rupiah: its price, less a tier's discount. */
export function seatCharge({ passengerFees }: BookedPassenger, flight: Flight): number {
  return chargeOf(passengerFees.filter((fee) => fee.feeCode === 'SEAT' && isFor(fee, flight)));
}

/** The passengers' seats, by flight and passenger. */
export type Seats = Map<string, string | null>;

export function seatsOf({ journeys }: AddOnTrip): Seats {
  return new Map(
    journeys
      .flatMap(({ seatSegments }) => seatSegments)
      .flatMap(({ segmentSellKey, passenggers }) =>
        passenggers.map(
          (one) => [`${segmentSellKey} ${one.passenggerNumber}`, one.unitDesignator ?? null] as const,
        ),
      ),
  );
}

/** Takes over the report of a seat flow. Ignores seats on flights that aren't part of this trip. */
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
 * Removes the seat and its fee from the booking, as the airline has done. Also removes the seat's zone, which
 * the airline keeps without a charge, so that the next one can be sold.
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
