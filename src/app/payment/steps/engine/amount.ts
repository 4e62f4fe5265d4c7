import type { BookingSum } from '../../purchase/payment-method-handover';
import { voucherWorth } from '../../purchase/vouchers';
import type { Holding } from './pay-step';
import type { StepHandover } from './step-handover';

/** Whether the step spends the applied credit. Before the hold, only a member without unsold add-ons can. */
export function spendsCredit({ credit }: Holding, handover: StepHandover): boolean {
  if (!credit || !handover.isCreditFile || handover.isValeSportPayment) return false;
  return credit === 'after' || (!handover.isB2C && !!handover.holdBookingRequest);
}

/** The booking's amounts as this step leaves them: credit that it doesn't spend stays due. */
export function sumAfterCredit(step: Holding, handover: StepHandover): BookingSum | undefined {
  const { bookingSum, isCreditFile, paymentStorage } = handover;
  if (!isCreditFile || spendsCredit(step, handover)) return bookingSum;
  return paymentStorage?.dataSummary?.bookingInfo.booking.bookingSum ?? bookingSum;
}

/** Rupiah. Below zero where a voucher is worth more than the booking. */
export function amountToPay(step: Holding, handover: StepHandover): number {
  const { dataVoucher, dataBooking } = handover;
  const due = sumAfterCredit(step, handover)?.balanceDue ?? 0;
  if (!dataVoucher) return due;
  return (
    due - (step.voucher === 'after' ? voucherWorth(dataVoucher, dataBooking) : dataVoucher.voucherAvailable)
  );
}
