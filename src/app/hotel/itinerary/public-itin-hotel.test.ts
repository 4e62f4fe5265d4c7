/*
 * Tests the itinerary page on an order that a guest has checked out but not paid. `checkOut` makes
 * the order and then empties the page state, and `open` shows the page for a code. What the page
 * can know differs by test: the booking stored in the tab, the airline's answer, or just one of
 * them. The checks are about whether it offers the payment, and for which order.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { hour } from '../../../../backend/frame/clock';
import { useAirline, watchRequests } from '../../../testing/airline';
import { address, pageState } from '../../../testing/itinerary-page';
import { lookAgain } from '../../../testing/look-again';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { CurrencyService } from '../../core/money/currency.service';
import { PayChain } from '../../payment/steps/engine/pay-chain.service';
import { SamplePurchase } from '../../payment/sample-purchase';
import { HOTEL_PAYMENT } from '../../travel/payment/hotel-payment';
import { PublicItinHotelComponent } from './public-itin-hotel.component';

const airline = useAirline();
/**
 * Stands for the address of the page. `open` puts the code in before the page is made, which then
 * reads it on subscribing.
 */
const query = new BehaviorSubject(convertToParamMap({}));

/** Checks out as a guest who then leaves the gateway's page, so that nobody knows whether they have paid. */
async function checkOut(): Promise<string> {
  // Has to come before the first `inject`, since a provider can't be overridden once the test
  // module is in use.
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: query } });
  await signIn('guest');
  await TestBed.inject(SamplePurchase).hotel();
  const code = await TestBed.inject(PayChain).checkoutHotel(pageState().read(HOTEL_PAYMENT)!);
  // Whatever payment is found in the page state later must then have been put there by the
  // itinerary page.
  pageState().forget();
  return code;
}

async function open(pnr: string) {
  // In lower case, so each test also shows that the page finds the order however the code is
  // written.
  query.next(convertToParamMap({ pnr: pnr.toLowerCase() }));
  const page = await show(PublicItinHotelComponent);
  await vi.waitUntil(() => !page.all('app-skeleton').length);
  await page.settle();
  return page;
}

it.each([
  { where: 'in the tab that booked it' },
  { where: 'elsewhere', forget: () => sessionStorage.clear() },
  {
    where: 'while the airline tells nothing',
    // The order can't be read then, so the booking stored in this tab has to be enough.
    forget: () => airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 503 }),
  },
])('an unpaid order is paid $where', async ({ forget }) => {
  const code = await checkOut();
  forget?.();
  const { all } = await open(code);
  // Found by its text, because the button is in the status card if the order is known, and in the
  // footer if only the booking is.
  all('ion-button')
    .find(({ textContent }) => textContent.includes('Pay Now'))!
    .click();
  await vi.waitFor(() => expect(address()).toBe('/hotel/booking-hotel/payment'));
  // The payment has the same shape whether it comes from the tab or is made from the airline's
  // order.
  expect(pageState().read(HOTEL_PAYMENT)).toMatchObject({
    recordLocator: code,
    RoomChoosen: { rateInfo: { currency: 'IDR' } },
    DataCommit: { myorder: { total: 1_450_000 } },
  });
});

// An unknown code is an answer, and a retry would not help. A 503 is none, so the page offers to
// try again.
it.each([
  { when: 'unknown', says: 'This link names no booking' },
  { when: 'not to be asked about', status: 503, says: 'Try again' },
])('tells a code that is $when from a lost connection', async ({ status, says }) => {
  await checkOut();
  if (status) airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status });
  expect((await open('NOPE12')).element.textContent).toContain(says);
});

it('names what is due in the hotel’s currency', async () => {
  const code = await checkOut();
  const currency = TestBed.inject(CurrencyService);
  currency.init('IDR', ['IDR', 'USD']);
  currency.currency = 'USD';
  // The other currency must be in effect first. Otherwise the price would be in rupiah anyway, and
  // the test would prove nothing.
  await vi.waitUntil(() => currency.shownCurrency === 'USD');
  expect((await open(code)).read('app-order-status app-price')).toEqual(['IDR1,450,000']);
});

// An order stops asking for money either because it is paid, or because 100 hours have outlasted
// its hold.
it.each([
  ['CONFIRMED', (code: string) => airline().world.reservations.pay(code, 'card')],
  ['HOLD CANCELED', () => airline().world.clock.advance(100 * hour)],
])('an order that is %s asks for no payment', async (status, happen) => {
  const code = await checkOut();
  happen(code);
  const { element } = await open(code);
  expect(element.textContent).toContain(status);
  expect(element.textContent).not.toContain('Pay Now');
});

it('tells the payer who looks at the app again that it is paid, and asks no more', async () => {
  // Only the interval timers are faked; timeouts go on as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const code = await checkOut();
  const { element, settle } = await open(code);
  const asked = watchRequests();
  airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 503, times: 1 });
  lookAgain();
  await settle();
  // The failed request has left the order on the page, with its button.
  expect(element.textContent).toContain('Pay Now');

  airline().world.reservations.pay(code, 'card');
  lookAgain();
  await settle();
  expect(element.textContent).toContain('CONFIRMED');
  lookAgain();
  await settle();
  // The first look failed and the second found the order paid. The third sends nothing, as there
  // is nothing left to learn.
  expect(asked(/GetBookingByRecordLocator/)).toHaveLength(2);
});
