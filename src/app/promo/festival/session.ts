import { inject, Injectable } from '@angular/core';
import type { BnvClaim } from 'contract/promo';
import { firstValueFrom } from 'rxjs';
import { type AuthCredentials, ownOrganisation } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { isStale } from '../../core/session/session-age';
import { sessionStore } from '../../core/session/session-storage';

/**
 * The guests' session while it works on a festival ticket: all that books flights signs with it, unless a member is
 * signed in. Any new sign-in of a guest ends it, and the ticket has to be claimed again.
 */
@Injectable({ providedIn: 'root' })
export class FestivalSession {
  readonly #credentials = inject(CredentialsService);
  readonly #authentication = inject(AuthenticationService);

  /** The guests' own session, which a claim builds upon. A member, or a first visitor, has none yet. */
  async guest(): Promise<AuthCredentials> {
    const guest = this.#credentials.credentialsb2c;
    const isGood = !this.#authentication.isSigningGuestIn && !isStale(sessionStore.guestSince.get());
    return guest && isGood ? guest : firstValueFrom(this.#authentication.loginB2c());
  }

  open(guest: AuthCredentials, { data: { signature } }: BnvClaim): void {
    sessionStore.festival.set(signature, sessionStorage);
    sessionStore.festival.set(signature, localStorage);
    this.#credentials.setCredentialsB2c(festivalCredentials(guest, signature), true);
    // Without a time of its sign-in it never looks old, and no page renews it.
    sessionStore.guestSince.remove();
  }

  /** Whether requests still run on the claim's session, or on a member's. */
  isOpen({ data: { signature } }: BnvClaim): boolean {
    return (
      this.#credentials.isAuthenticated() || this.#credentials.credentialsb2c?.navitaire_token === signature
    );
  }
}

/** Nobody's session: it knows only how to reach the airline, and which booking it works on. */
function festivalCredentials(
  { access_token, customer_number }: AuthCredentials,
  navitaire_token: string,
): AuthCredentials {
  return {
    access_token,
    customer_number,
    email: '',
    full_name: '',
    is_corporate: false,
    lms_id: '',
    lms_token: '',
    navitaire_token,
    navitaire_user: '',
    org_code: ownOrganisation,
    refresh_token: '',
    roles: '',
    user_id: '',
    user_token: '',
    username: '',
    wallet_id: '',
    wallet_token: '',
    general: '',
    hotel_token: '',
    is_my_skyvale: '',
    enroll_source: '',
  };
}
