/*
 * Builds the HTTP requests that obtain or renew a token, and those that read data about its owner.
 * Both password sign-ins meet in `#grant`, which adds the client's id and the grant type; from
 * there, as from the renewal, the fields go through `#post`, which sends them as a form. The
 * methods return cold observables: nothing is sent before a subscription, and a second
 * subscription sends a second request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, type Observable, switchMap } from 'rxjs';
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
import { START_CONFIG } from '../config/start-config';
import { asForm } from '../form-body';
import { withoutRenewal } from '../request-context';
import { cipherSignIn } from './sign-in-cipher';

/** The calls that open or renew a session, and those that fetch data about its owner. Stores nothing. */
@Injectable({ providedIn: 'root' })
export class SessionCalls {
  readonly #http = inject(HttpClient);
  readonly #config = inject(START_CONFIG);
  readonly #source = inject(AppSource);

  /** The first generation of the sign-in, which sends its fields unciphered. */
  validateUser(username: string, password: string): Observable<TokenAnswer> {
    return this.#grant('/oauth/token', [username, password, this.#config.clientSercret]);
  }

  /**
   * Ciphers the three texts first. `defer` starts that at the subscription, so a repeated one
   * ciphers anew. `Promise.all` keeps the order of its input, whichever text is done first, and
   * `#grant` relies on that order.
   */
  validateUserV2(username: string, password: string): Observable<TokenAnswer> {
    const secrets = [username, password, this.#config.clientSercret];
    return defer(() => Promise.all(secrets.map((text) => cipherSignIn(text, this.#config)))).pipe(
      switchMap((ciphered) => this.#grant('/oauth/v2.0/token', ciphered)),
    );
  }

  /**
   * Shares its path with `validateUser`; the grant type tells the two apart.
   */
  requestRefreshSignature(refreshToken: string): Observable<TokenAnswer> {
    return this.#post('/oauth/token', {
      refresh_token: refreshToken,
      grant_type: 'refresh_token',
      client_id: this.#config.clientId,
      client_secret: this.#config.clientSercret,
      source: this.#source.name,
    });
  }

  /** The profile of the session's owner, without a loyalty card. */
  getUserDetail(): Observable<MemberProfile> {
    return this.#http.get<MemberProfile>('/api/account/FindById');
  }

  getUserDetailV2(): Observable<ProfileAnswer<HalcyraMilesMembership>> {
    return this.#http.get<ProfileAnswer<HalcyraMilesMembership>>('/api/v2.0/account/profile/all');
  }

  /**
   * The type argument is a promise to the compiler alone: `HttpClient` doesn't check the answer
   * against it.
   */
  getUserDetailTrailMiles(): Observable<ProfileAnswer<TrailMilesMembership>> {
    return this.#http.get<ProfileAnswer<TrailMilesMembership>>('/api/v2.0/account/profileorvane/all');
  }

  getFamilyCorporate(email: string): Observable<CorporateFamilyMember> {
    const { serverCorpUrl, corpLookupToken } = this.#config;
    // Encoded, because a bare plus in a query is commonly read as a space: "a+b" becomes "a%2Bb".
    const query = `email=${encodeURIComponent(email)}&token=${encodeURIComponent(corpLookupToken)}`;
    return this.#http.get<CorporateFamilyMember>(
      `${serverCorpUrl}/Restful/GetDetilFamilyMemberByEmail?${query}`,
      { context: withoutRenewal() },
    );
  }

  getAutoFillPax(): Observable<PassengerAutofill> {
    return this.#http.post<PassengerAutofill>('/api/v2.0/account/passenger', {});
  }

  /**
   * Takes its values by position: name, password, client secret. The assertions below would let a
   * shorter list compile.
   */
  #grant(path: string, [username, password, client_secret]: string[]): Observable<TokenAnswer> {
    return this.#post(path, {
      username: username!,
      password: password!,
      grant_type: 'password',
      client_id: this.#config.clientId,
      client_secret: client_secret!,
    });
  }

  #post(path: string, fields: Record<string, string>): Observable<TokenAnswer> {
    return this.#http.post<TokenAnswer>(path, ...asForm(fields));
  }
}
