import { RoutePaths } from '../core/constants/route-paths';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';
import { hostFrom, paymentPage, retailHost } from './hub/payment-host';

/** Paying for a booking, and the instructions for paying later. */
export const paymentRoutes: FeatureRoutes = {
  members: [{ path: 'book/payment', ...paymentPage(hostFrom(RoutePaths.HOME_MEMBER_PATH)) }],
  outside: [
    {
      path: 'public/paymentcustomer',
      title: 'Payment',
      ...paymentPage(hostFrom(RoutePaths.HOME_PUBLIC_PATH)),
    },
    { path: 'itinerary-retail/payment', title: 'Public Itinerary', ...paymentPage(retailHost) },
    ...stillToCome({
      'itinerary/payment-instruction': 'PaymentInstruction',
      'itinerary/payment-instruction/payment-instruction-detail': 'Payment Detail',
    }),
  ],
};
