import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The sports community. */
export const sportRoutes: FeatureRoutes = {
  outside: stillToCome({
    valesport: '',
    'valesport/register': '',
    'valesport/payment': '',
    'valesport/payment/payment-summary': '',
    'valesport/feed': '',
    'valesport/account': '',
  }),
};
