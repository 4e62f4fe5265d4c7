import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ResetConfirmationRequest, ResetLinkRequest } from 'contract/account';
import { asForm } from '../../core/form-body';
import { withoutToken } from '../../core/request-context';

const resetPassword = '/api/v2.0/account/reset-password';

/** New passwords for members who have forgotten theirs. */
@Injectable({ providedIn: 'root' })
export class ForgetPasswordService {
  readonly #http = inject(HttpClient);

  /** Has a link mailed that opens the page for a new password. */
  ForgetPasswordV2(request: ResetLinkRequest): Observable<unknown> {
    return this.#http.post(resetPassword, request);
  }

  ForgetPasswordConfirmationV2(request: ResetConfirmationRequest): Observable<unknown> {
    return this.#http.post(`${resetPassword}/confirmation`, request, { context: withoutToken() });
  }

  // The first generation of the same two calls.

  ForgetPassword(request: ResetLinkRequest): Observable<string> {
    return this.#http
      .post<{ value: string }>('/api/account/ForgotPassword', ...asForm(request))
      .pipe(map(({ value }) => value));
  }

  ResetPassword(request: ResetConfirmationRequest): Observable<unknown> {
    return this.#http.post('/api/account/ResetPasswordByEmail', request);
  }
}
