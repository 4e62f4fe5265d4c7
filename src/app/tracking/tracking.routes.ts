import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Where a flight is, and where its bags are. */
export const trackingRoutes: FeatureRoutes = {
  outside: [
    { path: 'tracking', pathMatch: 'full', redirectTo: '/tracking/main' },
    ...stillToCome(
      { 'tracking/main': 'Tracking', 'tracking/activity': 'Activity Tracking' },
      AuthenticationB2cGuard,
    ),
    ...stillToCome({ 'public-itinerary/trackingbag': 'Tracking Baggage' }),
  ],
};
