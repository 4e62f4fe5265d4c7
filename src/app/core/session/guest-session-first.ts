import { inject } from '@angular/core';
import type { CanActivateChildFn } from '@angular/router';
import { Overlays } from '../overlays/overlays.service';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { isStale } from './session-age';
import { firstLoad, sessionStore } from './session-storage';

/**
 * Stands before `AuthenticationCommonGuard`, which wants a session that is good already. Whoever follows a link may
 * have none yet, and a guest's may have grown old on the page before: they get one, and go on.
 */
export const guestSessionFirst: CanActivateChildFn = async () => {
  const credentials = inject(CredentialsService);
  const isGood = credentials.isB2CAuthenticated() && !isStale(sessionStore.guestSince.get());
  // Who is new to the app is welcomed first.
  if (firstLoad.get() === undefined || credentials.isAuthenticated() || isGood) return true;
  // There may be no page yet that could be looked at meanwhile.
  const uncover = inject(Overlays).cover('Please wait...', 2000);
  await inject(AuthenticationService).refreshB2C();
  uncover();
  return true;
};
