import type { FeatureRoutes } from '../core/routing/feature-routes';
import { needsHandover } from '../core/page-state/needs-handover';
import { withTexts } from '../core/texts/with-texts';
import { claimAddress, RETRO_CLAIMS } from './claim/claim';

/** Claiming, following and spending miles. */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'account/claim-mileage',
      title: 'page.settings.label.title',
      loadComponent: withTexts(() =>
        import('./claim/claim-mileage.component').then((page) => page.ClaimMileageComponent),
      ),
    },
    {
      path: 'account/claim-mileage/claim-process',
      title: 'page.claim-process.label.title',
      canActivate: [needsHandover(RETRO_CLAIMS, claimAddress)],
      loadComponent: withTexts(() =>
        import('./claim/claim-process.component').then((page) => page.ClaimProcessComponent),
      ),
    },
    // The flight is named on the form itself.
    { path: 'account/claim-mileage/choose-flight', redirectTo: claimAddress },
    {
      path: 'account/transaction-history',
      title: 'page.settings.label.title',
      loadComponent: withTexts(() =>
        import('./history/transaction-history.component').then((page) => page.TransactionHistoryComponent),
      ),
    },
    {
      path: 'account/trail-miles-redeem',
      title: 'page.settings.label.title',
      loadComponent: withTexts(() =>
        import('./awards/trail-miles-redeem.component').then((page) => page.TrailMilesRedeemComponent),
      ),
    },
  ],
};
