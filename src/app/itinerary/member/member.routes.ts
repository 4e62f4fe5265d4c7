import type { Routes } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import { needsHandover } from '../../core/page-state/needs-handover';
import { withTexts } from '../../core/texts/with-texts';
import { stillToCome } from '../../shared/not-built-yet/still-to-come';
import { RATING_HANDOVER } from '../rating/trip-rating';

const home = RoutePaths.HOME_MEMBER_PATH;

/** A member's own lists of trips, inside the members' shell. */
export const memberTripRoutes: Routes = [
  ...stillToCome({
    activity: 'page.activity.label.title',
    'activity/history': 'page.activity.history.label.title',
    'activity/history/passengers': 'page.activity.history.label.detail.title.pass',
    'activity/history/flights': 'page.activity.history.label.detail.title.conn',
    flight: 'page.flight.upcoming.label.title',
  }),
  {
    path: 'activity/history/ratingMember',
    title: 'page.activity.history.label.detail.title.pass',
    canActivate: [needsHandover(RATING_HANDOVER, home)],
    loadComponent: withTexts(() =>
      import('../rating/rating-flight-page.component').then((m) => m.RatingFlightPageComponent),
    ),
  },
];
