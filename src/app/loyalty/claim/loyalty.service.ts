/*
 * Posts the loyalty requests to the backend and passes the answers on as they come, with errors
 * left to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { MileageInfoRequest, MileageInfoResponse, RetroClaimRequest } from 'contract/loyalty';
import type { Observable } from 'rxjs';

/** The calls for the miles on a member's card, and for missing ones. */
@Injectable({ providedIn: 'root' })
export class LoyaltyService {
  readonly #http = inject(HttpClient);

  getLoyaltyInfo(request: MileageInfoRequest): Observable<MileageInfoResponse> {
    return this.#http.post<MileageInfoResponse>('/api/loyalty/GetMileageInfo', request);
  }

  /**
   * Nothing is sent before someone subscribes, and each subscription sends the claim again. The
   * caller fills in the signature beforehand.
   */
  retroClaim(request: RetroClaimRequest): Observable<unknown> {
    return this.#http.post('/api/loyalty/RetroClaim', request);
  }
}
