/*
 * Checks where the guard of the extras leads as the page state fills up, using the real guards
 * with blank pages behind them. The four steps build on each other in one session, so their order
 * matters.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { startSession } from '../../../testing/visitor';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { SamplePurchase } from '../../payment/sample-purchase';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { festivalRoutes } from './festival.routes';

@Component({ template: '' })
class AnyPage {}

useAirline();

it('leads from the extras to what is left to pay, or to the search, or to the claim', async () => {
  // Keeps the path and the guard of each route but drops its lazy page and providers, which the
  // test doesn't need.
  const guarded = festivalRoutes.map(({ path, canActivate }) => ({ path, canActivate, component: AnyPage }));
  const others = { path: '**', component: AnyPage };
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([...guarded, others])] });
  await startSession('guest');
  const router = TestBed.inject(Router);
  const open = async () => {
    // The router ignores a navigation to the address it is already at, so going elsewhere first
    // makes the guard run again.
    await router.navigateByUrl('/');
    await router.navigateByUrl('/benefit/mmb-bvn');
    return router.url;
  };

  // Takes two redirects: the extras lead to the search, whose own guard finds no handover and
  // leads on to the claim.
  expect(await open()).toBe('/promobnv');
  TestBed.inject(PageStateService).storage = { data: {} };
  expect(await open()).toBe('/benefit/promo-freeOne');
  await TestBed.inject(SamplePurchase).flight();
  expect(await open()).toBe('/benefit/mmb-bvn');
  // Without requestBooking there is no search to read any more, but still a purchase, so the
  // payment takes over.
  TestBed.inject(PageStateService).merge(PAYMENT_HANDOVER, { requestBooking: undefined });
  expect(await open()).toBe('/benefit/payment-bvn');
});
