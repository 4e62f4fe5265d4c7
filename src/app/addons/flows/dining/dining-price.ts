import type { BookingRecord } from 'contract/reservation';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';

/** Rupiah, for one passenger's tray and seat. */
export const normalDiningPrice = 550_000;

export function packagePrice(isGuest: boolean): number {
  return isGuest ? 499_000 : 495_000;
}

/** Whether the booking has the package's fee for this passenger on this flight. */
export function hasPackageFee(
  { bookingInfo }: BookingRecord,
  passengerNumber: number,
  { departure, arrival }: AddOnSegment,
): boolean {
  const fees = bookingInfo.booking.passengers[passengerNumber]?.passengerFees ?? [];
  return fees.some(
    ({ feeCode, flightReference }) =>
      feeCode === 'DEX' && (!flightReference || flightReference.endsWith(departure + arrival)),
  );
}

/** The price of a package, which the hub reads from the page state when it handles the flow's event. */
export const DINING_PRICE = new Handover<{ priceDex: number }>(['priceDex']);
