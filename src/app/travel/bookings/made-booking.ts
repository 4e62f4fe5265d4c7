import type {
  Booking,
  BookingRecord,
  CorporateTicket,
  JourneyStationDetail,
  MilesSummary,
} from 'contract/reservation';
import { BookingStatusEnum } from '../../core/constants/enums';
import { ownOrganisation } from '../../core/session/auth-credentials';
import type { PaymentHandover } from '../payment/payment-handover';
import { buildKey } from './booked-search';

/** What the airline tells of a booking to those who know its code. */
export interface MadeBooking {
  record: BookingRecord;
  stations: readonly JourneyStationDetail[];
  ticket: CorporateTicket;
  miles: MilesSummary;
}

/** Hands a made booking to the payment pages, to pay what is due on it. Nothing more is sold. */
export function madeBookingPayment(
  { RecordLocator, Signature }: { RecordLocator: string; Signature: string },
  { record, stations, ticket, miles }: MadeBooking,
) {
  const { booking } = record.bookingInfo;
  const redeemed = redeemedMiles(miles);
  return {
    mileageSummary: redeemed,
    trailMilesSummary: redeemed,
    dataSsr: {
      customerNumber: '',
      Signature,
      IsHxfrPromo: false,
      OrgCode: ownOrganisation,
      RecordLocator,
      IsPackageInc: false,
      IsInsurance: false,
      IncAmount: 0,
      ssrSegments: [],
    },
    dataBooking: record,
    dataSummary: record,
    journeyStationDetailItem: stations,
    recordLocator: RecordLocator,
    keySelected: buildKey(booking),
    hideDetailFare: hidesDetailFare(booking),
    allowSeePrice: allowsSeeingPrices(booking, ticket),
  } satisfies PaymentHandover;
}

/** Null for a booking that was paid without miles, of which the airline may also say nothing at all. */
export function redeemedMiles(miles: MilesSummary | null): MilesSummary | null {
  return miles?.redeemMiles ? miles : null;
}

/** It wasn't paid in time: the airline takes no money for it any more, and changes nothing. */
export const hasLapsed = ({ bookingInfo }: Booking) =>
  bookingInfo.bookingStatus === BookingStatusEnum.HOLD_CANCELED;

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
