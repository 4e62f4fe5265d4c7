import { injectFailureReport, unlessServerFails } from '../../core/http/failure-report';

/** The airline's message for an unknown code. */
const noSuchBooking = 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED';

/** Reports why a booking didn't load: in the airline's words, except for an unknown code. */
export function injectLoadFailure() {
  return injectFailureReport({
    ...unlessServerFails,
    text: ({ statusMessage }) =>
      statusMessage === noSuchBooking ? 'err.itinerary.not_found' : statusMessage,
  });
}
