/*
 * Joins two answers about one booking into a list entry. The station details give the route, the
 * names of the places and the times; the booking gives the passengers, the balance and the hold.
 */
import type { BookingRecord, StationDetails } from 'contract/reservation';
import { dateTostring } from '../../core/dates/calendar';
import { hasLanded } from './booked-flights';
import type { RecentPurchase } from './recent-purchases';

/** The list entry of a booking that was added by its code. It contains the booking itself. */
export interface AddedBooking extends RecentPurchase {
  requestBooking: BookingRecord['bookingInfo'];
  jmlPax: number;
  balanceDue: number;
  departDesc: string;
  arrDesc: string;
}

/** Undefined if the airline lists no flights for the booking. */
export function addedBooking(
  { bookingInfo }: BookingRecord,
  stations: readonly StationDetails[] | null,
): AddedBooking | undefined {
  const details = stations?.[0];
  const journeys = details?.journeyStationDetail.map((journey) => journey.segmentStationDetail) ?? [];
  // The first and the last flight of the first journey. With a stop, from A by B to C, the title
  // is "A - C".
  const [first, last] = [journeys[0]?.[0], journeys[0]?.at(-1)];
  if (!details || !first || !last) return undefined;

  const { paxCount, passengers, bookingSum, bookingHold } = bookingInfo.booking;
  // The first flight of the last journey, whose day becomes `schedule2`. Any booking with more
  // than one journey is therefore called a round trip.
  const back = journeys.length > 1 ? journeys.at(-1)![0] : undefined;
  const title = `${first.departureCode} - ${last.arrivalCode}`;
  // Once the booking's flights have landed, the balance is given as 0, whatever the airline still
  // states.
  return {
    recordLocator: details.recordLocator,
    isHotel: false,
    title,
    subTitle: back ? 'Round-Trip' : 'One Way',
    schedule: day(first.std),
    schedule2: back ? day(back.std) : null,
    description: `${paxCount} Penumpang`,
    jmlPax: paxCount,
    requestBooking: bookingInfo,
    status: details.bookingStatus,
    lastname: passengers[0]?.names[0]?.lastName ?? '',
    journeyName: title,
    isView: false,
    balanceDue: hasLanded(bookingInfo.booking) ? 0 : bookingSum.balanceDue,
    departDesc: first.departureName,
    arrDesc: last.arrivalName,
    isNew: true,
    expiredDate: bookingHold?.holdDateTime,
  };
}

const day = (time: string) => dateTostring(time, 'DD MMM YYYY', 'en');
