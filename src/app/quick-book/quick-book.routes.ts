import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';
import { checkoutRoutes } from './checkout/checkout.routes';

/** Booking the best price in few steps. */
export const quickBookRoutes: FeatureRoutes = {
  members: stillToCome({ homequickbook: 'Home' }),
  public: stillToCome({ homequickbook: 'Home' }),
  outside: checkoutRoutes,
};
