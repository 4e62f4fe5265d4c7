import { inject, Injectable } from '@angular/core';
import type { BnvClaim } from 'contract/promo';
import { firstValueFrom, map, type Observable, switchMap } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { type AuthCredentials, ownOrganisation } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { isStale } from '../../core/session/session-age';
import { sessionStore } from '../../core/session/session-storage';

/**
 * Opens the guests' session for a festival ticket. Members book in their own session: with a guest's beside
 * it, the app would take them for guests from then on.
 */
@Injectable({ providedIn: 'root' })
export class FestivalSession {
  readonly #credentials = inject(CredentialsService);
  readonly #authentication = inject(AuthenticationService);
  readonly #booking = inject(BookingService);

  /** Resolves to a recent guest session, on which a claim builds. Undefined for members, who need none. */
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
    // Without the time of its sign-in, no page renews it. The request chain does when the airline refuses it.
    sessionStore.guestSince.remove();
  }

  /**
   * Emits the signature of an empty session for a claim's flights. Guests book in that of the claim. Members get a
   * new one, since another tab may be buying something in theirs.
   */
  emptySession({ data: { signature } }: BnvClaim): Observable<string> {
    const session = this.#credentials.isAuthenticated()
      ? this.#booking.getSessionBooking().pipe(map(({ sessionId }) => sessionId))
      : this.#booking.ClearBooking(signature);
    return this.#booking.giveBackFlights().pipe(switchMap(() => session));
  }
}

/** Returns anonymous credentials, with little more than the access to the airline and the signature. */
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
