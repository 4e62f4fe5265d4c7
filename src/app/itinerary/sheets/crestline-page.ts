/*
 * Builds a route that shows the Crestline sheet as a page of its own. A guard lets it open only
 * with a booking in the page state, and the route provides its own OpenSheet, whose close
 * navigates instead of closing an overlay. The sheet therefore calls the same method in both
 * places.
 */
import { inject } from '@angular/core';
import type { Route } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Handover } from '../../core/page-state/handover';
import { needsHandover } from '../../core/page-state/needs-handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { withTexts } from '../../core/texts/with-texts';
import { UPGRADE_HANDOVER, type UpgradeHandover } from '../../travel/bookings/upgrade-handover';

type Origin = UpgradeHandover['fromScheduleActivity'];

/** The upgrade's hand-over as an itinerary writes it, still without `fromScheduleActivity`. */
const OFFERED_BOOKING = new Handover<UpgradeHandover>(['requestBooking', 'dataSummary', 'recordLocator']);

/** The Crestline sheet at its own address. There is no opener, so the route handles the answer. */
export function crestlinePage(origin: Origin): Route {
  return {
    canActivate: [needsHandover(OFFERED_BOOKING, RoutePaths.HOME_PUBLIC_PATH)],
    providers: [{ provide: OpenSheet, useFactory: () => answerByLeaving(origin) }],
    loadComponent: withTexts(async () => (await import('./crestline-itin.component')).CrestlineItinComponent),
  };
}

function answerByLeaving(fromScheduleActivity: Origin): OpenSheet {
  // Injected here, while the factory runs, because close is called later, outside an injection
  // context.
  const pageState = inject(PageStateService);
  const navigation = inject(NavController);
  const back = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
  return {
    close(role) {
      // Any role but "confirm", including none, counts as a refusal.
      if (role !== 'confirm') return void back();
      // Adds the origin to the hand-over before leaving, so the next page finds it complete.
      pageState.merge(UPGRADE_HANDOVER, { fromScheduleActivity });
      // The new page takes the sheet's place in the browser history, so going back doesn't reopen
      // the sheet.
      void navigation.navigateForward(['/public-itinerary/upgradeCrestline'], {
        queryParams: { pnr: pageState.peek(UPGRADE_HANDOVER).recordLocator },
        replaceUrl: true,
      });
    },
  };
}
