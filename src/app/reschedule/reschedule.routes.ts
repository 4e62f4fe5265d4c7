/*
 * Maps the addresses for changing a booking to pages that are loaded on demand. The two pages that
 * make a change are guarded by needsBooking, each with its own hand-over and its own way to find
 * the code in it. The upgrade page also passes its running state to staysWhile, which governs
 * leaving it. The remaining two addresses take their settings from crestlinePage, with a different
 * argument each.
 */
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { staysWhile } from '../core/routing/stays-while';
import { withTexts } from '../core/texts/with-texts';
import { crestlinePage } from '../itinerary/sheets/crestline-page';
import { UPGRADE_HANDOVER } from '../travel/bookings/upgrade-handover';
import { RESCHEDULE_START } from '../travel/flights/reschedule-state';
import { needsBooking } from './needs-booking';
import type { CrestlineUpgradeComponent } from './upgrade/crestline-upgrade.component';

/** Moving a booking to other flights, or to the premium cabin. */
export const routes: FeatureRoutes = {
  outside: [
    {
      path: 'reschedule',
      title: 'Reschedule',
      canActivate: [needsBooking(RESCHEDULE_START, ({ pnr }) => pnr)],
      loadComponent: withTexts(async () => {
        // With the page that follows the change. Otherwise, a new release could keep its outcome from the traveller.
        const [page] = await Promise.all([
          import('./page/reschedule.component'),
          import('../booking/summary/summary.routes'),
          import('../booking/summary/trip/trip-summary.component'),
        ]);
        // Only the first import is used; the others are awaited so that their code is already
        // loaded. If one of them fails, this page doesn't open either.
        return page.RescheduleComponent;
      }),
    },
    {
      path: 'public-itinerary/upgradeCrestline',
      title: 'Crestline',
      canActivate: [needsBooking(UPGRADE_HANDOVER, ({ recordLocator }) => recordLocator)],
      canDeactivate: [staysWhile(({ store }: CrestlineUpgradeComponent) => store.isUpgrading())],
      loadComponent: withTexts(() =>
        import('./upgrade/crestline-upgrade.component').then((page) => page.CrestlineUpgradeComponent),
      ),
    },
    { path: 'public-itinerary/crestline', title: 'Crestline', ...crestlinePage('public-itin') },
    {
      path: 'itinerary/upgrade-crestline-member',
      title: 'Payment Record',
      ...crestlinePage('members-activity'),
    },
  ],
};
