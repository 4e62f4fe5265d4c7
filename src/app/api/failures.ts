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
/** The session was over, the request too slow, or one of too many: another try may get another answer. */
const unjudged = [401, 408, 429];

/**
 * Repeats a failed request up to three times, after one, two and three seconds. A request that the airline calls wrong
 * ends without a value: repeating it helps nobody, nor does it after a 401, which the request chain has tried to mend.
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

/** For questions whose answer a screen can do without. */
export function nullOnFailure<T>(): OperatorFunction<T, T | null> {
  return catchError(() => of(null));
}

/**
 * For changes that count as made only once the airline says something to them. An empty answer leaves open whether they
 * were, like one that was lost: no refusal, so the booking is read before anything is sent again.
 */
export function failIfEmpty<Answer>(): MonoTypeOperatorFunction<Answer> {
  return tap((answer) => {
    if (!answer) throw new Error('The answer is empty');
  });
}

/** For callers that go on after a failure: it becomes the stream's one value. */
export function failureAsValue<T>(): OperatorFunction<T, T | HttpErrorResponse> {
  return catchError((error: unknown) =>
    of(isFailure(error) ? error : new HttpErrorResponse({ error, status: 500 })),
  );
}

export function isFailure(value: unknown): value is HttpErrorResponse {
  return value instanceof HttpErrorResponse;
}

/** The airline has heard the request and turned it down: no fault of the connection, and nothing has changed. */
export function isRefusal(failure: unknown): boolean {
  return isFailure(failure) && isRefusalStatus(failure.status);
}

export function isRefusalStatus(status: number): boolean {
  return status >= 400 && status < 500 && !unjudged.includes(status);
}
