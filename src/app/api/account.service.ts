import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ChangePasswordRequest, ProfilePictureAnswer } from 'contract/account';
import type { LoyaltyApiRequest, LoyaltyApiResponse } from 'contract/loyalty';

export type MilesBalance = LoyaltyApiResponse<{ awardmiles: number }>;

const milesRequest: LoyaltyApiRequest = { source: 'MOBILE', parameter: { data: {} } };

/** The member's account with the airline. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  readonly #http = inject(HttpClient);

  changePassword(request: ChangePasswordRequest): Observable<unknown> {
    return this.#http.post('/api/v2.0/account/change-password', request);
  }

  /** Joins the airline's membership programme. The session hears of it with the next sign-in. */
  updateViRovudavStatus(body = ''): Observable<unknown> {
    return this.#http.post('/api/virovudav/Activate', body);
  }

  getProfilePict(): Observable<ProfilePictureAnswer> {
    return this.#http.get<ProfilePictureAnswer>('/api/account/GetUserProfile');
  }

  updateProfilePict(form: FormData): Observable<unknown> {
    return this.#http.post('/api/account/PostUserProfile', form);
  }

  /** The miles that the member has with the parent group's programme. */
  getInfoMiles(): Observable<MilesBalance> {
    return this.#http.post<MilesBalance>('/api/lumora/milesinfo', milesRequest);
  }

  /** The miles that the member has with the airline's own programme. */
  getTrailInfoMiles(): Observable<MilesBalance> {
    return this.#http.post<MilesBalance>('/api/orvane/milesinfo', milesRequest);
  }
}
