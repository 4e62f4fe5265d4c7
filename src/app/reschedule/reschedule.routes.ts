import type { FeatureRoutes } from '../core/routing/feature-routes';
import { crestlinePage } from '../itinerary/sheets/crestline-page';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Moving a booking to other flights, or to the premium cabin. */
export const rescheduleRoutes: FeatureRoutes = {
  outside: [
    ...stillToCome({ reschedule: 'Reschedule', 'public-itinerary/upgradeCrestline': 'Crestline' }),
    { path: 'public-itinerary/crestline', title: 'Crestline', ...crestlinePage('public-itin') },
    {
      path: 'itinerary/upgrade-crestline-member',
      title: 'Payment Record',
      ...crestlinePage('members-activity'),
    },
  ],
};
