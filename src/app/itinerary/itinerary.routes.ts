import { inject } from '@angular/core';
import { type CanDeactivateFn, Router } from '@angular/router';
import { RoutePaths } from '../core/constants/route-paths';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { staysWhile } from '../core/routing/stays-while';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { ownAddress, paymentPage } from '../payment/hub/payment-page';
import { hostFrom } from '../payment/purchase/payment-host';
import { detailPages } from './details/details.routes';
import { memberTripRoutes } from './member/member.routes';
import type { PublicItineraryComponent } from './page/public-itinerary.component';

const myBooking = {
  title: 'Book',
  loadComponent: withTexts(() =>
    import('./lists/mybooking-customer.component').then((page) => page.MybookingCustomerComponent),
  ),
};

/** Redirects an early "back" to the itinerary. Otherwise it would skip a booking that was just made. */
const onlyToTheItinerary: CanDeactivateFn<unknown> = (_page, { queryParamMap }) => {
  const router = inject(Router);
  if (router.currentNavigation()?.trigger !== 'popstate') return true;
  const queryParams = { pnr: queryParamMap.get('pnr') };
  return router.createUrlTree(['/public-itinerary'], { queryParams });
};

/** The lists of trips, and each booking with its details. */
export const routes: FeatureRoutes = {
  members: memberTripRoutes,
  public: [
    { ...myBooking, path: 'mybookingcustomertab' },
    { ...myBooking, path: 'mybookingcustomertab/past', data: { sub: 'PAST' } },
  ],
  outside: [
    ...detailPages,
    { ...myBooking, path: 'public/mybookingcustomer', canActivate: [AuthenticationB2cGuard] },
    {
      path: 'public-itinerary',
      title: 'Public Itinerary',
      data: { outcome: ownAddress },
      canActivate: [AuthenticationItinGuard],
      canDeactivate: [staysWhile(({ store }: PublicItineraryComponent) => store.isNews)],
      loadComponent: withTexts(
        () => import('./page/public-itinerary.component').then((page) => page.PublicItineraryComponent),
        'itinerary',
      ),
    },
    {
      path: 'itinerary-retail',
      title: 'Public Itinerary',
      canActivate: [AuthenticationItinGuard],
      canDeactivate: [onlyToTheItinerary],
      loadComponent: withTexts(() =>
        import('./page/forwarders').then((page) => page.ItineraryRetailComponent),
      ),
    },
    {
      path: 'flight/itinerary',
      title: 'Itinerary',
      loadComponent: withTexts(() => import('./page/forwarders').then((page) => page.ItineraryComponent)),
    },
    {
      path: 'public-itinerary/payment',
      title: 'Payment',
      ...paymentPage(hostFrom(RoutePaths.HOME_PUBLIC_PATH)),
    },
    {
      path: 'public/payment',
      title: 'Book',
      canActivate: [AuthenticationItinGuard],
      loadComponent: withTexts(() =>
        import('./lists/mybooking-retail.component').then((page) => page.MybookingRetailComponent),
      ),
    },
  ],
};
