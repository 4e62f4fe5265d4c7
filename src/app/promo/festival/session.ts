import { inject, Injectable } from '@angular/core';
import type { BnvClaim } from 'contract/promo';
import { firstValueFrom } from 'rxjs';
import { type AuthCredentials, ownOrganisation } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { isStale } from '../../core/session/session-age';
import { sessionStore } from '../../core/session/session-storage';

/**
 * The guests' session while it works on a festival ticket. Members book theirs on their own session: with a guest's
 * beside it, the app would take them for guests from then on.
 */
@Injectable({ providedIn: 'root' })
export class FestivalSession {
  readonly #credentials = inject(CredentialsService);
  readonly #authentication = inject(AuthenticationService);

  /** The guests' own session, which a claim builds upon. A first visitor has none yet, and a member needs none. */
  async guest(): Promise<AuthCredentials | undefined> {
    if (this.#credentials.isAuthenticated()) return undefined;
    const guest = this.#credentials.credentialsb2c;
    const isGood = !this.#authentication.isSigningGuestIn && !isStale(sessionStore.guestSince.get());
    return guest && isGood ? guest : firstValueFrom(this.#authentication.loginB2c());
  }

  open(guest: AuthCredentials | undefined, { data: { signature } }: BnvClaim): void {
    if (!guest) return;
    sessionStore.festival.set(signature, sessionStorage);
    sessionStore.festival.set(signature, localStorage);
    this.#credentials.setCredentialsB2c(festivalCredentials(guest, signature), true);
    // Without a time of its sign-in it never looks old, and no page renews it: the request chain does, once it has to.
    sessionStore.guestSince.remove();
  }

  /** In which session a claim's flights are searched and sold, whatever guests open beside it. */
  signatureOf({ data: { signature } }: BnvClaim): string {
    return this.#credentials.isAuthenticated() ? this.#credentials.signature : signature;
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
    is_in_use: true,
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
