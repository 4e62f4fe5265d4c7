import type { BookingRecord } from 'contract/reservation';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';

/** Rupiah, for one passenger's tray and seat. */
export const normalDiningPrice = 550_000;

export function packagePrice(isGuest: boolean): number {
  return isGuest ? 499_000 : 495_000;
}

/** The booking has the package's fee for this passenger, and not just for the trip's other flight. */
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

/** What the flow has asked for a package. It stands in the page state when the hub hears of one. */
export const DINING_PRICE = new Handover<{ priceDex: number }>(['priceDex']);
