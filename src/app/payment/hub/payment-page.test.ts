/*
 * Checks where a traveller ends up when the payment page is reloaded or offers no channel. The
 * reload cases empty the page state and call the route's guard directly, so that only what
 * survives outside that state can name a booking. The last table renders the page itself and
 * presses the button that leads on.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { firstValueFrom, throwError } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { PageStateService } from '../../core/page-state/page-state.service';
import { SampleTrip } from '../../travel/sample-trip';
import { hostFrom, PAYMENT_HOST } from '../purchase/payment-host';
import { Settlement } from '../purchase/settlement.service';
import { SamplePurchase } from '../sample-purchase';
import { paymentPage } from './payment-page';
import { PaymentPageComponent } from './payment-page.component';

useAirline();

/** Resolves to the address to which a reload of the page leads, if it doesn't stay. */
async function reload(): Promise<string | undefined> {
  TestBed.inject(PageStateService).forget();
  const [guard] = paymentPage(hostFrom('/search')).canActivate as CanActivateFn[];
  // The guard calls inject() before its first await, so it has to start inside an injection
  // context.
  const answer = await TestBed.runInInjectionContext(async () =>
    guard!({ queryParams: {} } as never, {} as never),
  );
  // Undefined stands for any answer that is no redirect, such as the guard's true.
  return answer instanceof RedirectCommand ? answer.redirectTo.toString() : undefined;
}

it('a reload while the airline makes the booking leads to the booking, and not to a second one', async () => {
  await signIn('guest');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  expect(await reload()).toBe('/search');

  // Never settles, since the page that would get the code is gone.
  const answer = new Promise<never>(() => {});
  // Not awaited, since the hold can't finish: the reload below has to happen while it is pending.
  void TestBed.inject(Settlement).hold(purchase, () => answer, vi.fn());
  const code = await TestBed.inject(SampleTrip).hold();
  expect(await reload()).toBe(`/public-itinerary?pnr=${code}`);
});

it('a reload after a refused payment asks once, and drops no flights', async () => {
  await signIn('guest');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  const refused = throwError(() => new HttpErrorResponse({ status: 400 }));
  const held = TestBed.inject(Settlement).hold(purchase, () => firstValueFrom(refused), vi.fn());
  await expect(held).rejects.toMatchObject({ status: 400 });

  // Watched only from here, after the hold has failed, so that the list shows what the guard
  // itself asks. Without a code from that answer, it falls back to the host's start.
  const sent = watchRequests();
  expect(await reload()).toBe('/search');
  expect(sent().map(({ call }) => call)).toEqual(['GetBookingFromStateAll']);
});

/**
 * Expected to count as a flight that takes no money, which gives the obstacle 'promotion' and so
 * shows app-no-channel.
 */
const promotion = { keySelected: [{ isRozuzPromo: true }] as never };

// The first row goes to the purchase's own flights page, the second has none and falls back to the
// host's start. In the third, the itinerary's address is percent-encoded, as it is a query value
// of the login address.
it.each([
  ['another flight', { ...promotion, flightsPage: '/festival' }, '/festival'],
  ['another flight', promotion, '/search'],
  [
    'a sign-in that leads to the booking',
    { allowSeePrice: false, recordLocator: 'ABC123' },
    '/public/login?redirect=%2Fpublic-itinerary%3Fpnr%3DABC123',
  ],
])('offers %s after %j at %s', async (_, keys, address) => {
  // The route would provide the host, but the component is created without one. This must come
  // before the first inject, after which the test module can't be configured.
  TestBed.configureTestingModule({ providers: [{ provide: PAYMENT_HOST, useValue: hostFrom('/search') }] });
  await signIn('guest');
  await TestBed.inject(SamplePurchase).flight(keys, { flights: ['Direct'] });
  const fixture = TestBed.createComponent(PaymentPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  page.querySelector<HTMLElement>('app-no-channel ion-button')!.click();
  // The page doesn't wait for its navigation, so the address is polled.
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
});
