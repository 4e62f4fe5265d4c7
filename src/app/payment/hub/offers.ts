import { isPromoted, leavesChannel } from '../purchase/promotion-link';

/**
 * Why no channel takes the money for a flight: guests may not see what an agency's bookings cost, and some
 * promotions are sold for vouchers and credit alone.
 */
export type Obstacle = 'agency' | 'promotion';

/** All that decides how a purchase may be paid. Amounts are rupiah. */
export interface Circumstances {
  kind: 'flight' | 'hotel' | 'membership';
  due: number;
  /** The value of the applied voucher. */
  voucher?: number;
  /** What the member's credit account holds. */
  credit?: number;
  isCreditApplied?: boolean;
  /** The code of the promotion whose link binds the purchase to its channel. May be empty. */
  promoCode?: string;
  obstacle?: Obstacle;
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
  /** Why no channel accepts the amount due. "voucher": it covers only a part, but has to cover all. */
  obstacle?: Obstacle | 'voucher';
}

export function mainOffers(purchase: Circumstances): Offers {
  const { kind, voucher, credit, isCreditApplied, promoCode, isFromMyBooking } = purchase;
  const hasVoucher = voucher !== undefined;
  const finish = isCovered(purchase);
  const vouchers = kind === 'flight' && !purchase.redeemsMiles && !isFromMyBooking;
  const obstacle = promoCode === undefined ? purchase.obstacle : 'promotion';
  const isOpen = kind !== 'hotel' && !finish && !obstacle;
  const card = kind === 'hotel' || isOpen || (!finish && isPromoted('CC', promoCode));
  const paysLater = isOpen && !hasVoucher && kind === 'flight';

  return {
    vouchers,
    voucherEntry: vouchers && !hasVoucher && !isCreditApplied,
    // Only a flight can be committed with credit: anything else would be paid in full all the same.
    creditFile:
      kind === 'flight' && credit !== undefined && !purchase.isReferral && !isFromMyBooking && !hasVoucher,
    wallets: isOpen,
    card,
    onlineDebit: isOpen && !hasVoucher,
    stores: paysLater,
    transfer: paysLater,
    finish,
    obstacle: finish || card ? undefined : obstacle,
  };
}

/** The ways to pay whose banks or stores the airline lists. */
export type ListedMethod = 'ATM' | 'RETAIL';

export function mayNeedList(method: ListedMethod, { kind, due, promoCode }: Circumstances): boolean {
  return kind !== 'hotel' && due > 0 && leavesChannel(method, promoCode);
}

/** The offers for a booking that is paid at one store. A voucher must cover all of it, or be cancelled. */
export function retailOffers(purchase: Circumstances): Offers {
  const { voucher, promoCode, isFromMyBooking } = purchase;
  const finish = isCovered(purchase);
  const stores = !finish && voucher === undefined && leavesChannel('RETAIL', promoCode);
  return {
    vouchers: !isFromMyBooking,
    voucherEntry: !isFromMyBooking && voucher === undefined,
    stores,
    finish,
    obstacle: finish || stores ? undefined : voucher === undefined ? 'promotion' : 'voucher',
    creditFile: false,
    wallets: false,
    card: false,
    onlineDebit: false,
    transfer: false,
  };
}

/** The part of the credit that pays for what is due. 0 unless credit is applied. */
export function creditUsed({ due, credit = 0, isCreditApplied }: Circumstances): number {
  return isCreditApplied ? Math.min(credit, Math.max(0, due)) : 0;
}

function isCovered({ due, voucher = 0, credit = 0, isCreditApplied }: Circumstances): boolean {
  return due <= (isCreditApplied ? credit : voucher);
}
