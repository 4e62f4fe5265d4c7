import type { FailureManner } from '../../core/http/failure-report';
import { failureToast } from '../../core/overlays/overlays.service';

/** The airline's word for a code that it doesn't know. */
export const noSuchBooking = 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED';

// What the pages say of a booking that wasn't found. In English for everybody.
export const wrongLastName = 'Booking number or last name not found';
export const unknownBooking = 'Booking number or email not found';

export const lookupToast = { ...failureToast, duration: 5000 };

/** Whatever the airline refuses counts as a wrong code. One that couldn't be asked knows nothing of it. */
export const failedLookup: FailureManner = {
  silent: [],
  text: (_, status) => (status >= 400 && status < 500 ? unknownBooking : undefined),
};
