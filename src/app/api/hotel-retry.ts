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
  /** Renews the sign-in that the hotel session depends on; undefined if that isn't possible. */
  account: () => Observable<unknown> | undefined;
  /** Renews the hotel session itself. */
  hotelSession?: () => Observable<unknown>;
}

/** Repeats a failed hotel request after it has renewed the session. */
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
