import type { FailureManner } from '../../core/http/failure-report';

/** What the traveller hears when the airline hasn't taken the passengers. */
export const passengerFailure: FailureManner = {
  silent: [504],
  text: ({ statusMessage, error }) => statusMessage || error || 'passengers.failed',
};
