/*
 * Takes a payer through insuring a shipment in four steps: look-up, choice of an insurance,
 * payment, and the return from the gateway. The two middle pages are guarded by the hand-over that
 * the step before them leaves in the page state, so a page must store it before it navigates on.
 * The last page is guarded by the address instead.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { CARGO_RESULT, SAVED_INSURANCE } from './handovers';

/**
 * Absolute, because it serves both as the redirect of the bare "cargo" path and as the target the
 * guards are given. In needsPayment it becomes a UrlTree, which makes the router redirect instead
 * of merely refusing; an empty id counts as a missing one.
 */
const start = '/cargo/insurance-cargo';

/** Only for payers who return from the gateway, with the payment's id in the address. */
const needsPayment: CanActivateFn = ({ queryParams }) =>
  !!queryParams['id'] || inject(Router).parseUrl(start);

/** Insuring cargo. */
export const routes: FeatureRoutes = {
  outside: [
    { path: 'cargo', pathMatch: 'full', redirectTo: start },
    {
      path: 'cargo/insurance-cargo',
      title: 'Cargo Insurance',
      loadComponent: withTexts(() =>
        import('./lookup/insurance-cargo.component').then((page) => page.InsuranceCargoComponent),
      ),
    },
    {
      path: 'cargo/insurance-cargo/detail',
      title: 'Cargo Insurance',
      canActivate: [needsHandover(CARGO_RESULT, start)],
      loadComponent: withTexts(() =>
        import('./insurance/insurance-choice.component').then((page) => page.InsuranceChoiceComponent),
      ),
    },
    {
      path: 'cargo/payment',
      title: 'Cargo Payment',
      canActivate: [needsHandover(SAVED_INSURANCE, start)],
      loadComponent: withTexts(() =>
        import('./payment/payment-cargo-main.component').then((page) => page.PaymentCargoMainComponent),
      ),
    },
    {
      path: 'cargo/payment/complete',
      title: 'Cargo Payment',
      canActivate: [needsPayment],
      loadComponent: withTexts(() =>
        import('./payment/payment-cargo-complete.component').then(
          (page) => page.PaymentCargoCompleteComponent,
        ),
      ),
    },
  ],
};
