import { inject, Injectable } from '@angular/core';
import { catchError, concatMap, defer, firstValueFrom, map, type Observable, of, switchMap, tap } from 'rxjs';
import type { HalcyraMilesMembership, ProfileAnswer, TrailMilesMembership } from 'contract/account';
import type { TokenAnswer } from 'contract/token';
import { Device } from '../../platform/device';
import { endPushMessages } from '../../platform/end-push-messages';
import { START_CONFIG } from '../config/start-config';
import { getNow } from '../dates/clock';
import { PaymentAtWork } from '../payment-at-work';
import { type AuthCredentials, mapAuthResponse, ownOrganisation } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { isOutage, isStale } from './session-age';
import { SessionCalls } from './session-calls';
import { sessionStore } from './session-storage';
import { SharedRequest } from './shared-request';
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
  readonly #guestSignIn = new SharedRequest<AuthCredentials>();
  readonly #renewal = new SharedRequest<AuthCredentials>();

  readonly isWeb = !inject(Device).isPhone;

  /**
   * Signs a member in and fetches what the app shows of them. A failure after the first answer reaches the
   * caller, although the member is signed in by then: the session stays, with what could be fetched.
   */
  login({ username, password }: Account): Observable<AuthCredentials> {
    return defer(async () => this.#payment.ended).pipe(
      switchMap(() => this.#calls.validateUserV2(username, password)),
      map(mapAuthResponse),
      // From here on, the sign-in completes even if the page that asked for it is destroyed.
      concatMap((session) => this.#enter(session)),
    );
  }

  async #enter(granted: AuthCredentials): Promise<AuthCredentials> {
    // Another member may have signed in from another tab. Their data must go.
    if (sessionStore.member.get()?.user_id !== granted.user_id) this.logout();
    // A browser's push messages don't end with the sign-out, so that a member who comes back still has what they
    // chose.
    const receiver = sessionStore.pushMember.get();
    if (receiver && receiver !== granted.user_id) void endPushMessages();
    this.#credentials.setCredentials(granted);
    this.#credentials.setCredentialsB2c();
    const session = await firstValueFrom(this.#checkCorporate(granted));
    await firstValueFrom(this.retrieveUserDetailTrailMiles());
    const { loyalty } = await firstValueFrom(this.#calls.getUserDetailV2());
    if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
    this.#credentials.setAutoFill(await firstValueFrom(this.#calls.getAutoFillPax()));
    return session;
  }

  /**
   * Opens a guest session, with the account behind all guests unless another is given. Calls during such a
   * sign-in share its result.
   */
  loginB2c(account?: Account): Observable<AuthCredentials> {
    if (account) return this.#signGuestIn(account);
    const { b2cUname, b2cPwd } = this.#config;
    return this.#guestSignIn.join(() => this.#signGuestIn({ username: b2cUname, password: b2cPwd }));
  }

  #signGuestIn({ username, password }: Account): Observable<AuthCredentials> {
    return this.#calls.validateUserV2(username, password).pipe(
      map(mapAuthResponse),
      tap((session) => this.#credentials.setCredentialsB2c(session, true)),
    );
  }

  get isSigningGuestIn(): boolean {
    return this.#guestSignIn.isUnderWay;
  }

  /**
   * Emits once there is a session. Opens a guest's if there is none, as after a refusal or a sign-in without
   * a connection.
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
    // Last, because the setters above need it to see whether another tab has signed somebody else in.
    this.#credentials.setCredentials();
    // A sign-in under way belongs to the old session. Later callers must not wait for it.
    this.#renewal.leave();
    this.#guestSignIn.leave();
    return of(true);
  }

  /**
   * Makes sure that there is a young guest session, and resets its age. While the airline can't be reached,
   * an old one will do. Resolves to whether there is one, and never fails.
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

  /**
   * Makes sure that a member's session is young, and resets its age. The first call always renews it, since
   * its age isn't known. Resolves to false if that fails, even while the airline can't be reached.
   */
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

  /** Renews the active session after the back end has refused it. Calls during a renewal share its result. */
  refreshSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    if (!member) return this.loginB2c();
    return this.#renewal.join(() => this.#renew(member));
  }

  #renew(member: AuthCredentials): Observable<AuthCredentials> {
    return this.#requestRenewal(member).pipe(
      map(mapAuthResponse),
      concatMap((granted) => {
        if (granted.navitaire_token === this.#credentials.credentials?.navitaire_token)
          throw new Error('Error signature');
        // Stored at once: another tab may need the new token, since the old one is no longer valid. What the
        // company's server said before holds until it answers.
        const session = { ...granted, is_corporate: member.is_corporate };
        this.#credentials.setCredentialsB2c();
        this.#credentials.setCredentials(session);
        this.credentialDetail();
        return this.#checkCorporate(granted).pipe(catchError(() => of(session)));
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

  /** For the hotel screens, whose session depends on the guest's. A member's isn't renewed. */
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

  /** Without an active partner a corporate account counts as a private one. Updates the stored session. */
  #checkCorporate(session: AuthCredentials): Observable<AuthCredentials> {
    if (session.org_code === ownOrganisation) return of(session);
    return this.#calls.getFamilyCorporate(session.email).pipe(
      map((record) => {
        this.#credentials.setFamilyMember(record);
        const status = record.items.PertnerItem?.Status.toUpperCase();
        const is_corporate = !!status && status !== 'INACTIVE';
        // Changes this field only: the member may have begun a search by now, with a new booking signature.
        this.#credentials.updateActive({ is_corporate });
        return { ...session, is_corporate };
      }),
    );
  }
}
