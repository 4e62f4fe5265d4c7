/*
 * Maps the addresses of the promotion pages to components that are loaded when first visited. The
 * routes come in three groups, and those needed under more than one address are built from shared
 * parts. Guards keep out visitors who lack the data that a page starts from.
 */
import type { Route } from '@angular/router';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { FOUND_VOUCHER } from '../travel/payment/found-voucher';
import { VALE_TREAT } from '../travel/vale-treat';
import { festivalRoutes } from './festival/festival.routes';
import { memberMenu, PROMO_MENU, type PromoMenu, publicMenu } from './mypromo/promo-menus';

/**
 * Has no path of its own: the members' routes and the outside routes each spread it under a
 * different one, with the same guard.
 */
const claim = {
  title: 'ClaimValeTreat',
  // Without a scanned benefit, the scanner opens first.
  canActivate: [needsHandover(VALE_TREAT, '/my-scan')],
  loadComponent: withTexts(() =>
    import('./claim/claim-vale-treat.component').then((page) => page.ClaimValeTreatComponent),
  ),
};

const flightCredit = {
  path: 'flight-credit',
  title: 'Flight Credits',
  loadComponent: withTexts(() =>
    import('./credit/flight-credit.component').then((page) => page.FlightCreditComponent),
  ),
};

/**
 * One component serves members and guests. The provider belongs to the route, so the component
 * gets the menu of the address by which it was opened.
 */
const myPromo = (path: string, title: string, menu: PromoMenu): Route => ({
  path,
  title,
  providers: [{ provide: PROMO_MENU, useValue: menu }],
  loadComponent: withTexts(() =>
    import('./mypromo/my-promo.component').then((page) => page.MyPromoComponent),
  ),
});

/**
 * Shared by the voucher and its details, which read FOUND_VOUCHER while they are constructed and
 * take for granted that it's there. The history reads no voucher and has no guard.
 */
const needsVoucher = needsHandover(FOUND_VOUCHER, '/');

/** Promotions, vouchers, flight credit and claims. */
export const routes: FeatureRoutes = {
  members: [{ path: 'claimvaletreat', ...claim }, flightCredit],
  public: [flightCredit],
  outside: [
    ...festivalRoutes,
    { path: 'my-scan/claimvaletreat', ...claim },
    myPromo('mypromo', 'My Promo', memberMenu),
    myPromo('public/mypromo', 'Welcome', publicMenu),
    {
      path: 'public/mypromo/:promokey',
      title: 'Welcome',
      loadComponent: withTexts(() =>
        import('./mypromo/my-promo-detail.component').then((page) => page.MyPromoDetailComponent),
      ),
    },
    {
      path: 'public/voucher',
      canActivate: [needsVoucher],
      loadComponent: withTexts(() =>
        import('./voucher/voucher.component').then((page) => page.VoucherComponent),
      ),
    },
    {
      path: 'public/voucher/detail',
      canActivate: [needsVoucher],
      loadComponent: withTexts(() =>
        import('./voucher/voucher-detail.page').then((page) => page.VoucherDetailPage),
      ),
    },
    {
      path: 'public/voucher/history',
      loadComponent: withTexts(() =>
        import('./voucher/voucher-history.page').then((page) => page.VoucherHistoryPage),
      ),
    },
  ],
};
