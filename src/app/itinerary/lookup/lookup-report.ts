import { inject } from '@angular/core';
import { isRefusalStatus } from '../../api/failures';
import { injectFailureReport } from '../../core/http/failure-report';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { WrongLastName } from '../../travel/bookings/booking-lookup';

// In English for everybody.
export const wrongLastName = 'Booking number or last name not found';
const unknownBooking = 'Booking number or email not found';

export const lookupToast = { ...failureToast, duration: 5000 };

/**
 * Tells why a booking wasn't found, in texts or their keys. Whatever the airline refuses counts as a wrong code, but
 * for a session that is over, of which the traveller has heard. An airline that couldn't be asked knows nothing of it.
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
