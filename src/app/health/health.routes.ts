import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationItinGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Health tests before a flight. */
export const healthRoutes: FeatureRoutes = {
  outside: [
    ...stillToCome(
      { 'public/rapidtest': 'RapidTest', 'public/rapidtest/manage': 'Rapid Test' },
      AuthenticationItinGuard,
    ),
    ...stillToCome({ 'public/rapidtest/payment': 'Rapid Test' }),
  ],
};
