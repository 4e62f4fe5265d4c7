import { type FailureManner, injectFailureReport } from '../../core/http/failure-report';

const manner: FailureManner = {
  silent: [],
  text: () => 'Please try again later.',
  toast: { duration: 5000 },
};

/** Tells of hotels or rooms that couldn't be looked up. */
export const injectHotelFailureReport = () => injectFailureReport(manner);
