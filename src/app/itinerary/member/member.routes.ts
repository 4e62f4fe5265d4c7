/*
 * Maps the addresses of the member's flight and activity pages to components that are imported
 * when their route is opened. Each import is wrapped in `withTexts`, and the titles are text keys
 * rather than finished titles. The list, activity and history pages can be opened directly. The
 * flights, passengers and rating pages below the history carry a `needsHandover` guard, because
 * they depend on data that an earlier page leaves in the page state. A new page that reads a
 * handover needs the same guard, with the handover that it reads.
 */
import { RoutePaths } from '../../core/constants/route-paths';
import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { withTexts } from '../../core/texts/with-texts';
import { RATING_HANDOVER } from '../rating/trip-rating';
import { HISTORY_FLIGHTS_HANDOVER, HISTORY_PASSENGERS_HANDOVER } from './history/history-details';

/**
 * Shared by the three guards as their second argument, next to the handover that each one
 * requires.
 */
const home = RoutePaths.HOME_MEMBER_PATH;

/** A member's own lists of trips, inside the members' shell. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'flight',
      title: 'page.flight.upcoming.label.title',
      loadComponent: withTexts(async () => (await import('./upcoming/flight.component')).FlightComponent),
    },
    {
      path: 'activity',
      title: 'page.activity.label.title',
      loadComponent: withTexts(async () => (await import('./activity/activity.component')).ActivityComponent),
    },
    {
      path: 'activity/history',
      title: 'page.activity.history.label.title',
      loadComponent: withTexts(
        async () => (await import('./history/flight-history.component')).FlightHistoryComponent,
      ),
    },
    {
      path: 'activity/history/flights',
      title: 'page.activity.history.label.detail.title.conn',
      canActivate: [needsHandover(HISTORY_FLIGHTS_HANDOVER, home)],
      loadComponent: withTexts(async () => (await import('./history/flights.component')).FlightsComponent),
    },
    {
      path: 'activity/history/passengers',
      title: 'page.activity.history.label.detail.title.pass',
      canActivate: [needsHandover(HISTORY_PASSENGERS_HANDOVER, home)],
      loadComponent: withTexts(
        async () => (await import('./history/passengers.component')).PassengersComponent,
      ),
    },
    {
      path: 'activity/history/ratingMember',
      title: 'page.activity.history.label.detail.title.pass',
      canActivate: [needsHandover(RATING_HANDOVER, home)],
      loadComponent: withTexts(
        async () => (await import('../rating/rating-flight-page.component')).RatingFlightPageComponent,
      ),
    },
  ],
};
