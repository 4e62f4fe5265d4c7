import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  EMPTY,
  type MonoTypeOperatorFunction,
  of,
  type OperatorFunction,
  retry,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { Logger } from '../core/log/logger';

const log = new Logger('BookingService');
const repeats = 3;
/** Session ended, stopped by a firewall, too slow, too many requests: another attempt may succeed. */
const unjudged = [401, 403, 408, 429];

/**
 * Repeats a failed request up to three times, after one, two and three seconds. Not after a 400, which
 * completes the stream without a value, nor after a 401, which the request chain has tried to resolve.
 */
export function retryWithPatience<T>(): MonoTypeOperatorFunction<T> {
  return retry({
    delay: (failure: unknown, failures) => {
      const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
      log.debug(`Attempt ${failures} failed`, status);
      if (failures > repeats || status === 401) return throwError(() => failure);
      return status === 400 ? EMPTY : timer(failures * 1000);
    },
  });
}

/** For data that a screen can do without. */
export function nullOnFailure<T>(): OperatorFunction<T, T | null> {
  return catchError(() => of(null));
}

/**
 * Fails on an empty answer to a change, which may have been made or not. As after a lost answer, the caller
 * must read the booking before it sends anything again.
 */
export function failIfEmpty<Answer>(): MonoTypeOperatorFunction<Answer> {
  return tap((answer) => {
    if (!answer) throw new Error('The answer is empty');
  });
}

/** Emits a failure as a value, for callers that go on after it. */
export function failureAsValue<T>(): OperatorFunction<T, T | HttpErrorResponse> {
  return catchError((error: unknown) =>
    of(isFailure(error) ? error : new HttpErrorResponse({ error, status: 500 })),
  );
}

export function isFailure(value: unknown): value is HttpErrorResponse {
  return value instanceof HttpErrorResponse;
}

/** Whether the airline has received the request and rejected it, so that nothing has changed. */
export function isRefusal(failure: unknown): boolean {
  return isFailure(failure) && isRefusalStatus(failure.status);
}

export function isRefusalStatus(status: number): boolean {
  return status >= 400 && status < 500 && !unjudged.includes(status);
}
