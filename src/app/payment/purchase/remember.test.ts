/*
 * Checks what reaches the device's lists of recent purchases: the route and date shown for a
 * guest's flight, and that an outdated session adds no hotel.
 */
import { guestPurchases, memberPurchases } from '../../travel/bookings/recent-purchases';
import type { HotelPayment } from '../../travel/payment/hotel-payment';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import { rememberFlight, rememberHotel } from './remember';

it('lists a connection under where it ends, though the search of a made booking names the first stop', () => {
  const flight = (departureCode: string, arrivalCode: string) => ({
    ...{ departureCode, arrivalCode },
    ...{ departureName: `City of ${departureCode}`, arrivalName: `City of ${arrivalCode}` },
  });
  // The search ends at `SUB` but the flights go on to `DPS`, so the title must come from the
  // flights. The time behind the date must not reach the schedule.
  const purchase = {
    requestBooking: { Departure: 'CGK', Arival: 'SUB', Trip: 'OneWay', Date: '2027-01-05T06:00:00' },
    journeyStationDetailItem: [{ segmentStationDetail: [flight('CGK', 'SUB'), flight('SUB', 'DPS')] }],
  } as unknown as PaymentHandover;
  rememberFlight('ABC123', purchase, { countsAsGuest: () => true, isOutdated: () => false });
  expect(guestPurchases.all).toMatchObject([
    { title: 'CGK - DPS', journeyName: 'City of CGK - City of DPS', schedule: '05 Jan 2027' },
  ]);
});

it("keeps a member's hotel out of the list of whoever another tab has signed in", () => {
  const hotel = { RequestBookingHotel: { CityDesc: 'Bandung', City: 'BDO' } } as HotelPayment;
  // Each hotel's code spells the flag it was stored with, so finding only `false` proves that the
  // outdated buyer's entry was dropped.
  for (const isOutdated of [true, false])
    rememberHotel(`${isOutdated}`, hotel, { countsAsGuest: () => false, isOutdated: () => isOutdated });
  expect(memberPurchases.all.map(({ recordLocator }) => recordLocator)).toEqual(['false']);
});
