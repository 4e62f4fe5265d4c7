import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';
import { festivalRoutes } from './festival/festival.routes';

/** Promotions, vouchers, flight credit and claims. */
export const promoRoutes: FeatureRoutes = {
  members: stillToCome({ claimvaletreat: 'ClaimValeTreat', 'flight-credit': 'Flight Credits' }),
  public: stillToCome({ 'flight-credit': 'Flight Credits' }),
  outside: [
    ...festivalRoutes,
    ...stillToCome({
      'my-scan/claimvaletreat': 'ClaimValeTreat',
      mypromo: 'My Promo',
      'public/mypromo': 'Welcome',
      'public/mypromo/:promokey': 'Welcome',
      'public/voucher': '',
      'public/voucher/detail': '',
      'public/voucher/history': '',
    }),
  ],
};
