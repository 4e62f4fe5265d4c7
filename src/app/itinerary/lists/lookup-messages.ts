import { failureToast } from '../../core/overlays/overlays.service';

// What the guests' pages say of a booking that wasn't found. In English for everybody.
export const wrongLastName = 'Booking number or last name not found';
export const unknownBooking = 'Booking number or email not found';

export const lookupToast = { ...failureToast, duration: 5000 };

/** Whatever the airline refuses counts as a wrong code. */
export const failedLookup = { silent: [504], text: () => unknownBooking };
