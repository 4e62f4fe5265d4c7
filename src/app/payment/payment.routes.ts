import { RoutePaths } from '../core/constants/route-paths';
import { ANY_HANDOVER } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Paying for a booking, and the instructions for paying later. */
export const paymentRoutes: FeatureRoutes = {
  members: stillToCome({ 'book/payment': '' }),
  outside: [
    ...stillToCome(
      { 'public/paymentcustomer': 'Payment' },
      needsHandover(ANY_HANDOVER, RoutePaths.HOME_PUBLIC_PATH),
    ),
    ...stillToCome({
      'itinerary-retail/payment': 'Public Itinerary',
      'itinerary/payment-instruction': 'PaymentInstruction',
      'itinerary/payment-instruction/payment-instruction-detail': 'Payment Detail',
    }),
  ],
};
