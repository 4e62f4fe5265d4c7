/*
 * Maps the addresses of the add-on pages, split into those for members and those outside. Two
 * screens serve four hubs: the providers on a route decide which hub and openers its screen gets.
 * `flight/manage` stands there twice on purpose of matching: the first entry has no children and
 * takes only the bare address, so the router tries the second for longer ones.
 */
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ANY_HANDOVER } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { manageRoutes } from './flows/manage/manage.routes';
import { mealPagesRoutes } from './flows/meals/pages/meal-pages.routes';
import { HUB, type HubQuery, itineraryOf } from './hubs/engine/hub';
import { guestHub, memberHub, olderHub, retailHub } from './hubs/hubs';
import { guestOpeners, memberOpeners, olderOpeners, retailOpeners } from './hubs/openers/openers';
import { provideHub } from './hubs/provide-hub';
import { GRID_STYLE, olderStyle } from './hubs/screens/grid/grid-style';

/**
 * The import sits inside a function, so the screen's code is fetched only when a route asks for
 * it. Two routes share this loader, and two the one below.
 */
const list = withTexts(() => import('./hubs/screens/list/mmb.component').then((page) => page.MmbComponent));
const grid = withTexts(() =>
  import('./hubs/screens/grid/mmb-retail.component').then((page) => page.MmbRetailComponent),
);

/**
 * One guard serves several hubs, because it runs with the injector of its own route: `HUB` is the
 * hub provided there. The function works out the address to use when there is no handover.
 */
const canActivate = [
  needsHandover(ANY_HANDOVER, () => {
    const router = inject(Router);
    // A guard runs only during a navigation, so there is a current one. The cast checks nothing:
    // the values are whatever the address contained.
    const query = router.currentNavigation()!.extractedUrl.queryParams as HubQuery;
    // An itinerary found in the query comes first; the hub is asked for its way back only if there
    // is none.
    const { path, queryParams } = itineraryOf(query) ?? inject(HUB).back(query);
    // Building the address through the router also escapes the query parameters.
    return router.serializeUrl(router.createUrlTree([path], { queryParams }));
  }),
];

/** The hubs and flows in which extras are added to a booking. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'book/mmb',
      providers: provideHub(memberHub, memberOpeners),
      canActivate,
      loadComponent: list,
    },
    {
      path: 'flight/manage',
      title: 'page.flight.upcoming.action.manage',
      providers: [provideHub(olderHub, olderOpeners), { provide: GRID_STYLE, useValue: olderStyle }],
      canActivate,
      loadComponent: grid,
    },
    { path: 'flight/manage', children: manageRoutes },
    { path: 'flight/manage/meals', children: mealPagesRoutes },
    {
      path: 'flight/manage/checkpayment',
      loadComponent: withTexts(() =>
        import('./hubs/screens/check-payment.component').then((page) => page.CheckPaymentComponent),
      ),
    },
  ],
  outside: [
    {
      path: 'public/mmbcustomer',
      title: 'Manage My Booking',
      providers: provideHub(guestHub, guestOpeners),
      canActivate,
      loadComponent: list,
    },
    {
      path: 'public/mmbretail',
      title: 'Manage My Booking',
      providers: provideHub(retailHub, retailOpeners),
      loadComponent: grid,
    },
  ],
};
