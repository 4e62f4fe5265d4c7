import type { VoucherDetail } from 'contract/payment';
import type { MembershipHandover } from '../../travel/payment/membership-handover';
import {
  countPassengers,
  type FlightPurchase,
  holdRequest,
  milesToRedeem,
  type Payer,
} from '../purchase/hold-request';
import type { OtherData, PaymentMethodHandover } from '../purchase/payment-method-handover';
import { type Channel, channels } from './channels';

/** What the traveller has decided in the hub. */
export interface Choice {
  channel: Channel;
  selectedPayType?: PaymentMethodHandover['selectedPayType'];
  currencyCode: string;
  otherData: OtherData;
  dataVoucher?: VoucherDetail;
  /** Rupiah; absent unless the credit file is applied. */
  creditUsed?: number;
}

export function flightStepHandover(
  hub: 'main' | 'retail',
  purchase: FlightPurchase,
  payer: Payer,
  choice: Choice,
): PaymentMethodHandover {
  const { dataBooking, dataSsr, dataSummary } = purchase;
  const { booking } = dataBooking.bookingInfo;
  const { bookingSum } = dataSummary.bookingInfo.booking;
  const available = {
    dataForCc: countPassengers(booking),
    dataBooking,
    dataSsr,
    isB2C: payer.isB2CAuthenticated(),
  };
  const handover = {
    ...chosen(choice),
    ...Object.fromEntries(channels[choice.channel].needs.map((key) => [key, available[key]])),
    holdBookingRequest: holdRequest(hub, purchase, payer, choice.currencyCode),
    bookingSum: { ...bookingSum, balanceDue: bookingSum.balanceDue - (choice.creditUsed ?? 0) },
    recordLocator: booking.recordLocator,
    paymentStorage: purchase,
    keySelected: purchase.keySelected,
  };
  if (hub === 'retail') return { ...handover, promo: purchase.promo };
  return {
    ...handover,
    ...applied(choice),
    selectedBundles: purchase.selectedBundles ?? [null, null],
    ...milesToRedeem(purchase),
  };
}

/** The keys to add to a membership's hand-over. No step spends credit on it: its whole price stays due. */
export function membershipStepKeys(
  { dataSummary }: MembershipHandover,
  choice: Choice,
): PaymentMethodHandover {
  return {
    // Removes the wallet of an earlier choice, which the card step must not find in the same record.
    selectedPayType: undefined,
    ...chosen(choice),
    ...applied(choice),
    bookingSum: dataSummary.bookingInfo.booking.bookingSum,
  };
}

function chosen({ channel, selectedPayType, currencyCode, otherData }: Choice) {
  const { paymentType } = channels[channel];
  return { paymentType, currencyCode, otherData, ...(selectedPayType && { selectedPayType }) };
}

function applied({ dataVoucher, creditUsed }: Choice) {
  return { dataVoucher, isCreditFile: creditUsed !== undefined };
}
