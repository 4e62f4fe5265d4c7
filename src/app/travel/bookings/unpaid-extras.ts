import type { SsrCancelRequest } from 'contract/addons';
import type { BookedSegment, Booking } from 'contract/reservation';
import type { SeatCancelRequest } from 'contract/seats';
import { StorageKeys } from '../../core/constants/storage-keys';
import { RecentList } from '../../core/storage/recent-list';
import { chargeOf } from '../fares/charges';
import { premiumCodesWithGift } from '../fares/premium-class';
import { isZone } from '../seats/seat-segment';
import { isPaid, isPayable } from './made-booking';

/*
 * The airline tells how much is due on a booking, but not for what. So the app notes which extras a booking has
 * when this device first sees it after a payment. Those that come later are unpaid until something more is paid.
 */

/** A seat or a service, as the request that cancels it. */
export type Extra = Omit<SeatCancelRequest, 'Signature'> | Omit<SsrCancelRequest, 'Signature'>;

/** Whether a service is the zone of a seat. It costs nothing, and can stay on the booking without its seat. */
export const isSeatZone = (extra: Extra) => 'SsrCode' in extra && isZone(extra.SsrCode);

/** False for a seat and for its zone, which are paid and removed as one extra. */
const isService = (extra: Extra): extra is Extract<Extra, { SsrCode: string }> =>
  'SsrCode' in extra && !isZone(extra.SsrCode);

interface Note {
  /** It may stay after a sign-out: unlike the booking code, it opens no booking. */
  paymentCode: string;
  /** Rupiah. */
  paid: number;
  /** The names of the extras on each flight, by its sell key. */
  extras: Record<string, string[]>;
}

const notes = new RecentList<Note>(StorageKeys.paidExtras, 50);

/** Call it with each answer about a made booking, since the traveller may add extras next. */
export function noteExtras(booking: Booking): void {
  const earlier = noteOf(booking)?.extras;
  const extras = Object.fromEntries(
    flightsOf(booking).map((flight) => [flight.segmentSellKey, namesOn(flight)]),
  );
  // Until all is paid, only flights that a change has brought are new.
  if (!isPaid(booking)) Object.assign(extras, earlier);
  if (JSON.stringify(extras) !== JSON.stringify(earlier))
    notes.add({ paymentCode: booking.numericRecordLocator, paid: paidFor(booking), extras });
}

/** Returns the extras that were certainly not paid, or none if all of them are free. */
export function unpaidExtras(booking: Booking): Extra[] {
  const note = isPayable(booking) ? noteOf(booking) : undefined;
  const unpaid = flightsOf(booking).flatMap((flight) => {
    const paid = note?.extras[flight.segmentSellKey];
    const added = paid ? extrasOn(flight).filter((extra) => !paid.includes(nameOf(extra))) : [];
    const priced = added.map((extra) => ({ extra, price: priceOf(extra, flight, booking) }));
    // A free seat stays: the fare includes it, or the airline has given it at check-in.
    return priced.filter(({ extra, price }) => price > 0 || isService(extra));
  });
  return unpaid.some(({ price }) => price > 0) ? unpaid.map(({ extra }) => extra) : [];
}

/** Whether something that was paid has been given up since, such as a seat. */
export function hasGivenUpPaid(booking: Booking): boolean {
  const note = noteOf(booking);
  if (!note?.paid) return false;
  return flightsOf(booking).some((flight) => {
    const left = namesOn(flight);
    return note.extras[flight.segmentSellKey]?.some((name) => !left.includes(name));
  });
}

/** The booking's note, unless something was paid since. */
function noteOf(booking: Booking): Note | undefined {
  const note = notes.all.find(({ paymentCode }) => paymentCode === booking.numericRecordLocator);
  return note?.paid === paidFor(booking) ? note : undefined;
}

function paidFor({ bookingSum }: Booking): number {
  return bookingSum.totalCost - bookingSum.balanceDue;
}

function flightsOf({ journeys }: Booking): BookedSegment[] {
  return journeys.flatMap(({ segments }) => segments);
}

/** Without the services of the premium class, which go with its fare. */
function extrasOn({ segmentSellKey, paxSSRs, paxSeats }: BookedSegment): Extra[] {
  const included = premiumCodesWithGift();
  const services = paxSSRs.filter(({ ssrCode }) => !included.includes(ssrCode));
  return [
    ...services.map(({ passengerNumber, ssrCode, ssrNumber }) => ({
      PassengerNumber: passengerNumber,
      SegmentSellKey: segmentSellKey,
      SsrCode: ssrCode,
      SsrNumber: ssrNumber,
    })),
    ...paxSeats.map(({ passengerNumber, unitDesignator }) => ({
      PassengerNumber: passengerNumber,
      SegmentSellKey: segmentSellKey,
      UnitDesignator: unitDesignator,
    })),
  ];
}

/** Without the zones of seats, which may stay on the booking without their seat. */
function namesOn(flight: BookedSegment): string[] {
  return extrasOn(flight)
    .filter((extra) => !isSeatZone(extra))
    .map(nameOf);
}

/** Of a seat only whose it is: for one in place of another, no more is due than the difference. */
function nameOf(extra: Extra): string {
  return [extra.PassengerNumber, ...(isService(extra) ? [extra.SsrCode, extra.SsrNumber] : [])].join(' ');
}

function priceOf(extra: Extra, { departureStation, arrivalStation }: BookedSegment, { passengers }: Booking) {
  const code = isService(extra) ? extra.SsrCode : 'SEAT';
  const fees = passengers[extra.PassengerNumber]!.passengerFees.filter(
    (fee) =>
      [fee.ssrCode, fee.feeCode].includes(code) &&
      // Some fees name no flight.
      (!fee.flightReference || fee.flightReference.endsWith(departureStation + arrivalStation)),
  );
  return chargeOf(fees);
}
