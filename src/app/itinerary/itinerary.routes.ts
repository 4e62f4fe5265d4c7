/*
 * Declares the addresses of the itinerary pages and of the guests' booking lists, split into
 * public routes and those outside. Each page is loaded only when its route is first opened. Guards
 * decide who may enter, and on two routes also whether the page may be left. The same list page
 * serves three addresses, and the data of a route tells it which view to open.
 */
import { inject } from '@angular/core';
import { type CanDeactivateFn, Router } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { staysWhile } from '../core/routing/stays-while';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { ownAddress } from '../payment/purchase/held-booking';
import type { PublicItineraryComponent } from './page/public-itinerary.component';

/**
 * Shared by three routes, which spread it and add their own path, and a guard or data where
 * needed.
 */
const myBooking = {
  title: 'Book',
  loadComponent: withTexts(() =>
    import('./lists/mybooking-customer.component').then((page) => page.MybookingCustomerComponent),
  ),
};

/** Redirects an early "back" to the itinerary. Otherwise it would skip a booking that was just made. */
const onlyToTheItinerary: CanDeactivateFn<unknown> = (_page, { queryParamMap }) => {
  // Injected right at the start, while the guard still runs in an injection context.
  const router = inject(Router);
  // The trigger "popstate" means the browser's back or forward. Navigations started by the app
  // itself pass unhindered.
  if (router.currentNavigation()?.trigger !== 'popstate') return true;
  // Taken from the page that is being left, so the itinerary opens the same booking.
  const queryParams = { pnr: queryParamMap.get('pnr') };
  // Returning a URL tree cancels the step back and navigates there instead.
  return router.createUrlTree(['/public-itinerary'], { queryParams });
};

/** Each booking, and a guest's lists of them. */
export const routes: FeatureRoutes = {
  public: [
    { ...myBooking, path: 'mybookingcustomertab' },
    { ...myBooking, path: 'mybookingcustomertab/past', data: { sub: 'PAST' } },
  ],
  outside: [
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
      path: 'public/payment',
      title: 'Book',
      canActivate: [AuthenticationItinGuard],
      loadComponent: withTexts(() =>
        import('./lists/mybooking-retail.component').then((page) => page.MybookingRetailComponent),
      ),
    },
  ],
};
