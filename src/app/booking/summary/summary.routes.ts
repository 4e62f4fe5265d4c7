import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { needsHandover } from '../../core/page-state/needs-handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { withTexts } from '../../core/texts/with-texts';
import { itineraryOr } from '../../travel/bookings/itinerary-or';
import { fromExtras, TRIP_SUMMARY } from '../../travel/flights/trip-summary-handover';
import { type BookingRoad, guestRoad, memberRoad } from '../road';

const page = {
  title: 'Trip Summary',
  loadComponent: withTexts(() =>
    import('./trip/trip-summary.component').then((page) => page.TripSummaryComponent),
  ),
};

/** Requires the sold flights, or an earlier booking that is opened from its hub. */
function needsFlights({ pages }: BookingRoad): CanActivateFn {
  const needsSelection = needsHandover(TRIP_SUMMARY, itineraryOr(pages.search));
  return (route, state) => {
    const isBooked = route.paramMap.has(fromExtras) && inject(PageStateService).peek(TRIP_SUMMARY).bookedTrip;
    return !!isBooked || needsSelection(route, state);
  };
}

/** The sold flights, before the passengers are named. Hubs and reschedules lead members to the public one. */
export const routes: FeatureRoutes = {
  members: [
    {
      ...page,
      path: 'book/trip-summary',
      canActivate: [needsFlights(memberRoad)],
    },
  ],
  outside: [
    {
      ...page,
      path: 'public/trip-summary',
      canActivate: [needsFlights(guestRoad)],
    },
  ],
};
