import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { stillToCome } from '../shared/not-built-yet/still-to-come';
import { detailPages } from './details/details.routes';
import { memberTripRoutes } from './member/member.routes';

/** The lists of trips, and each booking with its details. */
export const itineraryRoutes: FeatureRoutes = {
  members: memberTripRoutes,
  public: [
    ...stillToCome({ mybookingcustomertab: 'Book' }),
    ...stillToCome({ 'mybookingcustomertab/past': 'Book' }).map((page) => ({
      ...page,
      data: { sub: 'PAST' },
    })),
  ],
  outside: [
    ...detailPages,
    ...stillToCome({ 'public/mybookingcustomer': 'Book' }, AuthenticationB2cGuard),
    {
      path: 'public-itinerary',
      title: 'Public Itinerary',
      canActivate: [AuthenticationItinGuard],
      loadComponent: withTexts(() =>
        import('./page/public-itinerary.component').then((page) => page.PublicItineraryComponent),
      ),
    },
    {
      path: 'itinerary-retail',
      pathMatch: 'full',
      redirectTo: ({ queryParamMap }) =>
        inject(Router).createUrlTree(['/public-itinerary'], {
          queryParams: { pnr: queryParamMap.get('pnr') },
        }),
    },
    ...stillToCome({ 'public/payment': 'Book' }, AuthenticationItinGuard),
    ...stillToCome({
      'public-itinerary/payment': 'Payment',
      'flight/itinerary': 'Itinerary',
    }),
  ],
};
