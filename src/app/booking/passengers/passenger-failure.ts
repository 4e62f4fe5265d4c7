import type { FailureManner } from '../../core/http/failure-report';

/** How to report that the airline hasn't accepted the passengers. */
export const passengerFailure: FailureManner = {
  text: ({ statusMessage, error }) => statusMessage || error || 'passengers.failed',
};
