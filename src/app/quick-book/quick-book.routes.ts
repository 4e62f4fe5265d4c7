import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationItinGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Booking the best price in few steps. */
export const quickBookRoutes: FeatureRoutes = {
  members: stillToCome({ homequickbook: 'Home' }),
  public: stillToCome({ homequickbook: 'Home' }),
  outside: stillToCome(
    { 'quicbook/bestprice': 'Book', 'quickbook/payment': 'Payment' },
    AuthenticationItinGuard,
  ),
};
