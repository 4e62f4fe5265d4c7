import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { appConfig } from '../../core/config/config';
import { dateTostring } from '../../core/dates/calendar';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { SamplePurchase } from '../../payment/sample-purchase';
import { guestPurchases, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import { PublicItineraryComponent } from './public-itinerary.component';

const airline = useAirline();

async function hold() {
  await signIn('guest');
  const { dataBooking } = await TestBed.inject(SamplePurchase).flight(
    {},
    { flights: ['Direct'], isHeld: true },
  );
  return dataBooking.bookingInfo.booking;
}

async function open(pnr?: string) {
  await TestBed.inject(Router).navigate(['/public-itinerary'], { queryParams: { pnr } });
  const fixture = TestBed.createComponent(PublicItineraryComponent);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

it.each([
  { state: 'held', status: 'HOLD', asksForPayment: true },
  { state: 'paid', status: 'CONFIRMED', asksForPayment: false },
  { state: 'lapsed', status: 'HOLD CANCELED', asksForPayment: true },
])('tells a $state booking as $status', async ({ state, status, asksForPayment }) => {
  const { recordLocator, bookingHold } = await hold();
  const { reservations } = airline().world;
  if (state === 'paid') reservations.pay(recordLocator, 'Cash');
  if (state === 'lapsed') reservations.amend(recordLocator, (booking) => (booking.holdUntil = 0));
  const page = await open(recordLocator);

  const waiting = `Waiting Payment ${dateTostring(bookingHold!.holdDateTime, 'DD MMM YYYY HH:mm')}`;
  expect(page.querySelector('.badge')!.textContent).toBe(status);
  expect(page.textContent.includes('Complete Your Payment')).toBe(asksForPayment);
  expect(page.textContent.includes(waiting)).toBe(state === 'held');
});

it.each(['BCAVA', 'atm'])('names the virtual account only after its own step: %s', async (fromPage) => {
  const { recordLocator, numericRecordLocator } = await hold();
  TestBed.inject(PageStateService).storage = { fromPage };
  const page = await open(recordLocator);
  expect(page.textContent.includes(appConfig.bcavano + numericRecordLocator)).toBe(fromPage === 'BCAVA');
});

it('notes the deadline in the device’s list, and forgets the trip’s health answers', async () => {
  const { recordLocator, bookingHold } = await hold();
  guestPurchases.add({ recordLocator, isHotel: false } as RecentPurchase);
  HealthDocStore.setLastDayTrip('LastTrip#1~Jakarta');
  await open(recordLocator);
  expect(guestPurchases.all.at(-1)!.expiredDate).toBe(bookingHold!.holdDateTime);
  expect(HealthDocStore.getLastDayTrip).toBeUndefined();
});

it('offers to ask again for a booking that did not arrive', async () => {
  const { recordLocator } = await hold();
  airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 500, times: 1 });
  const page = await open(recordLocator);
  page.querySelector<HTMLElement>('app-load-failed ion-button')!.click();
  await vi.waitFor(() => expect(page.textContent).toContain(recordLocator));
});

it.each([
  [undefined, []],
  ['NOPE12', ['err.itinerary.not_found']],
])('points to the mail when the code is %s', async (pnr, toasts) => {
  await signIn('guest');
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  expect((await open(pnr)).textContent).toContain('Open the link in your booking’s e-mail');
  expect(toast.mock.calls.map(([message]) => message)).toEqual(toasts);
});
