import { HttpContextToken, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, EMPTY, filter, throwError } from 'rxjs';
import { isForStranger } from '../request-context';
import { CredentialsService } from '../session/credentials.service';
import { PaymentAtWork } from '../session/payment-at-work';

/** The member who sent a request first, should it be sent again. Guests are all one. */
const ASKED_BY = new HttpContextToken<string | undefined>(() => undefined);

/**
 * An answer reaches only whoever asked. After a sign-in or sign-out since then, here or in another tab, neither it nor
 * a refusal arrives: the request ends without a value, and with it all that would have followed. What another tab does
 * counts only once a payment here has ended.
 */
export const OwnerInterceptor: HttpInterceptorFn = (request, next) => {
  const credentials = inject(CredentialsService);
  const payment = inject(PaymentAtWork);
  const { context } = request;
  if (isForStranger(request)) return next(request);
  const member = () => credentials.credentials?.user_id;
  if (!context.has(ASKED_BY)) context.set(ASKED_BY, member());
  const isStillThere = () =>
    member() === context.get(ASKED_BY) && (!!payment.end || !credentials.isOutdated());
  if (!isStillThere()) return EMPTY;
  return next(request).pipe(
    filter(isStillThere),
    catchError((failure: unknown) => (isStillThere() ? throwError(() => failure) : EMPTY)),
  );
};
