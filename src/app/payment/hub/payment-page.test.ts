import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type CanActivateFn, RedirectCommand } from '@angular/router';
import { firstValueFrom, throwError } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { grantCredit, signIn } from '../../../testing/payment-step';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import { SampleTrip } from '../../travel/sample-trip';
import { Settlement } from '../purchase/settlement.service';
import { SamplePurchase } from '../sample-purchase';
import { hostFrom } from './payment-host';
import { paymentPage } from './payment-page';

const airline = useAirline();

/** Where the page leads that is loaded anew. */
function reload(): Promise<string | undefined> {
  TestBed.inject(PageStateService).forget();
  return open();
}

async function open(): Promise<string | undefined> {
  const [guard] = paymentPage(hostFrom('/search')).canActivate as CanActivateFn[];
  const answer = await TestBed.runInInjectionContext(async () =>
    guard!({ queryParams: {} } as never, {} as never),
  );
  return answer instanceof RedirectCommand ? answer.redirectTo.toString() : undefined;
}

async function holdInVain(purchase: PaymentHandover): Promise<void> {
  const refused = throwError(() => new HttpErrorResponse({ status: 400 }));
  const held = TestBed.inject(Settlement).hold(purchase, () => firstValueFrom(refused), vi.fn());
  await expect(held).rejects.toMatchObject({ status: 400 });
}

it('a reload while the airline makes the booking leads to the booking, and not to a second one', async () => {
  await signIn('guest');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  expect(await reload()).toBe('/search');

  // The page that would hear of the code is gone.
  const answer = new Promise<never>(() => {});
  void TestBed.inject(Settlement).hold(purchase, () => answer, vi.fn());
  const code = await TestBed.inject(SampleTrip).hold();
  expect(await reload()).toBe(`/public-itinerary?pnr=${code}`);
});

it('an airline that fails for a moment hides no booking', async () => {
  await signIn('guest');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  void TestBed.inject(Settlement).hold(purchase, () => new Promise<never>(() => {}), vi.fn());
  const code = await TestBed.inject(SampleTrip).hold();
  airline().faults.add({ path: 'GetBookingFromStateAll', status: 503, times: 3 });
  expect(await reload()).toBe(`/public-itinerary?pnr=${code}`);
});

it('who goes forward from the extras after a refused payment keeps the flights', async () => {
  await signIn('guest');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  const { requestBooking, dataSsr } = purchase;
  await holdInVain(purchase);
  TestBed.inject(PageStateService).replace(ANY_HANDOVER, { requestBooking });
  expect(await open()).toBe('/search');
  expect(airline().world.reservations.current(dataSsr.Signature)).toBeDefined();
});

it('a reload after a refused payment gives back at once what was spent', async () => {
  await signIn('member');
  const { world } = airline();
  grantCredit(world, 200_000);
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  await TestBed.inject(Settlement).payWithCreditFile(purchase);
  const account = () => world.credit.left(world.identity.accounts.find(world.config.loginTestUser));
  expect(account()).toBe(0);
  await holdInVain(purchase);

  const sent = watchRequests();
  expect(await reload()).toBe('/search');
  expect(sent().map(({ call }) => call)).toEqual(['GetBookingFromStateAll', 'ClearBookingSession']);
  expect(account()).toBe(200_000);
});
