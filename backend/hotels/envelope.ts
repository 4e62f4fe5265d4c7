import type { HotelApiEnvelope } from '../../contract/hotel.ts';

export function success<Data>(data: Data): HotelApiEnvelope<Data> {
  return { code: 'SUCCESS', message: '', errors: [], data };
}

/** The hotel partner's refusals are ordinary answers with another `code`. */
export function refusal(code: string, message: string): HotelApiEnvelope<null> {
  return { code, message, errors: [message], data: null };
}

export const unauthorized = refusal('UNAUTHORIZED', 'The hotel session has ended.');
