import { inject, Injectable } from '@angular/core';
import {
  catchError,
  concatMap,
  defer,
  finalize,
  firstValueFrom,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  tap,
} from 'rxjs';
import type { HalcyraMilesMembership, ProfileAnswer, TrailMilesMembership } from 'contract/account';
import type { TokenAnswer } from 'contract/token';
import { Device } from '../../platform/device';
import { START_CONFIG } from '../config/start-config';
import { getNow } from '../dates/clock';
import { type AuthCredentials, mapAuthResponse, ownOrganisation } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { PaymentAtWork } from './payment-at-work';
import { isOutage, isStale } from './session-age';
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
  readonly #config = inject(START_CONFIG);
  readonly #credentials = inject(CredentialsService);
  readonly #payment = inject(PaymentAtWork);
  #guestSignIn?: Observable<AuthCredentials>;
  #renewal?: Observable<AuthCredentials>;

  readonly isWeb = !inject(Device).isPhone;

  /**
   * Signs a member in and fetches what the app shows of them. A failure after the first answer reaches the
   * caller, although the member is signed in by then: the session stays, with what could be fetched.
   */
  login({ username, password }: Account): Observable<AuthCredentials> {
    return defer(async () => this.#payment.end).pipe(
      switchMap(() => this.#calls.validateUserV2(username, password)),
      map(mapAuthResponse),
      // From here on it goes on without the page that has asked.
      concatMap((session) => this.#enter(session)),
    );
  }

  async #enter(granted: AuthCredentials): Promise<AuthCredentials> {
    // Another tab may have signed somebody in. Nothing of theirs is this member's; the same member goes on there.
    if (sessionStore.member.get()?.user_id !== granted.user_id) this.logout();
    this.#credentials.setCredentials(granted);
    this.#credentials.setCredentialsB2c();
    const { is_corporate } = await firstValueFrom(this.#checkCorporate(granted));
    // The member may be searching by now, on a newer booking session.
    this.#credentials.updateActive({ is_corporate });
    await firstValueFrom(this.retrieveUserDetailTrailMiles());
    const { loyalty } = await firstValueFrom(this.#calls.getUserDetailV2());
    if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
    this.#credentials.setAutoFill(await firstValueFrom(this.#calls.getAutoFillPax()));
    return { ...granted, is_corporate };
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
    return this.#calls.validateUserV2(username, password).pipe(
      map(mapAuthResponse),
      tap((session) => this.#credentials.setCredentialsB2c(session, true)),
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
    // A guest's searches are on the same list, and stay when they sign in.
    if (sessionStore.member.get()) sessionStore.hotels.remove();
    this.#credentials.setFamilyMember();
    this.#credentials.setUserDetails();
    this.#credentials.setLoyaltyHX();
    this.#credentials.setLoyaltyTrailMiles();
    this.#credentials.setIsSpamPromo();
    this.#credentials.setAutoFill();
    // Last: by the member, the others know whether what is stored is still theirs.
    this.#credentials.setCredentials();
    // What is under way would bring nothing to whoever comes next.
    this.#renewal = this.#guestSignIn = undefined;
    return of(true);
  }

  /**
   * Makes sure that there is a young guest session; using one keeps it young. An old one will do while the airline can't
   * be reached. Never fails.
   */
  async refreshB2C(account?: Account): Promise<boolean> {
    if (this.#credentials.isB2CAuthenticated() && !isStale(sessionStore.guestSince.get())) {
      sessionStore.guestSince.set(getNow());
      this.#credentials.setCredentialsB2c(sessionStore.guest.get());
      return true;
    }
    try {
      await firstValueFrom(this.loginB2c(account));
      return true;
    } catch (failure) {
      return this.#credentials.isB2CAuthenticated() && isOutage(failure);
    }
  }

  /** The same for a member's session, whose age counts from the first call. Never fails. */
  async refreshMemberSignatureByTime(): Promise<boolean> {
    if (!this.#credentials.isAuthenticated()) return false;
    const since = sessionStore.memberSince.get();
    try {
      if (!since || isStale(since)) await firstValueFrom(this.refreshSignature());
    } catch {
      return false;
    }
    sessionStore.memberSince.set(getNow());
    return true;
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
    return this.#requestRenewal(member).pipe(
      map(mapAuthResponse),
      concatMap((session) => {
        if (session.navitaire_token === this.#credentials.credentials?.navitaire_token)
          throw new Error('Error signature');
        // The company's server may be away: what it said before holds until it answers.
        const before = { ...session, is_corporate: member.is_corporate };
        return this.#checkCorporate(session).pipe(catchError(() => of(before)));
      }),
      tap((session) => {
        this.#credentials.setCredentialsB2c();
        this.#credentials.setCredentials(session);
        this.credentialDetail();
      }),
    );
  }

  #requestRenewal({ refresh_token }: AuthCredentials): Observable<TokenAnswer> {
    return this.#calls.requestRefreshSignature(refresh_token).pipe(
      catchError((refusal: unknown) => {
        // The member may have signed in again in another tab meanwhile.
        const now = this.#credentials.credentials;
        if (!now || now.refresh_token === refresh_token) throw refusal;
        return this.#requestRenewal(now);
      }),
    );
  }

  /** For the hotel screens, whose session hangs on the guest's. A member's needs nothing. */
  refreshHotelSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    return member ? of(member) : this.loginB2c();
  }

  retrieveUserDetail(): Observable<ProfileAnswer<HalcyraMilesMembership>> {
    return this.#keep(this.#calls.getUserDetailV2(), (card) => this.#credentials.setLoyaltyHX(card));
  }

  retrieveUserDetailTrailMiles(): Observable<ProfileAnswer<TrailMilesMembership>> {
    return this.#keep(this.#calls.getUserDetailTrailMiles(), (card) =>
      this.#credentials.setLoyaltyTrailMiles(card),
    );
  }

  #keep<Card>(
    answer: Observable<ProfileAnswer<Card>>,
    keepCard: (card: Card) => void,
  ): Observable<ProfileAnswer<Card>> {
    return answer.pipe(
      tap(({ profile, loyalty }) => {
        this.#credentials.setUserDetails(mapUserDetailResponse(profile));
        if (loyalty) keepCard(loyalty);
      }),
    );
  }

  /** Fetches the member's profile anew, in the background. */
  credentialDetail(): void {
    if (!this.#credentials.isAuthenticated()) return;
    this.#calls.getUserDetail().subscribe({
      next: (profile) => this.#credentials.setUserDetails(mapUserDetailResponse(profile)),
      error: () => {}, // The old profile is good enough.
    });
  }

  /** Without an active partner a corporate account counts as a private one. */
  #checkCorporate(session: AuthCredentials): Observable<AuthCredentials> {
    if (session.org_code === ownOrganisation) return of(session);
    return this.#calls.getFamilyCorporate(session.email).pipe(
      map((record) => {
        this.#credentials.setFamilyMember(record);
        const status = record.items.PertnerItem?.Status.toUpperCase();
        return status && status !== 'INACTIVE' ? session : { ...session, is_corporate: false };
      }),
    );
  }
}
