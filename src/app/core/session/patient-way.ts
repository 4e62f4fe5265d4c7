import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AuthenticationService } from './authentication.service';

/**
 * Leads to pages behind `AuthenticationCommonGuard`. It turns a guest with an old session away, and renews the
 * session meanwhile: the traveller has tapped once, and goes on as soon as the new one is there.
 */
export function injectPatientWay() {
  const authentication = inject(AuthenticationService);

  return async (go: () => Promise<boolean>, isStillWanted = () => true): Promise<boolean> => {
    if (await go()) return true;
    if (!authentication.isSigningGuestIn) return false;
    await firstValueFrom(authentication.whenSignedIn());
    return isStillWanted() && go();
  };
}
