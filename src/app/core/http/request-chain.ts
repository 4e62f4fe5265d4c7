import { HttpErrorResponse, type HttpInterceptorFn, type HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, of, switchMap, throwError } from 'rxjs';
import { START_CONFIG } from '../config/start-config';
import { AuthenticationService } from '../session/authentication.service';
import { CredentialsService } from '../session/credentials.service';
import { isOutage } from '../session/session-age';
import type { ApiErrorBody } from './api-error-body';
import { SKIP_SESSION_WAIT, isWithoutToken, RENEWAL, WITHOUT_RENEWAL } from '../request-context';

/** Sends relative addresses to the airline's back end, and keeps its answers out of the browser's cache. */
export const BaseUrlInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    /^https?:/i.test(request.url)
      ? request
      : request.clone({ url: inject(START_CONFIG).serverUrl + request.url, cache: 'no-store' }),
  );

/**
 * Renews a session that the airline refuses, and repeats the request: a refused call has had no effect. Any
 * other failure goes to the caller, who alone knows whether the call may be repeated.
 */
export const RenewalInterceptor: HttpInterceptorFn = (request, next) => {
  const credentials = inject(CredentialsService);
  const authentication = inject(AuthenticationService);
  const token = credentials.activeCredentials?.access_token;
  if (!isOfSession(request) || request.context.get(WITHOUT_RENEWAL)) return next(request);
  return next(request).pipe(
    catchError((failure: HttpErrorResponse) => {
      if (failure.status !== 401) return throwError(() => failure);
      // Another request may have been refused, and renewed the session, before this one.
      const now = credentials.activeCredentials;
      return (now && now.access_token !== token ? of(now) : authentication.refreshSignature()).pipe(
        // If the airline can't be reached, the caller gets that failure: the 401 would end the session.
        catchError((reason: unknown) => throwError(() => (isOutage(reason) ? reason : failure))),
        switchMap((session) => next(request.clone(request.context.get(RENEWAL)(session)))),
      );
    }),
  );
};

/** All requests but the sign-in itself and those that carry no token. */
function isOfSession(request: HttpRequest<unknown>): boolean {
  return !request.url.includes('/oauth/') && !isWithoutToken(request);
}

/** Remembers the last token seen, which goes on being sent until there is a new one. */
@Injectable({ providedIn: 'root' })
class LastSession {
  readonly #credentials = inject(CredentialsService);
  #token?: string;

  get token(): string | undefined {
    return (this.#token = this.#credentials.activeCredentials?.access_token ?? this.#token);
  }
}

export const BearerTokenInterceptor: HttpInterceptorFn = (request, next) => {
  const lastSession = inject(LastSession);
  const send = () => {
    const token = lastSession.token;
    return next(token ? request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }) : request);
  };
  if (isWithoutToken(request)) return next(request);
  if (!needsSession(request)) return send();
  // If no session can be opened, the request is sent all the same: the back end's refusal says what is wrong.
  return inject(AuthenticationService)
    .whenSignedIn()
    .pipe(
      catchError(() => of(false)),
      switchMap(send),
    );
};

/** Whether a request has to wait for a session. Lists and look-ups are open to everybody. */
function needsSession(request: HttpRequest<unknown>): boolean {
  return request.method !== 'GET' && isOfSession(request) && !request.context.get(SKIP_SESSION_WAIT);
}

export const OfflineInterceptor: HttpInterceptorFn = (request, next) => {
  if (navigator.onLine) return next(request);
  const error: ApiErrorBody = { isNetwork: true, isDown: true, msg: 'No internet connection' };
  return throwError(() => new HttpErrorResponse({ status: 0, url: request.url, error }));
};
