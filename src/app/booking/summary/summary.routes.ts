import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { withTexts } from '../../core/texts/with-texts';
import { TRIP_SUMMARY } from '../../travel/flights/trip-summary-handover';
import { guestRoad, memberRoad } from '../road';

const page = {
  title: 'Trip Summary',
  loadComponent: withTexts(() =>
    import('./trip/trip-summary.component').then((page) => page.TripSummaryComponent),
  ),
};

/** The sold flights, before the passengers are named. The hubs and a reschedule open the public address for all. */
export const summaryRoutes: FeatureRoutes = {
  members: [
    {
      ...page,
      path: 'book/trip-summary',
      canActivate: [needsHandover(TRIP_SUMMARY, memberRoad.pages.search)],
    },
  ],
  outside: [
    {
      ...page,
      path: 'public/trip-summary',
      canActivate: [needsHandover(TRIP_SUMMARY, guestRoad.pages.search)],
    },
  ],
};
