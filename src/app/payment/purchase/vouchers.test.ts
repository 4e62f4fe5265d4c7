/*
 * Builds the free baggage sale for one booking at two moments and compares the segments that it
 * covers, moving the app's clock in between.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { clock } from '../../core/dates/clock';
import { arrivalOf } from '../../travel/bookings/booked-flights';
import { SamplePurchase } from '../sample-purchase';
import { freeBaggageSale } from './vouchers';

useAirline();
// The clock belongs to a module, so a time that one test sets would outlast it without this.
afterEach(() => clock.reset());

it('A miles voucher gives its free bags on the flights that are still to come', async () => {
  await signIn('member');
  const { dataBooking } = await TestBed.inject(SamplePurchase).flight();
  const { booking } = dataBooking.bookingInfo;
  const [there, back] = booking.journeys;
  const flights = () =>
    freeBaggageSale(booking, { navitaire_token: '', org_code: '' }, '').ssrSegments.map(
      ({ SegmentSellKey }) => SegmentSellKey,
    );
  const keys = [...there!.segments, ...back!.segments].map(({ segmentSellKey }) => segmentSellKey);
  expect(flights()).toEqual(keys);
  // At the arrival of the outbound journey's last segment that journey is no longer open. One key
  // is left, the return's.
  clock.set(new Date(arrivalOf(there!.segments.at(-1)!)));
  expect(flights()).toEqual(keys.slice(-1));
});
