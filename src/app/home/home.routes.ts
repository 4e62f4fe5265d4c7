/*
 * Declares the routes of the home pages, the menu on board and the scanner, grouped by who may
 * reach them. Both homes load the same component, and each component is imported only when its
 * route is first needed.
 */
import type { Route } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { customerHome, memberHome, SERVICE_HOME, type ServiceHome } from './page/homes';

/**
 * The kind is provided on the route itself, so the shared component learns from injection whether
 * it serves members or customers.
 */
function homeAt(path: string, kind: ServiceHome): Route {
  return {
    path,
    title: 'Home',
    providers: [{ provide: SERVICE_HOME, useValue: kind }],
    loadComponent: withTexts(() => import('./page/home.component').then((page) => page.HomeComponent)),
  };
}

/** The home pages, the menu on board and the scanner. */
export const routes: FeatureRoutes = {
  members: [homeAt('home', memberHome)],
  public: [homeAt('homecustomer', customerHome)],
  outside: [
    {
      path: 'public/dine-shop',
      title: 'Dine And Shop',
      loadComponent: withTexts(() =>
        import('./dine-shop/dine-shop.component').then((page) => page.DineShopComponent),
      ),
    },
    {
      path: 'my-scan',
      title: 'MyScan',
      loadComponent: withTexts(() =>
        import('./scanner/my-scan.component').then((page) => page.MyScanComponent),
      ),
    },
  ],
};
