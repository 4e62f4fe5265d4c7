import { isPromoted, leavesChannel } from '../purchase/promotion-link';

/** All that decides how a purchase may be paid. Amounts are rupiah. */
export interface Circumstances {
  kind: 'flight' | 'hotel' | 'membership';
  due: number;
  /** The value of the applied voucher. */
  voucher?: number;
  /** What the member's credit account holds. */
  credit?: number;
  isCreditApplied?: boolean;
  /** Present, if only as an empty text, when a promotion's link has bound the purchase to its channel. */
  promoCode?: string;
  hidesPrices?: boolean;
  /** Fares of some promotions are sold for vouchers and credit alone. */
  hasRestrictedJourney?: boolean;
  isFromMyBooking?: boolean;
  redeemsMiles?: boolean;
  isReferral?: boolean;
}

/** The items of a hub's list. */
export interface Offers {
  /** The heading, and the applied voucher under it. */
  vouchers: boolean;
  voucherEntry: boolean;
  creditFile: boolean;
  wallets: boolean;
  card: boolean;
  onlineDebit: boolean;
  stores: boolean;
  /** The virtual account and the ATM banks. */
  transfer: boolean;
  finish: boolean;
}

export function mainOffers(purchase: Circumstances): Offers {
  const { kind, voucher, credit, isCreditApplied, promoCode, isFromMyBooking } = purchase;
  const hasVoucher = voucher !== undefined;
  const finish = isCovered(purchase);
  const vouchers = kind === 'flight' && !purchase.redeemsMiles && !isFromMyBooking;
  const isOpen =
    kind !== 'hotel' &&
    !finish &&
    promoCode === undefined &&
    !purchase.hidesPrices &&
    !purchase.hasRestrictedJourney;
  const paysLater = isOpen && !hasVoucher && kind === 'flight';

  return {
    vouchers,
    voucherEntry: vouchers && !hasVoucher && !isCreditApplied,
    // Only a flight can be committed with credit: anything else would be paid in full all the same.
    creditFile:
      kind === 'flight' && credit !== undefined && !purchase.isReferral && !isFromMyBooking && !hasVoucher,
    wallets: isOpen,
    card: kind === 'hotel' || isOpen || (!finish && isPromoted('CC', promoCode)),
    onlineDebit: isOpen && !hasVoucher,
    stores: paysLater,
    transfer: paysLater,
    finish,
  };
}

/** The ways to pay whose banks or stores the airline lists. */
export type ListedMethod = 'ATM' | 'RETAIL';

/** Also where a voucher or credit covers all: the traveller may take it back. */
export function mayNeedList(method: ListedMethod, { kind, due, promoCode }: Circumstances): boolean {
  return kind !== 'hotel' && due > 0 && leavesChannel(method, promoCode);
}

/** A booking that is to be paid at one store. A voucher pays all of it, or has to be cancelled. */
export function retailOffers(purchase: Circumstances): Offers {
  const { voucher, promoCode, isFromMyBooking } = purchase;
  const finish = isCovered(purchase);
  return {
    vouchers: !isFromMyBooking,
    voucherEntry: !isFromMyBooking && voucher === undefined,
    stores: !finish && voucher === undefined && leavesChannel('RETAIL', promoCode),
    finish,
    creditFile: false,
    wallets: false,
    card: false,
    onlineDebit: false,
    transfer: false,
  };
}

/** As much of the credit as is due, once it is applied. */
export function creditUsed({ due, credit = 0, isCreditApplied }: Circumstances): number {
  return isCreditApplied ? Math.min(credit, Math.max(0, due)) : 0;
}

function isCovered({ due, voucher = 0, credit = 0, isCreditApplied }: Circumstances): boolean {
  return due <= (isCreditApplied ? credit : voucher);
}
