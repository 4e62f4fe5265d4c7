import type { Route } from '@angular/router';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { needsHandover } from '../../core/page-state/needs-handover';
import { staysWhile } from '../../core/routing/stays-while';
import { withTexts } from '../../core/texts/with-texts';
import { itineraryOr } from '../../travel/bookings/itinerary-or';
import { DESTINATIONS_HANDOVER, SEARCH_IN_PROGRESS } from '../../travel/search/search-handover';
import { type BookingRoad, guestRoad, memberRoad, provideRoad } from '../road';
import type { ScheduleComponent } from './schedule.component';

/** A change of flights names its booking in the address: a reload leads back to that, and not to a new search. */
const schedulePage = (road: BookingRoad): Route => ({
  providers: [provideRoad(road)],
  canActivate: [needsHandover(SEARCH_IN_PROGRESS, itineraryOr(road.pages.search))],
  canDeactivate: [staysWhile(({ store }: ScheduleComponent) => store.isChangingBooking())],
  loadComponent: withTexts(() => import('./schedule.component').then((page) => page.ScheduleComponent)),
});

/** The flights that a search finds, for members and guests. */
export const routes: FeatureRoutes = {
  members: [
    { path: 'book/schedule', ...schedulePage(memberRoad) },
    {
      path: 'book/schedule-duo',
      providers: [provideRoad(memberRoad)],
      canActivate: [needsHandover(DESTINATIONS_HANDOVER, memberRoad.pages.search)],
      loadComponent: withTexts(() =>
        import('./duo/schedule-duo.component').then((page) => page.ScheduleDuoComponent),
      ),
    },
  ],
  outside: [{ path: 'public/schedulecustomer', title: 'Schedule', ...schedulePage(guestRoad) }],
};
