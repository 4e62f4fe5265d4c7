import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The home pages, and what hangs off them. */
export const homeRoutes: FeatureRoutes = {
  members: stillToCome({ home: 'Home' }),
  public: stillToCome({ homecustomer: 'Home' }),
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
