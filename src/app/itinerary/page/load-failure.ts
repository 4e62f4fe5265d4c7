import { injectFailureReport } from '../../core/http/failure-report';
import { noSuchBooking } from '../lookup/lookup-messages';

/** Tells in the airline's words why a booking didn't load. Only its word for an unknown code is no sentence. */
export function injectLoadFailure() {
  return injectFailureReport({
    text: ({ statusMessage }) =>
      statusMessage === noSuchBooking ? 'err.itinerary.not_found' : statusMessage,
  });
}
