import { inject, Injectable } from '@angular/core';
import {
  defer,
  finalize,
  firstValueFrom,
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  shareReplay,
  tap,
} from 'rxjs';
import type { HalcyraMilesMembership, ProfileAnswer, TrailMilesMembership } from 'contract/account';
import { Device } from '../../platform/device';
import { APP_CONFIG } from '../config/config';
import { getNow } from '../dates/clock';
import { type AuthCredentials, mapAuthResponse, ownOrganisation } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { isStale } from './session-age';
import { SessionCalls } from './session-calls';
import { sessionStore } from './session-storage';
import { mapUserDetailResponse } from './user-profile';

export interface Account {
  username: string;
  password: string;
}

/** Signs members and the guest account in and out, and keeps their sessions young. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  readonly #calls = inject(SessionCalls);
  readonly #config = inject(APP_CONFIG);
  readonly #credentials = inject(CredentialsService);
  #guestSignIn?: Observable<AuthCredentials>;
  #renewal?: Observable<AuthCredentials>;

  readonly isWeb = !inject(Device).isPhone;

  /**
   * Signs a member in and fetches what the app shows of them. A failure after the first answer reaches the
   * caller, although the member is signed in by then: the session stays, with what could be fetched.
   */
  login({ username, password }: Account): Observable<AuthCredentials> {
    return defer(async () => {
      let session = mapAuthResponse(await firstValueFrom(this.#calls.validateUserV2(username, password)));
      // Somebody else may be signed in from another tab. Their cards aren't this member's.
      this.logout();
      this.#credentials.setCredentials(session);
      this.#credentials.setCredentialsB2c();
      if (session.org_code !== ownOrganisation) {
        session = await this.#checkCorporate(session);
        this.#credentials.setCredentials(session);
      }
      await firstValueFrom(this.retrieveUserDetailTrailMiles());
      const { loyalty } = await firstValueFrom(this.#calls.getUserDetailV2());
      if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
      this.#credentials.setAutoFill(await firstValueFrom(this.#calls.getAutoFillPax()));
      return session;
    });
  }

  /**
   * Opens a guest session, on the account behind all guests unless another is given. Callers that come while that
   * one's sign-in is under way share its answer.
   */
  loginB2c(account?: Account): Observable<AuthCredentials> {
    if (account) return this.#signGuestIn(account);
    const { b2cUname, b2cPwd } = this.#config;
    this.#guestSignIn ??= this.#signGuestIn({ username: b2cUname, password: b2cPwd }).pipe(
      finalize(() => (this.#guestSignIn = undefined)),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return this.#guestSignIn;
  }

  #signGuestIn({ username, password }: Account): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    return this.#calls.validateUserV2(username, password).pipe(
      map(mapAuthResponse),
      tap((session) => {
        // Who has signed in meanwhile is no guest any more.
        if (member || !this.#credentials.isAuthenticated())
          this.#credentials.setCredentialsB2c(session, true);
      }),
    );
  }

  get isSigningGuestIn(): boolean {
    return !!this.#guestSignIn;
  }

  /**
   * Answers when there is a session to work on. A guest's may still be on its way, or be gone: after a refusal,
   * or because the sign-in found no connection.
   */
  whenSignedIn(): Observable<unknown> {
    const hasGuest = this.#credentials.isB2CAuthenticated() && !this.isSigningGuestIn;
    return hasGuest || this.#credentials.isAuthenticated() ? of(true) : this.loginB2c();
  }

  logoutB2c(): Observable<true> {
    this.#credentials.setCredentialsB2c();
    return of(true);
  }

  /** Forgets the member on this device; the back end isn't told. */
  logout(): Observable<true> {
    this.#credentials.setCredentials();
    this.#credentials.setUserDetails();
    this.#credentials.setLoyaltyHX();
    this.#credentials.setLoyaltyTrailMiles();
    this.#credentials.setIsSpamPromo();
    this.#credentials.setAutoFill();
    return of(true);
  }

  /** Makes sure that there is a young guest session; using one keeps it young. Never fails. */
  async refreshB2C(account?: Account): Promise<boolean> {
    if (this.#credentials.isB2CAuthenticated() && !isStale(sessionStore.guestSince.get())) {
      sessionStore.guestSince.set(getNow());
      this.#credentials.setCredentialsB2c(sessionStore.guest.get());
      return true;
    }
    return succeeds(this.loginB2c(account));
  }

  /** The same for a member's session, whose age counts from the first call. Never fails. */
  async refreshMemberSignatureByTime(): Promise<boolean> {
    if (!this.#credentials.isAuthenticated()) return false;
    const since = sessionStore.memberSince.get();
    const isYoung = (!!since && !isStale(since)) || (await succeeds(this.refreshSignature()));
    if (isYoung) sessionStore.memberSince.set(getNow());
    return isYoung;
  }

  /** Renews the session that requests run on, after the back end has refused it: once for all who ask meanwhile. */
  refreshSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    if (!member) return this.loginB2c();
    this.#renewal ??= this.#renew(member).pipe(
      finalize(() => (this.#renewal = undefined)),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return this.#renewal;
  }

  #renew(member: AuthCredentials): Observable<AuthCredentials> {
    return defer(async () => {
      let session = mapAuthResponse(
        await firstValueFrom(this.#calls.requestRefreshSignature(member.refresh_token)),
      );
      if (session.navitaire_token === this.#credentials.credentials?.navitaire_token)
        throw new Error('Error signature');
      if (session.org_code !== ownOrganisation)
        // The company's server may be away: what it said before holds until it answers.
        session = await this.#checkCorporate(session).catch(() => ({
          ...session,
          is_corporate: member.is_corporate,
        }));
      // Who has signed out in the meantime stays so.
      if (!this.#isSignedIn(member)) throw new Error('Signed out');
      this.#credentials.setCredentialsB2c();
      this.#credentials.setCredentials(session);
      return session;
    }).pipe(tap(() => this.credentialDetail()));
  }

  /** For the hotel screens, whose session hangs on the guest's. A member's needs nothing. */
  refreshHotelSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    return member ? of(member) : this.loginB2c();
  }

  retrieveUserDetail(): Observable<ProfileAnswer<HalcyraMilesMembership>> {
    return this.#calls.getUserDetailV2().pipe(
      this.#keepOfMember(({ profile, loyalty }) => {
        this.#credentials.setUserDetails(mapUserDetailResponse(profile));
        if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
      }),
    );
  }

  retrieveUserDetailTrailMiles(): Observable<ProfileAnswer<TrailMilesMembership>> {
    return this.#calls.getUserDetailTrailMiles().pipe(
      this.#keepOfMember(({ profile, loyalty }) => {
        this.#credentials.setUserDetails(mapUserDetailResponse(profile));
        if (loyalty) this.#credentials.setLoyaltyTrailMiles(loyalty);
      }),
    );
  }

  /** Fetches the member's profile anew, in the background. */
  credentialDetail(): void {
    if (!this.#credentials.isAuthenticated()) return;
    this.#calls
      .getUserDetail()
      .pipe(this.#keepOfMember((profile) => this.#credentials.setUserDetails(mapUserDetailResponse(profile))))
      .subscribe({ error: () => {} }); // The old profile is good enough.
  }

  /** An answer may come after its member has signed out. It must not be taken for the next member's. */
  #keepOfMember<Answer>(keep: (answer: Answer) => void): MonoTypeOperatorFunction<Answer> {
    const member = this.#credentials.credentials;
    return tap((answer) => {
      if (member && this.#isSignedIn(member)) keep(answer);
    });
  }

  #isSignedIn({ user_id }: AuthCredentials): boolean {
    return this.#credentials.isAuthenticated() && this.#credentials.credentials?.user_id === user_id;
  }

  /** Without an active partner a corporate account counts as a private one. */
  async #checkCorporate(session: AuthCredentials): Promise<AuthCredentials> {
    const record = await firstValueFrom(this.#calls.getFamilyCorporate(session.email));
    this.#credentials.setFamilyMember(record);
    const status = record.items.PertnerItem?.Status.toUpperCase();
    return status && status !== 'INACTIVE' ? session : { ...session, is_corporate: false };
  }
}

function succeeds(request: Observable<unknown>): Promise<boolean> {
  return firstValueFrom(request).then(
    () => true,
    () => false,
  );
}
