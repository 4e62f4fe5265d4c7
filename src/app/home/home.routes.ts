import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The home pages, and what hangs off them. */
export const homeRoutes: FeatureRoutes = {
  members: stillToCome({ home: 'Home' }),
  public: stillToCome({ homecustomer: 'Home' }),
  outside: stillToCome({ 'public/dine-shop': 'Dine And Shop', 'my-scan': 'MyScan' }),
};
