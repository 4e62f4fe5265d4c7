import { HttpContextToken, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, EMPTY, filter, throwError } from 'rxjs';
import { isForStranger } from '../request-context';
import { CredentialsService } from '../session/credentials.service';

/** The member who sent a request first, should it be sent again. Guests are all one. */
const ASKED_BY = new HttpContextToken<string | undefined>(() => undefined);

/**
 * An answer reaches only whoever asked. Who has signed in or out since then, here or in another tab, hears neither it
 * nor a refusal: the request ends without a value, and with it all that would have followed.
 */
export const OwnerInterceptor: HttpInterceptorFn = (request, next) => {
  const credentials = inject(CredentialsService);
  const { context } = request;
  if (isForStranger(request)) return next(request);
  const member = () => credentials.credentials?.user_id;
  if (!context.has(ASKED_BY)) context.set(ASKED_BY, member());
  const isStillThere = () => member() === context.get(ASKED_BY) && !credentials.isOutdated();
  if (!isStillThere()) return EMPTY;
  return next(request).pipe(
    filter(isStillThere),
    catchError((failure: unknown) => (isStillThere() ? throwError(() => failure) : EMPTY)),
  );
};
