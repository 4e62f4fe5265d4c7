import { type MonoTypeOperatorFunction, type Observable, retry, throwError, timer } from 'rxjs';
import type { HotelApiEnvelope } from 'contract/hotel';

export interface RetryOptions {
  maxRetryAttempts?: number;
  /** Milliseconds by which each wait grows. */
  scalingDuration?: number;
  /** HTTP statuses after which there is no other attempt. */
  excludedStatusCodes?: readonly number[];
}

export interface Renewals {
  /** Opens the session anew that the hotel's hangs on; undefined when that can't be done. */
  account: () => Observable<unknown> | undefined;
  /** Has the hotel's own session renewed. */
  hotelSession?: () => Observable<unknown>;
}

/** Repeats a hotel request once whatever refused it has been renewed. */
export function retryHotel<T>(
  { account, hotelSession }: Renewals,
  { maxRetryAttempts = 3, scalingDuration = 1000, excludedStatusCodes = [] }: RetryOptions = {},
): MonoTypeOperatorFunction<T> {
  return retry({
    delay: (failure: Partial<HotelApiEnvelope & { status: number }> | undefined, failures) => {
      const giveUp = () => throwError(() => failure);
      if (failures > maxRetryAttempts || excludedStatusCodes.includes(failure?.status ?? 0)) return giveUp();
      if (!failure || failure.code === 'SUCCESS') return timer(failures * scalingDuration);
      if (failure.code === 'UNAUTHORIZED' && hotelSession) return hotelSession();
      return account() ?? giveUp();
    },
  });
}
