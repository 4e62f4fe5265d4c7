import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import type { HotelApiEnvelope } from 'contract/hotel';
import { errorBody } from '../core/http/api-error-body';
import { type FailureManner, injectFailureReport } from '../core/http/failure-report';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';

const log = new Logger('Hotel');

const lookupManner: FailureManner = {
  silent: [],
  text: () => 'Please try again later.',
  toast: { duration: 5000 },
};

/** Tells of hotels or rooms that couldn't be looked up. */
export const injectHotelLookupFailure = () => injectFailureReport(lookupManner);

interface HotelFailureManner {
  /** What exactly is wrong follows the hotel's sentence. */
  withErrors?: boolean;
  toast?: ToastOptions;
}

/**
 * Tells the traveller why a step of the order has failed, in the hotel's own words if it has any. It refuses in the
 * body of an answer that looks like any other, or by a status.
 */
export function injectHotelFailure({ withErrors, toast }: HotelFailureManner): (failure: unknown) => void {
  const overlays = inject(Overlays);

  return (failure) => {
    log.error(failure);
    const { message, errors } = refusalIn(failure);
    // Of a device without a connection the request chain has spoken already.
    if (errorBody(failure).isNetwork) return;
    const details = withErrors && errors?.filter((one) => one !== message).join(',');
    void overlays.toast(
      message ? [message, details].filter(Boolean).join(': ') : 'Something went wrong.',
      toast,
    );
  };
}

function refusalIn(failure: unknown): Partial<Pick<HotelApiEnvelope, 'message' | 'errors'>> {
  if (failure instanceof HttpErrorResponse) return errorBody(failure);
  // What went wrong in the app itself is for the log.
  return typeof failure === 'object' && !(failure instanceof Error) ? (failure ?? {}) : {};
}
