import { inject, InjectionToken } from '@angular/core';
import { type Params, RedirectCommand, type Route, Router } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { withTexts } from '../../core/texts/with-texts';
import { PAYMENT_HANDOVER, type PaymentHandover } from '../../travel/payment/payment-handover';
import { heldBooking } from '../purchase/held-booking';
import type { PaymentPageComponent } from './payment-page.component';
import { readPurchase } from './purchase';

/** What one payment page has of its own. */
export interface PaymentHost {
  readonly hub?: 'retail';
  /** Where "back" leads. */
  back(purchase: Partial<PaymentHandover>): { path: string; queryParams?: Params };
  /** Where a traveller lands who has nothing to pay, as after a reload. */
  readonly start: string;
}

export const PAYMENT_HOST = new InjectionToken<PaymentHost>('payment host');

/** For the pages that lead back to where their road begins. */
export function hostFrom(start: string): PaymentHost {
  return { start, back: () => ({ path: start }) };
}

export const retailHost: PaymentHost = {
  hub: 'retail',
  start: RoutePaths.PAYMENT_PUBLIC_PATH,
  back: ({ recordLocator, lastName, promo }) =>
    recordLocator
      ? { path: '/itinerary-retail', queryParams: { pnr: recordLocator, lastname: lastName, promo } }
      : { path: RoutePaths.PAYMENT_PUBLIC_PATH, queryParams: { promo } },
};

/**
 * The payment page, for any feature's routes. Whoever opens it leaves the purchase in the page state first:
 *
 *     { path: 'quickbook/payment', title: 'Payment', ...paymentPage(hostFrom('/members/book')) }
 */
export function paymentPage(host: PaymentHost): Route {
  return {
    providers: [{ provide: PAYMENT_HOST, useValue: host }],
    canActivate: [
      ({ queryParams }) => {
        const pageState = inject(PageStateService);
        const purchase = readPurchase(pageState);
        if (host.hub === 'retail' ? purchase?.kind === 'flight' : purchase) return true;
        // What has been booked here is paid from its itinerary: who doesn't see it books again.
        const pnr = pageState.peek(PAYMENT_HANDOVER).recordLocator || heldBooking.get();
        // The store that a retail address names is all that a reload leaves of any other purchase.
        const [path, query] = pnr
          ? ['/public-itinerary', { pnr }]
          : [host.start, { promo: host.hub && (queryParams['promo'] as string | undefined) }];
        const otherwise = inject(Router).createUrlTree([path], { queryParams: query });
        return new RedirectCommand(otherwise, { replaceUrl: true });
      },
    ],
    canDeactivate: [(page: PaymentPageComponent | null) => page?.wayOut.leave() ?? true],
    loadComponent: withTexts(() =>
      import('./payment-page.component').then((page) => page.PaymentPageComponent),
    ),
  };
}
