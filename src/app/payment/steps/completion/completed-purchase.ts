import { Handover } from '../../../core/page-state/handover';
import type { PendingBooking } from '../../../shared/empty/payment-status.component';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { StepHandover } from '../engine/step-handover';

/** A membership that is being paid leaves its booking where a flight has its record. */
export const PENDING_MEMBERSHIP = new Handover<{ paymentStorage: { dataBooking: PendingBooking } }>([
  'paymentStorage',
]);

/** What the status panel shows. Only a flight has a record from the airline; the others are told from the state. */
export function pendingBooking(handover: StepHandover, hotel: HotelPayment | undefined): PendingBooking {
  const { recordLocator, numericRecordLocator, bookingSum, paymentStorage, isValeSportPayment } = handover;
  const flight = hotel || isValeSportPayment ? undefined : paymentStorage?.dataBooking?.bookingInfo.booking;
  const booking = flight ?? {
    numericRecordLocator,
    bookingSum: hotel ? { balanceDue: hotel.DataCheckout?.grand_total } : bookingSum,
  };
  return { bookingInfo: { booking: { ...booking, recordLocator } } };
}
