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
  /** What to say where the hotel gives no reason. */
  otherwise?: string;
  /** What exactly is wrong follows the hotel's sentence. */
  withErrors?: boolean;
  toast?: ToastOptions;
}

/** The hotel's session lasts for a while only, and a search opens a new one. */
export const isSessionOver = (failure: unknown) => refusalIn(failure).code === 'UNAUTHORIZED';

/**
 * Tells the traveller why the hotel hasn't done what it was asked, in its own words if it has any, and leads to the search
 * if that alone helps.
 */
export function injectHotelFailure({
  otherwise = 'Something went wrong.',
  withErrors,
  toast,
}: HotelFailureManner): (failure: unknown) => void {
  const overlays = inject(Overlays);
  const navigation = inject(NavController);

  return (failure) => {
    // Whoever asked has gone.
    if (failure instanceof EmptyError) return;
    log.error(failure);
    const { message, errors } = refusalIn(failure);
    // Of a device without a connection the request chain has spoken already.
    if (errorBody(failure).isNetwork) return;
    const details = withErrors && errors?.filter((one) => one !== message).join(',');
    void overlays.toast(message ? [message, details].filter(Boolean).join(': ') : otherwise, toast);

    if (isSessionOver(failure)) void navigation.navigateBack(hotelSearch);
  };
}

/** For hotels and rooms that are looked up. */
export const injectHotelLookupFailure = () =>
  injectHotelFailure({ otherwise: 'Please try again later.', toast: { duration: 5000 } });

/** It refuses in the body of an answer that looks like any other, or by a status. */
function refusalIn(failure: unknown): Partial<Pick<HotelApiEnvelope, 'code' | 'message' | 'errors'>> {
  if (failure instanceof HttpErrorResponse) {
    const { code, message } = errorBody(failure);
    return { code: String(code), message };
  }
  // What went wrong in the app itself is for the log.
  return typeof failure === 'object' && !(failure instanceof Error) ? (failure ?? {}) : {};
}
