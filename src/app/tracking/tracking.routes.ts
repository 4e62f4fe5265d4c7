import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { TRACKING_HANDOVER } from './flights/tracked-booking';

/** Where a flight is, and where its bags are. */
export const routes: FeatureRoutes = {
  outside: [
    { path: 'tracking', pathMatch: 'full', redirectTo: '/tracking/main' },
    {
      path: 'tracking/main',
      title: 'Tracking',
      canActivate: [AuthenticationB2cGuard],
      // Often a visitor's first page. So it loads the remaining texts only if there is no booking to show.
      loadComponent: () => import('./flights/tracking.component').then((page) => page.TrackingComponent),
    },
    {
      path: 'tracking/activity',
      title: 'Activity Tracking',
      canActivate: [AuthenticationB2cGuard, needsHandover(TRACKING_HANDOVER, '/')],
      loadComponent: withTexts(() =>
        import('./detail/detail-tracking.component').then((page) => page.DetailTrackingComponent),
      ),
    },
    {
      path: 'public-itinerary/trackingbag',
      title: 'Tracking Baggage',
      loadComponent: withTexts(() =>
        import('./bags/tracking-baggage.component').then((page) => page.TrackingBaggageComponent),
      ),
    },
  ],
};
