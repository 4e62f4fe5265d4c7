/*
 * Maps the addresses for paying and for payment instructions to their pages, separately for
 * members and for visitors outside the member area. The payment addresses share `paymentPage` and
 * differ in the host they pass to it, which depends on the home or the shop the traveller comes
 * from. The instruction pages are loaded on demand, behind a common guard.
 */
import { RoutePaths } from '../core/constants/route-paths';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { itineraryOr } from '../travel/bookings/itinerary-or';
import { INSTRUCTIONS_HANDOVER } from '../travel/payment/payment-instructions';
import { paymentPage } from './hub/payment-page';
import { hostFrom, retailHost } from './purchase/payment-host';

/**
 * One guard serves both instruction pages, since both read the same hand-over when they are
 * created and would have nothing to show without it.
 */
const needsInstructions = needsHandover(INSTRUCTIONS_HANDOVER, itineraryOr(RoutePaths.HOME_PUBLIC_PATH));

/**
 * Two public addresses spread this same object, so a change here affects both. The title stands
 * before the spread, which means that a title returned by `paymentPage` would replace it.
 */
const publicPayment = { title: 'Payment', ...paymentPage(hostFrom(RoutePaths.HOME_PUBLIC_PATH)) };

/** Paying for a booking, and the instructions for paying later. */
export const routes: FeatureRoutes = {
  members: [{ path: 'book/payment', ...paymentPage(hostFrom(RoutePaths.HOME_MEMBER_PATH)) }],
  outside: [
    { path: 'public/paymentcustomer', ...publicPayment },
    { path: 'public-itinerary/payment', ...publicPayment },
    { path: 'itinerary-retail/payment', title: 'Public Itinerary', ...paymentPage(retailHost) },
    {
      path: 'itinerary/payment-instruction',
      title: 'PaymentInstruction',
      canActivate: [needsInstructions],
      loadComponent: withTexts(() =>
        import('./instructions/payment-instruction.component').then(
          (page) => page.PaymentInstructionComponent,
        ),
      ),
    },
    {
      path: 'itinerary/payment-instruction/payment-instruction-detail',
      title: 'Payment Detail',
      canActivate: [needsInstructions],
      loadComponent: withTexts(() =>
        import('./instructions/payment-instruction-detail.component').then(
          (page) => page.PaymentInstructionDetailComponent,
        ),
      ),
    },
  ],
};
