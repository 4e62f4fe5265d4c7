import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { SportPaths } from '../core/constants/sport-paths';
import { needsHandover, toRoadStart } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { MEMBERSHIP_HANDOVER } from '../travel/payment/membership-handover';
import { FEED_HANDOVER, JOIN_HANDOVER, SPORT_ACCOUNT_HANDOVER } from './handovers';

/** A membership that has its booking isn't ordered again: the community's home shows what is left to pay. */
const homeOnceBooked: CanActivateFn = () =>
  inject(PageStateService).peek(MEMBERSHIP_HANDOVER).recordLocator
    ? toRoadStart(inject(Router).parseUrl(SportPaths.VALESPORT_PATH))
    : true;

/** The sports community. */
export const routes: FeatureRoutes = {
  outside: [
    {
      path: SportPaths.VALESPORT_PATH,
      loadComponent: withTexts(() =>
        import('./home/valesport.component').then((page) => page.ValeSportComponent),
      ),
    },
    {
      path: SportPaths.VALESPORT_REGISTER_PATH,
      canActivate: [needsHandover(JOIN_HANDOVER, SportPaths.VALESPORT_PATH), homeOnceBooked],
      loadComponent: withTexts(() =>
        import('./join/valesport-register.component').then((page) => page.ValeSportRegisterComponent),
      ),
    },
    {
      path: SportPaths.VALESPORT_PAYMENT_PATH,
      loadComponent: withTexts(() =>
        import('./payment/valesport-payment.component').then((page) => page.ValeSportPaymentComponent),
      ),
    },
    {
      path: SportPaths.VALESPORT_PAYMENT_SUMMARY_PATH,
      loadComponent: withTexts(() =>
        import('./payment/valesport-payment-summary.component').then(
          (page) => page.ValeSportPaymentSummaryComponent,
        ),
      ),
    },
    {
      path: SportPaths.VALESPORT_FEED_PATH,
      canActivate: [needsHandover(FEED_HANDOVER, SportPaths.VALESPORT_PATH)],
      loadComponent: withTexts(() =>
        import('./pages/valesport-feed.component').then((page) => page.ValeSportFeedComponent),
      ),
    },
    {
      path: SportPaths.VALESPORT_ACCOUNT_PATH,
      canActivate: [needsHandover(SPORT_ACCOUNT_HANDOVER, SportPaths.VALESPORT_PATH)],
      loadComponent: withTexts(() =>
        import('./pages/valesport-account.component').then((page) => page.ValeSportAccountComponent),
      ),
    },
  ],
};
