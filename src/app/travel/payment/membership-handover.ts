import type { Booking } from 'contract/reservation';
import type { ExtendMembershipRequest, SetMembershipRequest } from 'contract/sport';
import { minutesCompare } from '../../core/dates/calendar';
import { Handover } from '../../core/page-state/handover';

/**
 * A membership of the sports community that is to be paid. It must replace the page state, not be merged into
 * it: the code or the miles of an earlier purchase would be paid instead.
 */
export interface MembershipHandover {
  isValeSportPayment: true;
  /** Rupiah. */
  dataSummary: { bookingInfo: { booking: Pick<Booking, 'bookingSum'> } };
  /** A new membership. If it is set, a renewal is ignored. */
  setMembershipParam?: SetMembershipRequest | null;
  extendMembershipParam?: ExtendMembershipRequest;
  /** Set for a membership that is booked and still unpaid, also after a first attempt to pay. */
  recordLocator?: string;
  numericRecordLocator?: string;
}

export const MEMBERSHIP_HANDOVER = new Handover<MembershipHandover>(['isValeSportPayment', 'dataSummary']);

/** A membership that is booked, and can still be paid. */
export interface PendingMembership {
  pnr: string;
  numericRecordLocator: string;
  /** The instant until which it must be paid. */
  expiredDate: string;
  /** Rupiah, as `totalCost` is. */
  balanceDue: number;
  totalCost: number;
}

/** Undefined if the membership is paid, or if less than a minute is left to pay. */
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

/** For a membership that is booked only when it is paid, so that the whole price is due. */
export function newMembershipPayment(
  price: number,
  order: Pick<MembershipHandover, 'setMembershipParam' | 'extendMembershipParam'>,
): MembershipHandover {
  return { ...membershipPayment({ balanceDue: price, totalCost: price }), ...order };
}

function membershipPayment(bookingSum: Booking['bookingSum']): MembershipHandover {
  return { isValeSportPayment: true, dataSummary: { bookingInfo: { booking: { bookingSum } } } };
}
