import type { Booking } from 'contract/reservation';
import type { ExtendMembershipRequest, SetMembershipRequest } from 'contract/sport';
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
