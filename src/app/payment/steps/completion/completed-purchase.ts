import { Handover } from '../../../core/page-state/handover';
import type { PendingBooking } from '../../../shared/empty/payment-status.component';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { StepHandover } from '../engine/step-handover';

/** The booking of a membership that is being paid, in the place where a flight has its record. */
export const PENDING_MEMBERSHIP = new Handover<{ paymentStorage: { dataBooking: PendingBooking } }>([
  'paymentStorage',
]);

/** The booking for the status panel: a flight's as the airline sent it, any other from the page state. */
export function pendingBooking(handover: StepHandover, hotel: HotelPayment | undefined): PendingBooking {
  const { recordLocator, numericRecordLocator, bookingSum, paymentStorage, isValeSportPayment } = handover;
  const flight = hotel || isValeSportPayment ? undefined : paymentStorage?.dataBooking?.bookingInfo.booking;
  const booking = flight ?? {
    numericRecordLocator,
    bookingSum: hotel ? { balanceDue: hotel.DataCheckout?.grand_total } : bookingSum,
  };
  return { bookingInfo: { booking: { ...booking, recordLocator } } };
}
