/*
 * Declares the pages of the festival booking, from the claim through search, flights and
 * passengers to the extras and the payment. Guards keep the order: the flights, the passengers and
 * the extras need what an earlier step has put into the page state and otherwise lead to the
 * search, which in turn leads to the claim if the page state has nothing at all. A link opened
 * without any state is thus passed back step by step. The extras have one more way out, to the
 * payment of an existing purchase.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { HUB_HANDOVER, readHubHandover } from '../../addons/hubs/engine/hub-handover';
import { festivalHub } from '../../addons/hubs/hubs';
import { festivalOpeners } from '../../addons/hubs/openers/openers';
import { provideHub } from '../../addons/hubs/provide-hub';
import { RoutePaths } from '../../core/constants/route-paths';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { needsHandover } from '../../core/page-state/needs-handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../../core/session/guards';
import { withTexts } from '../../core/texts/with-texts';
import { paymentPage } from '../../payment/hub/payment-page';
import { readPurchase } from '../../payment/hub/purchase';
import { hostFrom } from '../../payment/purchase/payment-host';
import { SEARCH_IN_PROGRESS } from '../../travel/search/search-handover';
import { FESTIVAL_SELECTION, festivalPages } from './handovers';
import { provideFestivalStep } from './passengers/festival-step';

/**
 * The fallback for the extras. It is a complete guard by itself, made once here and called from
 * needsSearch with the route it was given.
 */
const needsFlights = needsHandover(HUB_HANDOVER, festivalPages.search);

/** Guards the extras. Without a search, the traveller may still have a purchase to pay. */
const needsSearch: CanActivateFn = (...target) => {
  // inject() works here because the router runs guards in an injection context. That holds only
  // for the synchronous part, so an await before one of these calls would break them.
  const pageState = inject(PageStateService);
  // Comes first, so a traveller who has both a search and a purchase stays with the extras.
  if (readHubHandover(pageState)) return true;
  // With neither a search nor a purchase there is nothing to show or to pay, so the plain guard
  // decides and leads to the search.
  if (!readPurchase(pageState)) return needsFlights(...target);
  // Returning a UrlTree makes the router redirect as part of the same navigation, with no need to
  // cancel it and start another.
  return inject(Router).parseUrl(festivalPages.payment);
};

/** Links of promotions that are over. Their guard turns everybody away, so there is no page behind them. */
const landings: Routes = ['promo-book', 'promo-payment', 'promo-indomaret', 'promo-schedule'].map((name) => ({
  path: `benefit/${name}`,
  title: 'Promo',
  canActivate: [AuthenticationB2cGuard],
  children: [],
}));

/** The pages that claim and book a festival ticket. Without flights, they lead back to the search. */
export const festivalRoutes: Routes = [
  ...landings,
  {
    path: 'promobnv',
    title: 'Promo',
    canActivate: [AuthenticationItinGuard],
    loadComponent: withTexts(() =>
      import('./claim/login-bvn.component').then((page) => page.LoginBvnComponent),
    ),
  },
  {
    path: 'benefit/promo-freeOne',
    title: 'Promo',
    canActivate: [needsHandover(ANY_HANDOVER, festivalPages.claim)],
    loadComponent: withTexts(() =>
      import('./search/promo-freeone.component').then((page) => page.BookComponentBNV),
    ),
  },
  {
    path: 'benefit/schedule-bvn',
    title: 'Schedule',
    canActivate: [needsHandover(SEARCH_IN_PROGRESS, festivalPages.search)],
    loadComponent: withTexts(() =>
      import('./flights/schedule-bnv.component').then((page) => page.ScheduleBnvComponent),
    ),
  },
  {
    path: 'benefit/contact-bvn',
    title: 'Schedule',
    providers: provideFestivalStep(),
    canActivate: [needsHandover(FESTIVAL_SELECTION, festivalPages.search)],
    loadComponent: withTexts(() =>
      import('./passengers/contact-bnv.component').then((page) => page.ContactBnvComponent),
    ),
  },
  {
    path: 'benefit/mmb-bvn',
    title: 'page.flight.upcoming.action.manage',
    providers: provideHub(festivalHub, festivalOpeners),
    canActivate: [needsSearch],
    loadComponent: withTexts(() =>
      import('../../addons/hubs/screens/grid/mmb-retail.component').then((page) => page.MmbRetailComponent),
    ),
  },
  { path: 'benefit/payment-bvn', title: 'Payment', ...paymentPage(hostFrom(RoutePaths.HOME_PUBLIC_PATH)) },
];
