import { RoutePaths } from '../core/constants/route-paths';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationItinGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { paymentPage } from '../payment/hub/payment-page';
import { RAPID_TEST_LOOKUP, rapidTestStart } from './rapid-lookup';

/** Rapid tests for a booking that exists. */
export const routes: FeatureRoutes = {
  outside: [
    {
      path: 'public/rapidtest',
      title: 'RapidTest',
      canActivate: [AuthenticationItinGuard],
      loadComponent: withTexts(() =>
        import('./rapid-test.component').then((page) => page.RapidTestComponent),
      ),
    },
    {
      path: 'public/rapidtest/manage',
      title: 'Rapid Test',
      canActivate: [AuthenticationItinGuard, needsHandover(RAPID_TEST_LOOKUP, rapidTestStart)],
      loadComponent: withTexts(() =>
        import('./manage-rapid.component').then((page) => page.ManageRapidComponent),
      ),
    },
    {
      path: 'public/rapidtest/payment',
      title: 'Rapid Test',
      ...paymentPage({ start: rapidTestStart, back: () => ({ path: RoutePaths.HOME_MEMBER_PATH }) }),
    },
  ],
};
