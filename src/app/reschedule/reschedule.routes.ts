import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Moving a booking to other flights, or to the premium cabin. */
export const rescheduleRoutes: FeatureRoutes = {
  outside: stillToCome({
    reschedule: 'Reschedule',
    'public-itinerary/crestline': 'Crestline',
    'public-itinerary/upgradeCrestline': 'Crestline',
    'itinerary/upgrade-crestline-member': 'Payment Record',
  }),
};
