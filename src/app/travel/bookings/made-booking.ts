import type { Booking, CorporateTicket, MilesSummary } from 'contract/reservation';
import { BookingStatusEnum } from '../../core/constants/enums';
import { type AuthCredentials, ownOrganisation } from '../../core/session/auth-credentials';
import { hasLanded } from './booked-flights';

/** Null if a booking was paid without miles. The airline then sends a summary of 0 miles, or none. */
export function redeemedMiles(miles: MilesSummary | null): MilesSummary | null {
  return miles?.redeemMiles ? miles : null;
}

/** Whether the booking wasn't paid in time. It can no longer be paid or changed. */
export const hasLapsed = ({ bookingInfo }: Booking) =>
  bookingInfo.bookingStatus === BookingStatusEnum.HOLD_CANCELED;

/** Whether something is due, and can still be paid. After the last landing, nothing is asked for any more. */
export const isPayable = (booking: Booking) =>
  booking.bookingSum.balanceDue > 0 && !hasLapsed(booking) && !hasLanded(booking);

/** Whether nothing is left to pay. A lapsed booking isn't paid, though it may have no balance due. */
export const isPaid = (booking: Booking) => !isPayable(booking) && !hasLapsed(booking);

/** Whether a guest may see the prices. What an agent has charged for a ticket is hidden. */
export function allowsSeeingPrices({ sourcePOS }: Booking, { isCorporate }: CorporateTicket): boolean {
  return isCorporate || sourcePOS.organizationCode === ownOrganisation;
}

/** Whether the booking was made for the member's company, which has no part in what its people book privately. */
export function isOfCompany(
  { recordLocator, sourcePOS }: Booking,
  member: Pick<AuthCredentials, 'is_corporate' | 'org_code'> | undefined,
): boolean {
  // A booking without a code is just being made, by the member.
  return !!member?.is_corporate && (!recordLocator || member.org_code === sourcePOS.organizationCode);
}

/** Whether the booking has the comment "#ISHIDEDETAIL:True". Any other value counts as false. */
export function hidesDetailFare({ bookingComments }: Booking): boolean {
  const comment = bookingComments.find(({ commentText }) => commentText.includes('#ISHIDEDETAIL'));
  return comment?.commentText.split(':').at(1)?.trim().toLowerCase() === 'true';
}
