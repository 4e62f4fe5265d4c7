import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../constants/route-paths';
import { CredentialsService } from './credentials.service';

/** Returns a function that goes to the search for members or for guests, in place of this page. */
export function injectLeaveToSearch(): () => Promise<boolean> {
  const credentials = inject(CredentialsService);
  const navigation = inject(NavController);
  const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH } = RoutePaths;
  return () =>
    navigation.navigateBack(credentials.isAuthenticated() ? HOME_MEMBER_PATH : HOME_PUBLIC_PATH, {
      replaceUrl: true,
    });
}
