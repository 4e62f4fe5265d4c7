import { dateTostring } from '../../core/dates/calendar';
import type { CredentialsService } from '../../core/session/credentials.service';
import { guestPurchases, purchasesOf, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import type { HotelPayment } from '../../travel/payment/hotel-payment';
import type { PaymentHandover } from '../../travel/payment/payment-handover';

/* A booking is added to the device's list at once, since the traveller may not return from the gateway. */

type Buyer = Pick<CredentialsService, 'countsAsGuest' | 'isOutdated'>;

/** Only for guests, since the airline lists a member's flights. */
export function rememberFlight(code: string, purchase: PaymentHandover, buyer: Buyer): void {
  if (buyer.countsAsGuest()) guestPurchases.add(flightEntry(code, purchase));
}

/** The airline lists no hotels. If another tab has signed somebody else in, the list is theirs by now. */
export function rememberHotel(code: string, hotel: HotelPayment, buyer: Buyer): void {
  if (!buyer.isOutdated()) purchasesOf(buyer).add(hotelEntry(code, hotel));
}

function flightEntry(recordLocator: string, purchase: PaymentHandover): RecentPurchase | undefined {
  const { requestBooking: search, dataBooking, dataSummary, journeyStationDetailItem } = purchase;
  if (!search) return undefined;
  const isRoundTrip = search.Trip === 'RoundTrip';
  const jmlPax = dataSummary?.bookingInfo.booking.paxCount ?? 0;
  const flights = journeyStationDetailItem[0]?.segmentStationDetail ?? [];
  const [first, last] = [flights[0], flights.at(-1)];
  // The search of a made booking names only the destination of its first flight.
  const title = `${first?.departureCode ?? search.Departure} - ${last?.arrivalCode ?? search.Arival}`;
  return {
    recordLocator,
    isHotel: false,
    title,
    subTitle: isRoundTrip ? 'Round-Trip' : 'One Way',
    schedule: day(search.Date),
    schedule2: isRoundTrip ? day(search.ReturnDate) : null,
    description: `${jmlPax} Penumpang`,
    jmlPax,
    // The list outlives the session, so the signature isn't stored.
    requestBooking: { ...search, Signature: '' },
    status: 'Hold',
    lastname: dataBooking?.bookingInfo.booking.passengers[0]?.names[0]?.lastName ?? '',
    journeyName: first && last ? `${first.departureName} - ${last.arrivalName}` : title,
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
    // Guests leave their rooms by noon.
    sta: ReturnDate && `${ReturnDate.slice(0, 10)}T12:00:00`,
    lastname: hotel.ContactGuest?.GuestHotel.LastName ?? '',
  };
}

/** The search of a made booking has a time behind its date. */
function day(date: string | null | undefined): string {
  return dateTostring(date?.slice(0, 10), 'DD MMM YYYY', 'en');
}
