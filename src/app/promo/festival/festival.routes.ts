import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router, type Routes } from '@angular/router';
import { readHubHandover } from '../../addons/hubs/engine/hub-handover';
import { festivalHub } from '../../addons/hubs/hubs';
import { festivalOpeners } from '../../addons/hubs/openers/openers';
import { provideHub } from '../../addons/hubs/provide-hub';
import { RoutePaths } from '../../core/constants/route-paths';
import { needsHandover } from '../../core/page-state/needs-handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../../core/session/guards';
import { withTexts } from '../../core/texts/with-texts';
import { hostFrom, paymentPage } from '../../payment/hub/payment-host';
import { readPurchase } from '../../payment/hub/purchase';
import { stillToCome } from '../../shared/not-built-yet/still-to-come';
import { FESTIVAL_SELECTION, festivalPages } from './handovers';
import { provideFestivalStep } from './passengers/festival-step';

/** Who comes to the extras without a search may still have something to pay. */
const needsSearch: CanActivateFn = () => {
  const pageState = inject(PageStateService);
  if (readHubHandover(pageState)) return true;
  const address = readPurchase(pageState) ? festivalPages.payment : festivalPages.claim;
  return new RedirectCommand(inject(Router).parseUrl(address), { skipLocationChange: true });
};

/** The festival's tickets: claimed, then booked like any flight. */
export const festivalRoutes: Routes = [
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
    'benefit/promo-freeOne': 'Promo',
    'benefit/schedule-bvn': 'Schedule',
  }),
  {
    path: 'benefit/contact-bvn',
    title: 'Schedule',
    providers: provideFestivalStep(),
    canActivate: [needsHandover(FESTIVAL_SELECTION, festivalPages.claim)],
    loadComponent: withTexts(() =>
      import('./passengers/contact-bnv.component').then((page) => page.ContactBnvComponent),
    ),
  },
  {
    path: 'benefit/mmb-bvn',
    providers: provideHub(festivalHub, festivalOpeners),
    canActivate: [needsSearch],
    loadComponent: withTexts(() =>
      import('../../addons/hubs/screens/grid/mmb-retail.component').then((page) => page.MmbRetailComponent),
    ),
  },
  { path: 'benefit/payment-bvn', ...paymentPage(hostFrom(RoutePaths.HOME_PUBLIC_PATH)) },
];
