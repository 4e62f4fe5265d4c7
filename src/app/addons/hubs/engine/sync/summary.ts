import type { BookingRecord, PassengerFee } from 'contract/reservation';
import { ChargeTypeEnum } from '../../../../core/constants/enums';
import type { AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import type { SummaryLine } from './rule';
import type { Sync } from './sync';

/** A copy of the booking as if the add-ons were sold: a fee for each, and their sum on its totals. */
export function bookingSummary(record: BookingRecord, { entries, totalPrice }: Sync): BookingRecord {
  const summary = structuredClone(record);
  const { passengers, bookingSum } = summary.bookingInfo.booking;
  for (const { line, slot } of entries)
    if (line) passengers[slot.passenger.passenggerNumber]!.passengerFees.push(...feesOf(line, slot.segment));
  bookingSum.totalCost += totalPrice;
  bookingSum.balanceDue += totalPrice;
  return summary;
}

function feesOf(line: SummaryLine, { departure, arrival }: AddOnSegment): PassengerFee[] {
  const fee = (chargeCode: string, ssrCode = '', foreignAmount = line.price): PassengerFee => ({
    feeNumber: 0,
    feeCode: '',
    ssrCode,
    flightReference: departure + arrival,
    note: '',
    serviceCharges: [
      { chargeType: ChargeTypeEnum.SERVICE_CHARGE, chargeCode, amount: line.price, foreignAmount },
    ],
  });
  // A seat is listed twice: as what is paid, and under the zone that it lies in.
  if (line.chargeCode === 'SEAT') return [fee('SEAT'), fee(line.ssrCode ?? '', line.ssrCode, 0)];
  return [fee(line.chargeCode, line.ssrCode)];
}
