import { isRefusal } from '../../api/failures';
import { injectFailureReport, unlessServerFails } from '../../core/http/failure-report';

/** The airline's message for an unknown code. */
const noSuchBooking = 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED';

/** Returns the key of the advice for a booking that didn't load. For an unknown code, trying again won't help. */
export function loadAdvice(failure: unknown): string {
  return isRefusal(failure) ? 'itin.no_code.advice' : 'load.failed.advice';
}

/** Reports why a booking didn't load: in the airline's words, except for an unknown code. */
export function injectLoadFailure() {
  return injectFailureReport({
    ...unlessServerFails,
    text: ({ statusMessage }) =>
      statusMessage === noSuchBooking ? 'err.itinerary.not_found' : statusMessage,
  });
}
