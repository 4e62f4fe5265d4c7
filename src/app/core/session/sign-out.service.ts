import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { RoutePaths } from '../constants/route-paths';
import { Analytics } from '../analytics/analytics.service';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';

/** The sign-out that follows a refused session: nobody stays signed in, not even the guest account. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #router = inject(Router);
  readonly #analytics = inject(Analytics);

  async everybody(): Promise<void> {
    const refusedGuest = this.#credentials.credentialsb2c;
    this.#authentication.logout();
    // The guards of the public home still see the guest session while they decide.
    await this.#router.navigateByUrl(RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true }).catch(() => false);
    sessionStore.member.remove();
    sessionStore.profile.remove();
    sessionStore.memberSince.remove();
    this.#credentials.setFamilyMember();
    // A guest session that was opened in the meantime is a good one.
    if (this.#credentials.credentialsb2c === refusedGuest) this.#credentials.setCredentialsB2c();
    this.#analytics.signOut();
  }
}
