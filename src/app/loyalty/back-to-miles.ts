import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../core/constants/route-paths';
import { PageStateService } from '../core/page-state/page-state.service';
import { ACCOUNT_ENTRY } from '../travel/member-handovers';

/** Back to where the account page lists what can be done with miles. */
export function injectBackToMiles(): () => void {
  const pageState = inject(PageStateService);
  const navigation = inject(NavController);

  return () => {
    pageState.replace(ACCOUNT_ENTRY, { currentSegment: 'miles' });
    void navigation.navigateBack(RoutePaths.ACCOUNT_PATH, { replaceUrl: true });
  };
}
