/*
 * Declares the quick booking's routes: one home page for members and guests alike, and the
 * checkout for the outside.
 */
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { checkoutRoutes } from './checkout/checkout.routes';
import {
  guestQuickbookHome,
  memberQuickbookHome,
  provideQuickbookHome,
  type QuickbookHome,
} from './home/quickbook-home';

/**
 * Both groups load the same component under the same path. Only the provided home differs, so a
 * new difference belongs in `QuickbookHome`.
 */
const homeOf = (home: QuickbookHome) => ({
  path: 'homequickbook',
  title: 'Home',
  providers: [provideQuickbookHome(home)],
  loadComponent: withTexts(() =>
    import('./home/home-quickbook.component').then((page) => page.HomeQuickbookComponent),
  ),
});

/** Booking the best price in few steps. */
export const routes: FeatureRoutes = {
  members: [homeOf(memberQuickbookHome)],
  public: [homeOf(guestQuickbookHome)],
  outside: checkoutRoutes,
};
