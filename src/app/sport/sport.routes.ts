import { RoutePaths } from '../core/constants/route-paths';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { JOIN_HANDOVER } from './handovers';

/** The sports community. */
export const sportRoutes: FeatureRoutes = {
  outside: [
    {
      path: RoutePaths.VALESPORT_PATH,
      loadComponent: withTexts(() =>
        import('./home/valesport.component').then((page) => page.ValeSportComponent),
      ),
    },
    {
      path: RoutePaths.VALESPORT_REGISTER_PATH,
      canActivate: [needsHandover(JOIN_HANDOVER, RoutePaths.VALESPORT_PATH)],
      loadComponent: withTexts(() =>
        import('./join/valesport-register.component').then((page) => page.ValeSportRegisterComponent),
      ),
    },
    {
      path: RoutePaths.VALESPORT_PAYMENT_PATH,
      loadComponent: withTexts(() =>
        import('./payment/valesport-payment.component').then((page) => page.ValeSportPaymentComponent),
      ),
    },
    {
      path: RoutePaths.VALESPORT_PAYMENT_SUMMARY_PATH,
      loadComponent: withTexts(() =>
        import('./payment/valesport-payment-summary.component').then(
          (page) => page.ValeSportPaymentSummaryComponent,
        ),
      ),
    },
    {
      path: RoutePaths.VALESPORT_FEED_PATH,
      loadComponent: withTexts(() =>
        import('./pages/valesport-feed.component').then((page) => page.ValeSportFeedComponent),
      ),
    },
    {
      path: RoutePaths.VALESPORT_ACCOUNT_PATH,
      loadComponent: withTexts(() =>
        import('./pages/valesport-account.component').then((page) => page.ValeSportAccountComponent),
      ),
    },
  ],
};
