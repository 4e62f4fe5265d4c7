import { InjectionToken } from '@angular/core';
import type { CommentVariant } from '../purchase/booking-comments';
import type { WaiverCustomer } from '../purchase/settlement.service';
import type { ViewName } from './views';
import {
  type Circumstances,
  type ListedMethod,
  mainOffers,
  mayNeedList,
  type Offers,
  retailOffers,
} from './offers';

/** Everything in which the hubs differ, their looks apart. */
export interface PaymentHub {
  readonly name: 'main' | 'retail';
  offers(purchase: Circumstances): Offers;
  /** Whether the airline is asked for its banks or stores, on entry. */
  asksFor(method: ListedMethod, purchase: Circumstances): boolean;
  readonly hasCreditFile: boolean;
  /** Without it, a voucher that needs a mailed code is not applied. */
  readonly asksForCode: boolean;
  readonly comments: CommentVariant;
  readonly waiverCustomer: WaiverCustomer;
  /** The call that ends a purchase that a voucher pays. */
  commit(after: { isAccepted: boolean; isProduction: boolean; isGuest: boolean }): Commit;
  readonly completion: ViewName;
}

export type Commit = 'bookingCommitSendETicket' | 'holdBooking' | 'holdBookingB2c';

export const mainPaymentHub: PaymentHub = {
  name: 'main',
  offers: mainOffers,
  asksFor: mayNeedList,
  hasCreditFile: true,
  asksForCode: true,
  comments: 'standard',
  waiverCustomer: 'TrailMiles',
  commit({ isAccepted, isProduction, isGuest }) {
    if (isAccepted && isProduction) return 'bookingCommitSendETicket';
    return isGuest ? 'holdBookingB2c' : 'holdBooking';
  },
  completion: 'COMPLETE',
};

/** For a booking that was found by its code, and is to be paid at one store. */
export const retailPaymentHub: PaymentHub = {
  name: 'retail',
  offers: retailOffers,
  asksFor: () => true,
  hasCreditFile: false,
  asksForCode: false,
  comments: 'retailHub',
  waiverCustomer: 'account',
  commit: () => 'holdBookingB2c',
  completion: 'RETAIL_COMPLETE',
};

export const PAYMENT_HUB = new InjectionToken<PaymentHub>('payment hub');
