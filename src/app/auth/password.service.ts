import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ChangePasswordRequest, ResetConfirmationRequest, ResetLinkRequest } from 'contract/account';
import { AppSource } from '../core/config/app-source';

const account = '/api/v2.0/account';

/** New passwords: for members who have forgotten theirs, and for those who haven't. */
@Injectable({ providedIn: 'root' })
export class PasswordService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);

  /** Has a link mailed that opens the page for a new password. */
  ForgetPasswordV2(email: string): Observable<unknown> {
    const request: ResetLinkRequest = { Email: email, Source: this.#source.name };
    return this.#http.post(`${account}/reset-password`, request);
  }

  ForgetPasswordConfirmationV2(request: ResetConfirmationRequest): Observable<unknown> {
    return this.#http.post(`${account}/reset-password/confirmation`, request);
  }

  changePassword(request: ChangePasswordRequest): Observable<unknown> {
    return this.#http.post(`${account}/change-password`, request);
  }
}
