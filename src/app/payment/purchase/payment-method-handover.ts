import type { OutputRef } from '@angular/core';
import type { SsrSellRequest } from 'contract/addons';
import type { BookingCommitRequest } from 'contract/commit';
import type { PaymentGatewayResponse, PaymentOptionCategory, VoucherDetail } from 'contract/payment';
import type { Booking, BookingRecord } from 'contract/reservation';
import type { PaymentTypeEnum } from '../../core/constants/enums';
import { Handover } from '../../core/page-state/handover';
import type { PaymentHandover } from '../../travel/payment/payment-handover';

/**
 * A hub and its steps are views of one page. The hub leaves a `PaymentMethodHandover` and shows a view, which has
 * no inputs. To go back, the view puts `paymentStorage` into the page state again and emits `backButton`.
 */
export interface PaymentView {
  /** The completion pages have no way back. */
  readonly backButton?: OutputRef<unknown>;
}

export type BookingSum = Booking['bookingSum'];

/** What a hub tells every view about the purchase. */
export interface OtherData {
  isFromMyBooking?: boolean;
  allowSeePrice: boolean;
  hideDetailFare: boolean;
  dataVoucher?: VoucherDetail;
  /** Only while the credit file is applied. */
  dataCreditFile?: { creditAmount: number };
}

/** The numbers of travellers. `paxCount` doesn't include the infants. */
export interface DataForCc {
  paxCount: number;
  adtCount: number;
  chdCount: number;
  elderCount: number;
  infCount: number;
}

/** A bank or a store, as a list shows it. */
export interface ListedChannel extends PaymentOptionCategory {
  checked: boolean;
  isVisible: boolean;
}

export interface Wallet {
  /** Also the name of its logo. */
  name: string;
  /** The text to show. */
  desc: string;
  kindType: number;
  /** The gateway's bank code, a tilde, and its product code. */
  code?: string;
  checked: boolean;
  enable: boolean;
}

/**
 * What a hub leaves for a step. For a flight it takes the place of the `PaymentHandover`. For a membership the
 * keys that need no flight are added to the `MembershipHandover`. A hotel's state stays as it is.
 */
export interface PaymentMethodHandover extends Pick<
  PaymentHandover,
  'keySelected' | 'selectedBundles' | 'mileageSummary' | 'trailMilesSummary' | 'promo'
> {
  /** Rupiah. Applied credit is subtracted from a flight's `balanceDue`, but a voucher never is. */
  bookingSum: BookingSum;
  /** The display currency. */
  currencyCode: string;
  paymentType: PaymentTypeEnum;
  /** Empty until a step has held the booking. */
  recordLocator?: string;
  otherData: OtherData;
  dataVoucher?: VoucherDetail;
  isCreditFile?: boolean;
  selectedPayType?: ListedChannel | Wallet;

  // Flights.
  /** Null while add-ons are still to be sold. */
  holdBookingRequest?: BookingCommitRequest | null;
  /** The hub's own hand-over. A step may note the booking's code and its newer record in it. */
  paymentStorage?: PaymentHandover;
  dataForCc?: DataForCc;
  dataSsr?: SsrSellRequest;
  dataBooking?: BookingRecord;
  isB2C?: boolean;

  // What a step adds for the completion page.
  fromPage?: FromPage;
  urlLinkPayment?: string;
  ebankingResponse?: PaymentGatewayResponse;
}

/** How the purchase is being paid. A voucher or credit file that covers everything counts as "atm". */
export type FromPage = 'atm' | 'BCAVA' | 'cs' | 'cc' | 'wallet' | 'op';

export const PAYMENT_METHOD_HANDOVER = new Handover<PaymentMethodHandover>(['bookingSum', 'paymentType']);
