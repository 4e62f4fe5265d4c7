import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Claiming, following and spending miles. */
export const loyaltyRoutes: FeatureRoutes = {
  members: stillToCome({
    'account/claim-mileage': 'page.settings.label.title',
    'account/claim-mileage/choose-flight': 'page.choose-flight.label.title',
    'account/claim-mileage/claim-process': 'page.claim-process.label.title',
    'account/transaction-history': 'page.settings.label.title',
    'account/trail-miles-redeem': 'page.settings.label.title',
  }),
};
