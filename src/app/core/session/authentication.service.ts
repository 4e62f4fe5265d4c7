import { HttpClient, HttpHeaders } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { defer, finalize, firstValueFrom, map, type Observable, of, shareReplay, switchMap, tap } from 'rxjs';
import type {
  HalcyraMilesMembership,
  MemberProfile,
  PassengerAutofill,
  ProfileAnswer,
  TrailMilesMembership,
} from 'contract/account';
import type { CorporateFamilyMember } from 'contract/corporate';
import type { TokenAnswer } from 'contract/token';
import { AppSource } from '../config/app-source';
import { APP_CONFIG } from '../config/config';
import { PageStateService } from '../page-state/page-state.service';
import { type AuthCredentials, mapAuthResponse, ownOrganisation } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { isStale } from './session-age';
import { sessionStore } from './session-storage';
import { mapUserDetailResponse } from './user-profile';

export interface Login {
  username: string;
  password: string;
  /** Whether the session outlives the browser's. */
  remember: boolean;
}

/** Signs members and the guest account in and out, and keeps their sessions young. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  readonly #http = inject(HttpClient);
  readonly #config = inject(APP_CONFIG);
  readonly #source = inject(AppSource);
  readonly #injector = inject(Injector);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  #guestSignIn?: Observable<AuthCredentials>;

  validateUserV2(username: string, password: string): Observable<TokenAnswer> {
    const { clientId, clientSercret } = this.#config;
    // The ciphers weigh too much for the first page, which does without a session.
    return defer(() => import('./crypto.service')).pipe(
      map(({ CryptoService }) => this.#injector.get(CryptoService)),
      switchMap((crypto) =>
        this.#post('/oauth/v2.0/token', {
          username: crypto.encryptLogin(username),
          password: crypto.encryptLogin(password),
          grant_type: 'password',
          client_id: clientId,
          client_secret: crypto.encryptLogin(clientSercret),
        }),
      ),
    );
  }

  requestRefreshSignature(refreshToken: string): Observable<TokenAnswer> {
    return this.#post('/oauth/token', {
      refresh_token: refreshToken,
      grant_type: 'refresh_token',
      client_id: this.#config.clientId,
      client_secret: this.#config.clientSercret,
      source: this.#source.name,
    });
  }

  getUserDetailV2(): Observable<ProfileAnswer<HalcyraMilesMembership>> {
    return this.#http.get<ProfileAnswer<HalcyraMilesMembership>>('/api/v2.0/account/profile/all');
  }

  getUserDetailTrailMiles(): Observable<ProfileAnswer<TrailMilesMembership>> {
    return this.#http.get<ProfileAnswer<TrailMilesMembership>>('/api/v2.0/account/profileorvane/all');
  }

  getAutoFillPax(): Observable<PassengerAutofill> {
    return this.#http.post<PassengerAutofill>('/api/v2.0/account/passenger', {});
  }

  /**
   * Signs a member in and fetches what the app shows of them. A failure after the first answer reaches the
   * caller, although the member is signed in by then: the session stays, with what could be fetched.
   */
  login({ username, password, remember }: Login): Observable<AuthCredentials> {
    return defer(async () => {
      let session = mapAuthResponse(await firstValueFrom(this.validateUserV2(username, password)));
      // Somebody else may be signed in from another tab. Their cards aren't this member's.
      this.logout();
      this.#credentials.setCredentials(session, remember);
      this.#credentials.setCredentialsB2c();
      if (session.org_code !== ownOrganisation) {
        session = await this.#checkCorporate(session);
        this.#credentials.setCredentials(session, remember);
      }
      await firstValueFrom(this.retrieveUserDetailTrailMiles());
      const { loyalty } = await firstValueFrom(this.getUserDetailV2());
      if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
      this.#credentials.setAutoFill(await firstValueFrom(this.getAutoFillPax()));
      return session;
    });
  }

  /** Signs the account behind all guests in. Callers that come while it is under way share its answer. */
  loginB2c(): Observable<AuthCredentials> {
    const { b2cUname, b2cPwd } = this.#config;
    this.#guestSignIn ??= this.validateUserV2(b2cUname, b2cPwd).pipe(
      map(mapAuthResponse),
      map((session) => this.#keepBooking(session)),
      tap((session) => this.#credentials.setCredentialsB2c(session, true)),
      finalize(() => (this.#guestSignIn = undefined)),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return this.#guestSignIn;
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

  /** A renewed guest session goes on with the booking that the traveller is in the middle of. */
  #keepBooking(session: AuthCredentials): AuthCredentials {
    const navitaire_token = this.#pageState.storage && this.#credentials.credentialsb2c?.navitaire_token;
    return navitaire_token ? { ...session, navitaire_token } : session;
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
  async refreshB2C(): Promise<boolean> {
    const guest = this.#credentials.credentialsb2c;
    if (guest && !isStale(sessionStore.guestSince.get())) {
      this.#credentials.setCredentialsB2c(guest, true);
      return true;
    }
    return firstValueFrom(this.loginB2c()).then(
      () => true,
      () => false,
    );
  }

  /** Renews the session that requests run on, after the back end has refused it. */
  refreshSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    if (!member) return this.loginB2c();
    return defer(async () => {
      let session = mapAuthResponse(await firstValueFrom(this.requestRefreshSignature(member.refresh_token)));
      if (session.navitaire_token === this.#credentials.credentials?.navitaire_token)
        throw new Error('Error signature');
      this.#credentials.setCredentialsB2c();
      if (session.org_code !== ownOrganisation) session = await this.#checkCorporate(session);
      this.#credentials.setCredentials(session, this.#credentials.isRemembered());
      return session;
    }).pipe(finalize(() => this.#reloadProfile()));
  }

  /** For the hotel screens, whose session hangs on the guest's. A member's needs nothing. */
  refreshHotelSignature(): Observable<AuthCredentials> {
    const member = this.#credentials.credentials;
    return member ? of(member) : this.loginB2c();
  }

  retrieveUserDetail(): Observable<ProfileAnswer<HalcyraMilesMembership>> {
    return this.getUserDetailV2().pipe(
      tap(({ profile, loyalty }) => {
        this.#credentials.setUserDetails(mapUserDetailResponse(profile));
        if (loyalty) this.#credentials.setLoyaltyHX(loyalty);
      }),
    );
  }

  retrieveUserDetailTrailMiles(): Observable<ProfileAnswer<TrailMilesMembership>> {
    return this.getUserDetailTrailMiles().pipe(
      tap(({ profile, loyalty }) => {
        this.#credentials.setUserDetails(mapUserDetailResponse(profile));
        if (loyalty) this.#credentials.setLoyaltyTrailMiles(loyalty);
      }),
    );
  }

  /** Without an active partner a corporate account counts as a private one. */
  async #checkCorporate(session: AuthCredentials): Promise<AuthCredentials> {
    const { serverCorpUrl, corpLookupToken } = this.#config;
    const query = `email=${encodeURIComponent(session.email)}&token=${encodeURIComponent(corpLookupToken)}`;
    const record = await firstValueFrom(
      this.#http.get<CorporateFamilyMember>(`${serverCorpUrl}/Restful/GetDetilFamilyMemberByEmail?${query}`),
    );
    this.#credentials.setFamilyMember(record);
    const status = record.items.PertnerItem?.Status.toUpperCase();
    return status && status !== 'INACTIVE' ? session : { ...session, is_corporate: false };
  }

  #reloadProfile(): void {
    this.#http.get<MemberProfile>('/api/account/FindById').subscribe({
      next: (profile) => this.#credentials.setUserDetails(mapUserDetailResponse(profile)),
      error: () => {}, // The old profile is good enough.
    });
  }

  /** The token endpoints read forms. Base64 holds "+" and "/", which only full encoding carries safely. */
  #post(path: string, fields: Record<string, string>): Observable<TokenAnswer> {
    const body = Object.entries(fields)
      .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
      .join('&');
    const headers = new HttpHeaders({ 'Content-Type': 'application/x-www-form-urlencoded' });
    return this.#http.post<TokenAnswer>(path, body, { headers });
  }
}
