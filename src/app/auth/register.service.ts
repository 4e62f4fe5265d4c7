import { HttpClient, type HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, throwError } from 'rxjs';
import type {
  ActivationRequest,
  ConfirmEmailRequest,
  EmailCheckResult,
  LoyaltySignupRequest,
  ResendActivationRequest,
  SignupResult,
  SimpleSignupRequest,
} from 'contract/account';
import type { LoyaltyApiRequest, LoyaltyApiResponse } from 'contract/loyalty';
import { AppSource } from '../core/config/app-source';
import { ErrorCode } from '../core/constants/error-codes';
import { asForm } from '../core/form-body';
import { askProgramme } from '../api/ask-programme';
import { withoutToken } from '../core/request-context';

const account = '/api/v2.0/account';
const olderAccount = '/api/account';

/** The error of `ifActivated` for an account that isn't activated yet. */
export const notActivated = ErrorCode[71200];

/** The calls that register an account, check it and activate it. */
@Injectable({ providedIn: 'root' })
export class RegisterService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);

  /** Tells whether an account holds the address, and whether it is activated. */
  checkEmailAvailableV2(email: string): Observable<EmailCheckResult> {
    return this.#http.get<EmailCheckResult>(`${account}/check-email/${encodeURIComponent(email)}/`);
  }

  /** Sends a request about an account, or fails with `notActivated`. */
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
    return this.#follow(`${account}/activate-email`, link, withoutToken());
  }

  // The first generation of the account calls.

  RegisterUser(form: SimpleSignupRequest): Observable<SignupResult> {
    return this.#http.post<SignupResult>(`${olderAccount}/signup`, ...asForm(form));
  }

  ActivateUser(link: ConfirmEmailRequest): Observable<unknown> {
    return this.#follow(`${olderAccount}/ConfirmEmail`, link);
  }

  /** True if the back end refuses the address as taken, but also if the check itself fails. */
  IsUserRegistered(email: string): Observable<boolean> {
    return this.#http.get(`${olderAccount}/CheckExistingEmailMember`, { params: { email } }).pipe(
      map(() => false),
      catchError(() => of(true)),
    );
  }

  SendEmailActiveUser(email: string): Observable<SignupResult> {
    return this.#http.get<SignupResult>(`${olderAccount}/SendEmailActiveMember`, { params: { email } });
  }

  // Registration with the frequent-flyer programmes themselves: TrailMiles' lists, then HalcyraMiles' members.

  TrailSalutations(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/orvane/Salutations', request);
  }

  getTrailCountries(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/orvane/country', request);
  }

  Enrollment(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/lumora/enrollment', request);
  }

  checkEmailAvailable(request: LoyaltyApiRequest): Observable<LoyaltyApiResponse> {
    return askProgramme(this.#http, '/api/lumora/membervalidate', request);
  }

  /** Sends a link's parameters twice, as the back end expects: in the query, and as text in the body. */
  #follow(path: string, link: Record<string, string>, context?: HttpContext): Observable<unknown> {
    return this.#http.put(path, JSON.stringify(link), { params: link, context });
  }
}
