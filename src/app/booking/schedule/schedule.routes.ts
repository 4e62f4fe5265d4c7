import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { needsHandover } from '../../core/page-state/needs-handover';
import { withTexts } from '../../core/texts/with-texts';
import { guestRoad, memberRoad, provideRoad } from '../road';
import { DESTINATIONS_HANDOVER, SEARCH_IN_PROGRESS } from '../../travel/search/search-handover';

const loadComponent = withTexts(() => import('./schedule.component').then((page) => page.ScheduleComponent));

/** The flights that a search finds, for members and guests. */
export const scheduleRoutes: FeatureRoutes = {
  members: [
    { path: 'book/schedule', providers: [provideRoad(memberRoad)], loadComponent },
    {
      path: 'book/schedule-duo',
      providers: [provideRoad(memberRoad)],
      canActivate: [needsHandover(DESTINATIONS_HANDOVER, memberRoad.pages.search)],
      loadComponent: withTexts(() =>
        import('./duo/schedule-duo.component').then((page) => page.ScheduleDuoComponent),
      ),
    },
  ],
  outside: [
    {
      path: 'public/schedulecustomer',
      title: 'Schedule',
      providers: [provideRoad(guestRoad)],
      canActivate: [needsHandover(SEARCH_IN_PROGRESS, guestRoad.pages.search)],
      loadComponent,
    },
  ],
};
