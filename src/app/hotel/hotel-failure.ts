import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { ToastOptions } from '@ionic/angular';
import type { HotelApiEnvelope } from 'contract/hotel';
import { EmptyError } from 'rxjs';
import { errorBody } from '../core/http/api-error-body';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';
import { hotelSearch } from './steps';

const log = new Logger('Hotel');

interface HotelFailureManner {
  /** The message if the hotel gives no reason. */
  otherwise?: string;
  /** Whether to add the details to the hotel's message. */
  withErrors?: boolean;
  toast?: ToastOptions;
}

/** Whether the hotel's session is over. A new search opens another one. */
export const isSessionOver = (failure: unknown) => refusalIn(failure).code === 'UNAUTHORIZED';

/**
 * Returns a function that tells the traveller why a call has failed, in the hotel's own words if it has any.
 * Goes to the search if the hotel's session is over.
 */
export function injectHotelFailure({
  otherwise = 'Something went wrong.',
  withErrors,
  toast,
}: HotelFailureManner): (failure: unknown) => void {
  const overlays = inject(Overlays);
  const navigation = inject(NavController);

  return (failure) => {
    // The request ended without a value: its page was left, or the traveller has signed in or out since.
    if (failure instanceof EmptyError) return;
    log.error(failure);
    const { message, errors } = refusalIn(failure);
    // `ErrorHandlerInterceptor` has already told of a missing connection.
    if (errorBody(failure).isNetwork) return;
    const details = withErrors && errors?.filter((one) => one !== message).join(',');
    void overlays.toast(message ? [message, details].filter(Boolean).join(': ') : otherwise, toast);

    if (isSessionOver(failure)) void navigation.navigateBack(hotelSearch);
  };
}

/** For hotels and rooms that are looked up. */
export const injectHotelLookupFailure = () =>
  injectHotelFailure({ otherwise: 'Please try again later.', toast: { duration: 5000 } });

/** Returns the hotel's refusal, which is the body of a successful response or an HTTP error. */
function refusalIn(failure: unknown): Partial<Pick<HotelApiEnvelope, 'code' | 'message' | 'errors'>> {
  if (failure instanceof HttpErrorResponse) {
    const { code, message } = errorBody(failure);
    return { code: String(code), message };
  }
  // The message of an error in the app itself is only for the log.
  return typeof failure === 'object' && !(failure instanceof Error) ? (failure ?? {}) : {};
}
