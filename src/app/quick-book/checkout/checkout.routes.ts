import type { Route } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import { needsHandover } from '../../core/page-state/needs-handover';
import { AuthenticationItinGuard } from '../../core/session/guards';
import { withTexts } from '../../core/texts/with-texts';
import { paymentPage } from '../../payment/hub/payment-page';
import { hostFrom } from '../../payment/purchase/payment-host';
import { QUICKBOOK_HANDOVER } from '../selection';

/** Also for guests, whom the members' guard redirects to their own search page. */
const start = RoutePaths.HOME_MEMBER_PATH;
const payment = paymentPage(hostFrom(start));

/** The offer and its payment, for members and guests alike. */
export const checkoutRoutes: Route[] = [
  {
    path: 'quicbook/bestprice',
    title: 'Book',
    canActivate: [AuthenticationItinGuard, needsHandover(QUICKBOOK_HANDOVER, start)],
    loadComponent: withTexts(() =>
      import('./best-price.component').then((page) => page.PublicBestPriceQuickbookComponent),
    ),
  },
  {
    path: 'quickbook/payment',
    title: 'Payment',
    ...payment,
    canActivate: [AuthenticationItinGuard, ...payment.canActivate!],
  },
];
