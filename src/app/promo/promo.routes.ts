import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Promotions, vouchers, flight credit and claims. */
export const promoRoutes: FeatureRoutes = {
  members: stillToCome({ claimvaletreat: 'ClaimValeTreat', 'flight-credit': 'Flight Credits' }),
  public: stillToCome({ 'flight-credit': 'Flight Credits' }),
  outside: [
    ...stillToCome(
      {
        'benefit/promo-schedule': 'Promo',
        'benefit/promo-book': 'Promo',
        'benefit/promo-payment': 'Promo',
        'benefit/promo-indomaret': 'Promo',
      },
      AuthenticationB2cGuard,
    ),
    ...stillToCome({ promobnv: 'Promo' }, AuthenticationItinGuard),
    ...stillToCome({
      'my-scan/claimvaletreat': 'ClaimValeTreat',
      mypromo: 'My Promo',
      'public/mypromo': 'Welcome',
      'public/mypromo/:promokey': 'Welcome',
      'public/voucher': '',
      'public/voucher/detail': '',
      'public/voucher/history': '',
      'benefit/promo-freeOne': 'Promo',
      'benefit/schedule-bvn': 'Schedule',
      'benefit/contact-bvn': 'Schedule',
      'benefit/mmb-bvn': '',
      'benefit/payment-bvn': '',
    }),
  ],
};
