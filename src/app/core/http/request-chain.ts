import {
  HttpContext,
  HttpContextToken,
  HttpErrorResponse,
  type HttpInterceptorFn,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, of, switchMap, throwError } from 'rxjs';
import type { AuthCredentials } from '../session/auth-credentials';
import { APP_CONFIG } from '../config/config';
import { AuthenticationService } from '../session/authentication.service';
import { CredentialsService } from '../session/credentials.service';
import { sessionStore } from '../session/session-storage';
import type { ApiErrorBody } from './api-error-body';

/** For requests to strangers, who mustn't see the session's token. */
const WITHOUT_TOKEN = new HttpContextToken(() => false);
export const withoutToken = () => new HttpContext().set(WITHOUT_TOKEN, true);

/** For requests that bring their own proof, such as the token of a mailed link: no session is opened for them. */
const WITHOUT_SESSION = new HttpContextToken(() => false);
export const withoutSession = () => new HttpContext().set(WITHOUT_SESSION, true);

/** Relative addresses mean the airline's back end, of whose answers no browser may keep a copy. */
export const BaseUrlInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    /^https?:/i.test(request.url)
      ? request
      : request.clone({ url: inject(APP_CONFIG).serverUrl + request.url, cache: 'no-store' }),
  );

/**
 * The festival's guest session belongs to nobody, and has no age by which a page would renew it in time. So it is
 * renewed when the airline refuses it, and what was being sent goes out once more.
 */
export const RenewalInterceptor: HttpInterceptorFn = (request, next) => {
  const credentials = inject(CredentialsService);
  const authentication = inject(AuthenticationService);
  const session = credentials.activeCredentials;
  if (session?.user_id !== '' || request.url.includes('/oauth/')) return next(request);
  return next(request).pipe(
    catchError((failure: HttpErrorResponse) => {
      if (failure.status !== 401) return throwError(() => failure);
      // Another request may have been refused, and renewed it, before this one.
      const isRenewed = credentials.activeCredentials?.access_token !== session.access_token;
      return (isRenewed ? of(session) : authentication.loginB2c()).pipe(
        catchError(() => throwError(() => failure)),
        switchMap(() => next(request)),
      );
    }),
  );
};

/** Remembers the last session seen, whose token goes on being sent until there is a new one. */
@Injectable({ providedIn: 'root' })
class LastSession {
  #session?: AuthCredentials;

  get token(): string | undefined {
    this.#session = sessionStore.member.get() ?? sessionStore.guest.get() ?? this.#session;
    return this.#session?.access_token;
  }
}

export const BearerTokenInterceptor: HttpInterceptorFn = (request, next) => {
  const lastSession = inject(LastSession);
  const send = () => {
    const token = lastSession.token;
    return next(token ? request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }) : request);
  };
  if (request.context.get(WITHOUT_TOKEN) || /weather|partners/i.test(request.url)) return next(request);
  if (!needsSession(request)) return send();
  // Without a session, the back end says best what is wrong.
  return inject(AuthenticationService)
    .whenSignedIn()
    .pipe(
      catchError(() => of(false)),
      switchMap(send),
    );
};

/** Lists and lookups are open to everybody; whatever changes something runs on a session. */
function needsSession(request: HttpRequest<unknown>): boolean {
  return (
    request.method !== 'GET' && !request.url.includes('/oauth/') && !request.context.get(WITHOUT_SESSION)
  );
}

export const OfflineInterceptor: HttpInterceptorFn = (request, next) => {
  if (navigator.onLine) return next(request);
  const error: ApiErrorBody = { isNetwork: true, isDown: true, msg: 'No internet connection' };
  return throwError(() => new HttpErrorResponse({ status: 0, url: request.url, error }));
};
