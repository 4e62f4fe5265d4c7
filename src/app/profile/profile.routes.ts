import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The member's own data and picture. */
export const profileRoutes: FeatureRoutes = {
  members: stillToCome({ 'account/profile': '' }),
};
