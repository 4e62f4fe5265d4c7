import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Insuring cargo. */
export const cargoRoutes: FeatureRoutes = {
  outside: [
    { path: 'cargo', pathMatch: 'full', redirectTo: '/cargo/insurance-cargo' },
    ...stillToCome({
      'cargo/insurance-cargo': 'Cargo Insurance',
      'cargo/payment': 'Cargo Payment',
      'cargo/payment/complete': 'Cargo Payment',
    }),
  ],
};
