import { injectFailureReport } from '../../core/http/failure-report';

/** The airline's word for a code that it doesn't know. */
const noSuchBooking = 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED';

/** Tells in the airline's words why a booking didn't load. Only its word for an unknown code is no sentence. */
export function injectLoadFailure() {
  return injectFailureReport({
    text: ({ statusMessage }) =>
      statusMessage === noSuchBooking ? 'err.itinerary.not_found' : statusMessage,
  });
}
