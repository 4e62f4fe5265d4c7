import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Observable, switchMap, throwError } from 'rxjs';
import type {
  ActivationRequest,
  EmailCheckResult,
  LoyaltySignupRequest,
  ResendActivationRequest,
  SignupResult,
  SimpleSignupRequest,
} from 'contract/account';
import { AppSource } from '../core/config/app-source';
import { ErrorCode } from '../core/constants/error-codes';

const account = '/api/v2.0/account';

/** What `ifActivated` fails with when the account still waits for its activation. */
export const notActivated = ErrorCode[71200];

/** Everything around an account before its member signs in. */
@Injectable({ providedIn: 'root' })
export class RegisterService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);

  /** Tells whether an account holds the address, and whether it is activated. */
  checkEmailAvailableV2(email: string): Observable<EmailCheckResult> {
    return this.#http.get<EmailCheckResult>(`${account}/check-email/${encodeURIComponent(email)}/`);
  }

  /** Sends a request about an account, unless the account still waits for its activation. */
  ifActivated<T>(email: string, send: () => Observable<T>): Observable<T> {
    return this.checkEmailAvailableV2(email).pipe(
      switchMap(({ accountCode }) =>
        notActivated.matches(accountCode) ? throwError(() => notActivated) : send(),
      ),
    );
  }

  signupNavira(form: SimpleSignupRequest): Observable<SignupResult> {
    return this.#http.post<SignupResult>(`${account}/signup-simple`, form);
  }

  /** Makes an account from one that the traveller has with HalcyraMiles. */
  signupNaviraFromHalcyraAcc(form: LoyaltySignupRequest): Observable<SignupResult> {
    return this.#http.post<SignupResult>(`${account}/signup-loyalty`, form);
  }

  resendEmailActivation(email: string): Observable<SignupResult> {
    const request: ResendActivationRequest = { email, source: this.#source.name };
    const path = [email, request.source].map(encodeURIComponent).join('/');
    return this.#http.put<SignupResult>(`${account}/resend-activation/${path}`, JSON.stringify(request));
  }

  ActivateUserV2(link: ActivationRequest): Observable<unknown> {
    return this.#http.put(`${account}/activate-email`, JSON.stringify(link), { params: link });
  }
}
