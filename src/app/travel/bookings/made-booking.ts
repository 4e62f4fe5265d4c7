import type { Booking, CorporateTicket, MilesSummary } from 'contract/reservation';
import { BookingStatusEnum } from '../../core/constants/enums';
import { ownOrganisation } from '../../core/session/auth-credentials';

/** Null for a booking that was paid without miles, of which the airline may also say nothing at all. */
export function redeemedMiles(miles: MilesSummary | null): MilesSummary | null {
  return miles?.redeemMiles ? miles : null;
}

/** It wasn't paid in time: the airline takes no money for it any more, and changes nothing. */
export const hasLapsed = ({ bookingInfo }: Booking) =>
  bookingInfo.bookingStatus === BookingStatusEnum.HOLD_CANCELED;

/** The airline still takes money for it. */
export const isPayable = (booking: Booking) => booking.bookingSum.balanceDue > 0 && !hasLapsed(booking);

/** All of it. A booking that has lapsed may owe nothing either. */
export const isPaid = (booking: Booking) => booking.bookingSum.balanceDue <= 0 && !hasLapsed(booking);

/** What an agent has paid for a ticket is the agent's business. */
export function allowsSeeingPrices({ sourcePOS }: Booking, { isCorporate }: CorporateTicket): boolean {
  return isCorporate || sourcePOS.organizationCode === ownOrganisation;
}

/** The comment "#ISHIDEDETAIL:True" asks for it. One that can't be read asks for nothing. */
export function hidesDetailFare({ bookingComments }: Booking): boolean {
  const comment = bookingComments.find(({ commentText }) => commentText.includes('#ISHIDEDETAIL'));
  return comment?.commentText.split(':').at(1)?.trim().toLowerCase() === 'true';
}
