import type { HotelApiEnvelope } from '../../contract/hotel.ts';

export function success<Data>(data: Data): HotelApiEnvelope<Data> {
  return { code: 'SUCCESS', message: '', errors: [], data };
}

/** The hotel partner refuses in the body of an answer that looks like any other. */
export function refusal(code: string, message: string): HotelApiEnvelope<null> {
  return { code, message, errors: [message], data: null };
}

export const unauthorized = refusal('UNAUTHORIZED', 'The hotel session has ended.');
