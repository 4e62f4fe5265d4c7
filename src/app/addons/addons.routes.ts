import { RoutePaths } from '../core/constants/route-paths';
import { ANY_HANDOVER } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The hubs and flows in which extras are added to a booking. */
export const addonsRoutes: FeatureRoutes = {
  members: stillToCome({
    'book/mmb': '',
    'flight/manage': 'page.flight.upcoming.action.manage',
    'flight/manage/baggage': '',
    'flight/manage/baglist': '',
    'flight/manage/insurance': '',
    'flight/manage/seat': '',
    'flight/manage/seatpassenger': '',
    'flight/manage/seatdesignator': '',
    'flight/manage/meals': '',
    'flight/manage/mealspassenger': '',
    'flight/manage/meallist': '',
    'flight/manage/checkpayment': '',
  }),
  outside: [
    ...stillToCome(
      { 'public/mmbcustomer': 'Manage My Booking' },
      needsHandover(ANY_HANDOVER, RoutePaths.HOME_PUBLIC_PATH),
    ),
    ...stillToCome({ 'public/mmbretail': 'Manage My Booking' }),
  ],
};
