/*
 * Sends the requests for a member's account, membership and miles, and hands the answers to the
 * caller as Observables. Nothing is sent until the caller subscribes, and each subscription sends
 * the request again. Calls for a programme's data go through `askProgramme`, which turns a missing
 * `result` into an empty list; the others, card pictures included, use `HttpClient` directly. The
 * two programmes have largely parallel methods, which differ in their paths. Failures aren't
 * caught here, so they reach the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  ChangePasswordRequest,
  LoyaltySyncRequest,
  ProfilePictureAnswer,
  ProfileUpdateRequest,
} from 'contract/account';
import type {
  AwardListRequest,
  AwardPurchaseRequest,
  LoyaltyApiRequest,
  LoyaltyApiResponse,
  MilesCard,
  MilesTransaction,
  RedeemableAward,
} from 'contract/loyalty';
import { AppSource } from '../core/config/app-source';
import { askProgramme } from './ask-programme';

/** A PNG. */
export type MemberCardImage = Blob;
/**
 * The balance comes as rows in `result`, which may be empty, so a caller can't count on a first
 * row.
 */
export type MilesBalance = LoyaltyApiResponse<{ awardmiles: number }>;

/**
 * Both programmes' balance calls share this object when the caller passes no request, so it must
 * not be changed.
 */
const milesRequest: LoyaltyApiRequest = { source: 'MOBILE', parameter: { data: {} } };

/** The member's account with the airline, and with the two frequent-flyer programmes. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);

  changePassword(request: ChangePasswordRequest): Observable<unknown> {
    return this.#http.post('/api/v2.0/account/change-password', request);
  }

  updateProfileData(request: ProfileUpdateRequest): Observable<unknown> {
    return this.#http.post('/api/v2.0/account/profile/update', request);
  }

  getProfilePict(): Observable<ProfilePictureAnswer> {
    return this.#http.get<ProfilePictureAnswer>('/api/account/GetUserProfile');
  }

  /**
   * The browser sets the content type of a `FormData` body itself, with the boundary between its
   * parts. A header set by hand would lack that boundary.
   */
  updateProfilePict(form: FormData): Observable<unknown> {
    return this.#http.post('/api/account/PostUserProfile', form);
  }

  /**
   * `source` follows the app that is running, while `EnrollSource` is the same for all of them.
   */
  syncToTrailMiles(): Observable<unknown> {
    const request: LoyaltySyncRequest = { source: this.#source.name, EnrollSource: 'MOBILE' };
    return this.#http.post('/api/v2.0/account/loyalty/sync', request);
  }

  /** One call brings both programmes' cards up to date. */
  syncToHalcyraMiles(): Observable<unknown> {
    // Calling this as well as `syncToTrailMiles` would send the same request twice.
    return this.syncToTrailMiles();
  }

  // TrailMiles, the airline's own programme.

  getTrailInfoMiles(request = milesRequest): Observable<MilesBalance> {
    return askProgramme(this.#http, '/api/orvane/milesinfo', request);
  }

  /**
   * The row type is only declared: nothing checks at run time that the rows have this shape.
   */
  getTrailTransHistory(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse<MilesTransaction>> {
    return askProgramme(this.#http, '/api/orvane/TransactionHistory', request);
  }

  getAwardRedeemList(request: AwardListRequest): Observable<LoyaltyApiResponse<RedeemableAward>> {
    return askProgramme(this.#http, '/api/orvane/AwardRedeemList', request);
  }

  /**
   * Subscribe once for each purchase: a second subscription, or a `retry`, would post the order
   * again.
   */
  buyAwardRedeem(request: AwardPurchaseRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/orvane/BuyRedeem', request);
  }

  /** A picture of the member's card. */
  generateTrailCard(body = ''): Observable<MemberCardImage> {
    // Without `responseType: 'blob'`, `HttpClient` would try to parse the picture as JSON and
    // report an error. There is no `result` to fill in either, so `askProgramme` isn't used.
    return this.#http.post('/api/orvane/GenerateCard', body, { responseType: 'blob' });
  }

  getTrailMemberInfo(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/orvane/memberretrieve', request);
  }

  getTrailCardInfo(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse<MilesCard>> {
    return askProgramme(this.#http, '/api/orvane/cardinfo', request);
  }

  // HalcyraMiles, the parent group's.

  getInfoMiles(request = milesRequest): Observable<MilesBalance> {
    return askProgramme(this.#http, '/api/lumora/milesinfo', request);
  }

  getLumoraTransHistory(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse<MilesTransaction>> {
    return askProgramme(this.#http, '/api/lumora/TransactionHistory', request);
  }

  generateLumoraCard(body = ''): Observable<MemberCardImage> {
    return this.#http.post('/api/lumora/GenerateCard', body, { responseType: 'blob' });
  }

  getCardInfo(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse<MilesCard>> {
    return askProgramme(this.#http, '/api/lumora/cardinfo', request);
  }

  updateLumoraPassword(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/lumora/changepassword', request);
  }

  getLumoraMemberInfo(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/lumora/memberretrieve', request);
  }

  updateLumoraMemberInfo(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/lumora/enrollmentupdate', request);
  }

  // The airline's membership.

  /** Joins the airline's membership. The session shows this only after the next sign-in. */
  updateViRovudavStatus(body = ''): Observable<unknown> {
    return this.#http.post('/api/virovudav/Activate', body);
  }

  /**
   * The answer has no declared type, so the caller must check its shape before reading from it.
   */
  checkViRovudavStatus(): Observable<unknown> {
    return this.#http.get('/api/virovudav/Status');
  }
}
