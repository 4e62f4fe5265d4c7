import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../constants/route-paths';
import { CredentialsService } from './credentials.service';

/** To the search of whoever is using the app, which takes the page's place in the history. */
export function injectLeaveToSearch(): () => Promise<boolean> {
  const credentials = inject(CredentialsService);
  const navigation = inject(NavController);
  const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH } = RoutePaths;
  return () =>
    navigation.navigateBack(credentials.isAuthenticated() ? HOME_MEMBER_PATH : HOME_PUBLIC_PATH, {
      replaceUrl: true,
    });
}
