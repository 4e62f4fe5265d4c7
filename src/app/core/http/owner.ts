import { HttpContextToken, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, EMPTY, filter, throwError } from 'rxjs';
import { PaymentAtWork } from '../payment-at-work';
import { isWithoutToken } from '../request-context';
import { CredentialsService } from '../session/credentials.service';

/** The member who sent a request, kept in case it is repeated. Undefined for guests. */
const ASKED_BY = new HttpContextToken<string | undefined>(() => undefined);

/**
 * Drops the answer to a request, or its failure, if the traveller has signed in or out since, here or in
 * another tab. The request then completes without a value, so that nothing meant for one traveller happens to
 * another. Changes in another tab count only once a payment in this one has ended.
 */
export const OwnerInterceptor: HttpInterceptorFn = (request, next) => {
  const credentials = inject(CredentialsService);
  const payment = inject(PaymentAtWork);
  const { context } = request;
  if (isWithoutToken(request)) return next(request);
  const member = () => credentials.credentials?.user_id;
  if (!context.has(ASKED_BY)) context.set(ASKED_BY, member());
  const isStillThere = () =>
    member() === context.get(ASKED_BY) && (!!payment.ended || !credentials.isOutdated());
  if (!isStillThere()) return EMPTY;
  return next(request).pipe(
    filter(isStillThere),
    catchError((failure: unknown) => (isStillThere() ? throwError(() => failure) : EMPTY)),
  );
};
