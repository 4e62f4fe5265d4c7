import { dateTostring } from '../../../core/dates/calendar';
import { Handover } from '../../../core/page-state/handover';
import type { PendingBooking } from '../../../shared/empty/payment-status.component';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';
import type { RecentPurchase } from '../../../travel/bookings/recent-purchases';
import type { StepHandover } from '../engine/step-handover';

/** A membership that is being paid leaves its booking where a flight has its record. */
export const PENDING_MEMBERSHIP = new Handover<{ paymentStorage: { dataBooking: PendingBooking } }>([
  'paymentStorage',
]);

/** What the status panel shows. Only a flight has a record from the airline; the others are told from the state. */
export function pendingBooking(handover: StepHandover, hotel: HotelPayment | undefined): PendingBooking {
  const { recordLocator, numericRecordLocator, bookingSum, paymentStorage, isValeSportPayment } = handover;
  const flight = hotel || isValeSportPayment ? undefined : paymentStorage?.dataBooking?.bookingInfo.booking;
  const booking = flight ?? {
    numericRecordLocator,
    bookingSum: hotel ? { balanceDue: hotel.DataCheckout?.grand_total } : bookingSum,
  };
  return { bookingInfo: { booking: { ...booking, recordLocator } } };
}

/** The line of the device's list of recent purchases; none where the state doesn't say what was bought. */
export function purchaseEntry(
  { recordLocator, paymentStorage }: StepHandover,
  hotel: HotelPayment | undefined,
): RecentPurchase | undefined {
  if (!recordLocator) return undefined;
  return hotel
    ? hotelEntry(recordLocator, hotel)
    : paymentStorage && flightEntry(recordLocator, paymentStorage);
}

function flightEntry(recordLocator: string, purchase: PaymentHandover): RecentPurchase | undefined {
  const { requestBooking: search, dataBooking, dataSummary, journeyStationDetailItem } = purchase;
  if (!search) return undefined;
  const title = `${search.Departure} - ${search.Arival}`;
  const isRoundTrip = search.Trip === 'RoundTrip';
  const jmlPax = dataSummary?.bookingInfo.booking.paxCount ?? 0;
  const flights = journeyStationDetailItem[0]?.segmentStationDetail ?? [];
  return {
    recordLocator,
    isHotel: false,
    title,
    subTitle: isRoundTrip ? 'Round-Trip' : 'One Way',
    schedule: day(search.Date),
    schedule2: isRoundTrip ? day(search.ReturnDate) : null,
    description: `${jmlPax} Penumpang`,
    jmlPax,
    // The list outlives the session, which is therefore not kept in it.
    requestBooking: { ...search, Signature: '' },
    status: 'Hold',
    lastname: dataBooking?.bookingInfo.booking.passengers[0]?.names[0]?.lastName ?? '',
    journeyName: flights.length ? `${flights[0]!.departureName} - ${flights.at(-1)!.arrivalName}` : title,
    isView: false,
  };
}

function hotelEntry(recordLocator: string, hotel: HotelPayment): RecentPurchase | undefined {
  const { CityDesc, City, StartDate, ReturnDate, Room, Adult } = hotel.RequestBookingHotel;
  if (!CityDesc || !City) return undefined;
  return {
    recordLocator,
    isHotel: true,
    title: CityDesc,
    subTitle: City,
    schedule: `${day(StartDate)} - ${day(ReturnDate)}`,
    description: `${Room} Kamar`,
    status: 'Hold',
    expiredDate: hotel.DataCheckout?.detail.order_expire_datetime,
    guest: `${Adult} Tamu`,
    lastname: hotel.ContactGuest?.GuestHotel.LastName ?? '',
  };
}

/** The search of a made booking has a time behind its date. */
function day(date: string | null | undefined): string {
  return dateTostring(date?.slice(0, 10), 'DD MMM YYYY', 'en');
}
