import { RoutePaths } from '../../core/constants/route-paths';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { stillToCome } from '../../shared/not-built-yet/still-to-come';

/** The chosen flights and their price, before the passengers are named. */
export const summaryRoutes: FeatureRoutes = {
  members: stillToCome({ 'book/trip-summary': 'Trip Summary' }),
  outside: stillToCome(
    { 'public/trip-summary': 'Trip Summary' },
    needsHandover(ANY_HANDOVER, RoutePaths.HOME_PUBLIC_PATH),
  ),
};
