import type { Booking } from 'contract/reservation';
import type { ExtendMembershipRequest, SetMembershipRequest } from 'contract/sport';
import { minutesCompare } from '../../core/dates/calendar';
import { Handover } from '../../core/page-state/handover';

/**
 * A membership of the sports community that is to be paid. It replaces the page state and is never merged into
 * it: the code or the miles of an earlier purchase would be paid in its place.
 */
export interface MembershipHandover {
  isValeSportPayment: true;
  /** Rupiah. */
  dataSummary: { bookingInfo: { booking: Pick<Booking, 'bookingSum'> } };
  /** A new membership. It goes before a renewal. */
  setMembershipParam?: SetMembershipRequest | null;
  extendMembershipParam?: ExtendMembershipRequest;
  /** Of a membership that is booked and still unpaid; the first try to pay leaves them here too. */
  recordLocator?: string;
  numericRecordLocator?: string;
}

export const MEMBERSHIP_HANDOVER = new Handover<MembershipHandover>(['isValeSportPayment', 'dataSummary']);

/** A membership that is booked, and can still be paid. */
export interface PendingMembership {
  pnr: string;
  numericRecordLocator: string;
  /** Until when it must be paid: an instant. */
  expiredDate: string;
  /** Rupiah, as `totalCost` is. */
  balanceDue: number;
  totalCost: number;
}

/** Nothing once it's paid, or in the last minute of the time to pay. */
export function pendingMembership(booking: Booking, now: Date): PendingMembership | undefined {
  const { recordLocator, numericRecordLocator, bookingSum, bookingInfo } = booking;
  const { balanceDue, totalCost } = bookingSum;
  const { expiredDate } = bookingInfo;
  if (!expiredDate || !(balanceDue > 0 && minutesCompare(expiredDate, now) > 0)) return undefined;
  return { pnr: recordLocator, numericRecordLocator, expiredDate, balanceDue, totalCost };
}

export function pendingMembershipPayment(pending: PendingMembership): MembershipHandover {
  const { pnr, numericRecordLocator, balanceDue, totalCost } = pending;
  return {
    ...membershipPayment({ balanceDue, totalCost }),
    recordLocator: pnr,
    numericRecordLocator,
  };
}

/** A membership that gets its booking only when it's paid costs one amount, and all of it is due. */
export function newMembershipPayment(
  price: number,
  order: Pick<MembershipHandover, 'setMembershipParam' | 'extendMembershipParam'>,
): MembershipHandover {
  return { ...membershipPayment({ balanceDue: price, totalCost: price }), ...order };
}

function membershipPayment(bookingSum: Booking['bookingSum']): MembershipHandover {
  return { isValeSportPayment: true, dataSummary: { bookingInfo: { booking: { bookingSum } } } };
}
