import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';

/** The member's own data and picture. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'account/profile',
      title: 'Profile',
      loadComponent: withTexts(() =>
        import('./page/profile.component').then((page) => page.ProfileComponent),
      ),
    },
  ],
};
