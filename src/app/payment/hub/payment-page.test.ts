import { TestBed } from '@angular/core/testing';
import { type CanActivateFn, RedirectCommand } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { grantCredit, signIn } from '../../../testing/payment-step';
import { PageStateService } from '../../core/page-state/page-state.service';
import { SampleTrip } from '../../travel/sample-trip';
import { Settlement } from '../purchase/settlement.service';
import { SamplePurchase } from '../sample-purchase';
import { hostFrom } from './payment-host';
import { paymentPage } from './payment-page';

const airline = useAirline();

/** Where the page leads that is loaded anew. */
async function reload(): Promise<string | undefined> {
  TestBed.inject(PageStateService).forget();
  const [guard] = paymentPage(hostFrom('/search')).canActivate as CanActivateFn[];
  const answer = await TestBed.runInInjectionContext(async () =>
    guard!({ queryParams: {} } as never, {} as never),
  );
  return answer instanceof RedirectCommand ? answer.redirectTo.toString() : undefined;
}

it('a reload while the airline makes the booking leads to the booking, and not to a second one', async () => {
  await signIn('guest');
  await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  expect(await reload()).toBe('/search');

  // The page that would hear of the code is gone.
  const answer = new Promise<never>(() => {});
  void TestBed.inject(Settlement).hold(() => answer, vi.fn());
  const code = await TestBed.inject(SampleTrip).hold();
  expect(await reload()).toBe(`/public-itinerary?pnr=${code}`);
});

it('a reload before that gives back what was spent', async () => {
  await signIn('member');
  const { world } = airline();
  grantCredit(world, 200_000);
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  await TestBed.inject(Settlement).payWithCreditFile(purchase);
  const account = () => world.credit.left(world.identity.accounts.find(world.config.loginTestUser));
  expect(account()).toBe(0);

  vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 500 });
  expect(await reload()).toBe('/search');
  vi.useRealTimers();
  expect(account()).toBe(200_000);
});
