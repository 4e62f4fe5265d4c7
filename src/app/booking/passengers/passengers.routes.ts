import { RoutePaths } from '../../core/constants/route-paths';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { stillToCome } from '../../shared/not-built-yet/still-to-come';

/** Who travels, and whom the airline may contact. */
export const passengersRoutes: FeatureRoutes = {
  members: stillToCome({ 'book/contact': '' }),
  outside: stillToCome(
    { 'public/contactcustomer': 'Contact' },
    needsHandover(ANY_HANDOVER, RoutePaths.HOME_PUBLIC_PATH),
  ),
};
