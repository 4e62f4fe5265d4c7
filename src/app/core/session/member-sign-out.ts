import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../constants/route-paths';
import { PageStateService } from '../page-state/page-state.service';
import { AuthenticationService } from './authentication.service';

/** Signs the member out. Whoever uses the app next finds nothing of theirs, not even a booking half made. */
export function injectSignOut(): () => Promise<unknown> {
  const authentication = inject(AuthenticationService);
  const pageState = inject(PageStateService);
  const navigation = inject(NavController);

  return () => {
    authentication.logout();
    pageState.forget();
    // Of the trip being booked: who travels, and their health documents.
    sessionStorage.clear();
    return navigation.navigateRoot(RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true });
  };
}
