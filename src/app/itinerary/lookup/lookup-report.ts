import { inject } from '@angular/core';
import { isRefusalStatus } from '../../api/failures';
import { injectFailureReport } from '../../core/http/failure-report';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { WrongLastName } from '../../travel/bookings/booking-lookup';

// Always in English.
export const wrongLastName = 'Booking number or last name not found';
const unknownBooking = 'Booking number or email not found';

export const lookupToast = { ...failureToast, duration: 5000 };

/**
 * Returns a function that tells why a booking wasn't found. Each text may be a key. Any refusal counts as a
 * wrong code, except for an ended session, which isn't reported again. Other failures get the general
 * message.
 */
export function injectLookupReport({
  wrongName = wrongLastName,
  unknownCode = unknownBooking,
  toast = lookupToast,
} = {}): (failure: unknown) => void {
  const overlays = inject(Overlays);
  const report = injectFailureReport({
    silent: [401],
    text: (_, status) => (isRefusalStatus(status) ? unknownCode : undefined),
    toast,
  });

  return (failure) => {
    if (failure instanceof WrongLastName) void overlays.toast(wrongName, toast);
    else report(failure);
  };
}
