import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';
import { CredentialsService } from '../../core/session/credentials.service';

/** Away from what was scanned. The guards lead each traveller on to their own search. */
export function injectLeaveScan(): () => Promise<unknown> {
  const credentials = inject(CredentialsService);
  const navigation = inject(NavController);
  const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH } = RoutePaths;
  return () =>
    navigation.navigateBack(credentials.isB2CAuthenticated() ? HOME_MEMBER_PATH : HOME_PUBLIC_PATH, {
      replaceUrl: true,
    });
}
