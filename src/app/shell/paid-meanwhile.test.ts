/*
 * Checks that seven pages stop asking for payment once a booking has been paid elsewhere.
 * `openHeld` starts the app, opens a page with an unpaid booking, waits for the request to show
 * and only then pays in the simulated airline. Every page is tried with every way of coming back,
 * which makes 28 tests, and one more returns from the price details. What counts is the text of
 * the visible page.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { startSession } from '../../testing/visitor';
import { wordsOf } from '../../testing/words';
import { PageStateService } from '../core/page-state/page-state.service';
import { addedBooking } from '../travel/bookings/added-booking';
import { BookingLookup } from '../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../travel/bookings/checkin-handover';
import { guestPurchases } from '../travel/bookings/recent-purchases';
import { AppComponent } from './app.component';
import { shellProviders } from './providers';

/* A booking that was paid at the counter is asked for nowhere, however the traveller comes back to a page. */

const airline = useAirline();
const go = (address: string) => TestBed.inject(Router).navigateByUrl(address);
const url = () => TestBed.inject(Router).url;

const card = ['is waiting for your payment', 'Yogyakarta'] as const;
const refusal = 'Please complete your payment first';

/** Each with what it says of an unpaid booking, and then of the paid one. */
const pages = [
  { page: 'app-flight', address: '/members/flight', texts: card },
  { page: 'app-activity', address: '/members/activity', texts: card },
  { page: 'app-mybooking-customer', address: '/public/mybookingcustomertab', texts: card },
  { page: 'app-inbox', address: '/public/inbox', texts: ['Complete Your Payment', 'is ready to check-in'] },
  { page: 'app-public-itinerary', address: '/public-itinerary?pnr=', texts: ['Pay Now', 'CONFIRMED'] },
  { page: 'app-check-in', address: '/public/checkin?bc=', texts: [refusal, 'Finalize Check-in'] },
  { page: 'app-boarding-pass', address: '/public/boarding-pass?pnr=', texts: [refusal, 'Done'] },
] as const;
/**
 * Decides both the kind of visitor and which shell's `flight-credit` serves as the other tab.
 * `/public-itinerary` lies outside both shells and counts as public.
 */
const shellOf = (address: string) => (address.startsWith('/members') ? 'members' : 'public');

/** Each leaves the page and comes back to its address. */
const ways: Record<string, (address: string) => unknown> = {
  async 'a step back'() {
    await go('/contact-us');
    // Returns before the router has moved, so the test has to poll for the address afterwards.
    history.back();
  },
  async 'another tab'(address) {
    await go(`/${shellOf(address)}/flight-credit`);
    await go(address);
  },
  async 'a link on another page'(address) {
    await go('/contact-us');
    await go(address);
  },
  'the bank’s app': () => window.dispatchEvent(new Event('focus')),
};

/** Opens the page with a held booking, lets somebody pay that, and returns what the page says from then on. */
async function openHeld({ page, address, texts: [asks] }: (typeof pages)[number]) {
  localStorage.setItem('firstLoad', 'true');
  TestBed.configureTestingModule({ providers: shellProviders });
  TestBed.createComponent(AppComponent);
  // Lets the router follow the browser's history. Without it, `history.back()` would change the
  // address but not the page.
  TestBed.inject(Router).setUpLocationChangeListener();
  await startSession(shellOf(address) === 'members' ? 'member' : 'guest');
  const { code } = airline().demo.booking('held');
  const lookup = { session: 'none', paths: 'b2c', beside: ['stations'] } as const;
  const { record, stations } = await firstValueFrom(TestBed.inject(BookingLookup).find(code, lookup));
  // The purchase and the handover are in place before the first navigation, for pages whose
  // address does not name the booking.
  guestPurchases.keep(addedBooking(record, stations)!);
  TestBed.inject(PageStateService).replace(CHECKIN_HANDOVER, checkinOf(code));

  // An address that ends in '=' lacks its code: with 'ABC123', `/public/checkin?bc=` becomes
  // `/public/checkin?bc=ABC123`.
  const at = address.endsWith('=') ? address + code : address;
  await go(at);
  const shown = () => document.querySelector(`${page}:not(.ion-page-hidden)`);
  // Looks the page up anew at each call. Between two pages there may be none, and the empty
  // paragraph then gives no words instead of an error.
  const says = () => wordsOf(shown() ?? document.createElement('p'));
  // The payment must wait for this. Paid earlier, the booking might never have been shown as
  // unpaid, and the test would prove nothing.
  await vi.waitFor(() => expect(says()).toContain(asks));
  airline().world.reservations.pay(code, 'Cash');
  return { at, says, shown };
}

describe.each(pages)('$page', (row) => {
  const [asks, thanks] = row.texts;

  it.each(Object.keys(ways))('after %s', async (way) => {
    const { at, says } = await openHeld(row);
    await ways[way]!(at);
    await vi.waitFor(() => {
      expect(url()).toBe(at);
      expect(says()).toContain(thanks);
      // Not enough by itself, as a page that is still empty would pass. The text expected above
      // shows that the booking is there.
      expect(says()).not.toContain(asks);
    });
  });
});

it('The itinerary after a look at its price', async () => {
  const row = pages.find(({ page }) => page === 'app-public-itinerary')!;
  const { at, says, shown } = await openHeld(row);
  shown()!.querySelector<HTMLElement>('app-way-on[icon=receipt-outline] button')!.click();
  await vi.waitUntil(() => url().startsWith('/itinerary/payment-detail'));
  history.back();
  await vi.waitFor(() => {
    expect(url()).toBe(at);
    expect(says()).toContain(row.texts[1]);
  });
});
