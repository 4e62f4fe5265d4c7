import { HttpErrorResponse } from '@angular/common/http';

/** The body of a failed request. Each controller of the back end fills only the fields of its own format. */
export interface ApiErrorBody {
  /** Most controllers: the result code and the sentence that screens show. */
  statusCode?: number;
  statusMessage?: string;
  /** The device is offline; nothing was sent. */
  isNetwork?: boolean;
  isDown?: boolean;
  msg?: string;
  /** Token endpoint: an OAuth error code, and a sentence or a result code. Some others: the failure text. */
  error?: string;
  error_description?: string;
  /** Loyalty and password controllers. */
  errorCode?: string;
  errorMessage?: string;
  /** Registration. */
  code?: number | string;
  detail?: string[];
  message?: string;
  /** Refused fields with their faults. */
  modelState?: Record<string, string[]> & { message?: string | string[] };
}

/** The `statusCode` with which a search is refused in a sentence that is meant for the traveller. */
export const refusedWithReason = 62773;

/**
 * The sentence in which the airline says why it has refused a request. Undefined if its server has failed, if
 * there is only a code, or if the session is over, of which the request chain tells the traveller.
 */
export function refusalReason(failure: unknown): string | undefined {
  const isRefused = failure instanceof HttpErrorResponse && failure.status < 500 && failure.status !== 401;
  const { statusMessage } = errorBody(failure);
  return isRefused && statusMessage?.includes(' ') ? statusMessage : undefined;
}

/** The body of a failed request; empty for any other failure. */
export function errorBody(failure: unknown): ApiErrorBody {
  const body: unknown = failure instanceof HttpErrorResponse ? failure.error : undefined;
  // When the connection breaks, `error` is the browser's own, whose message doesn't come from the airline.
  return typeof body === 'object' && body !== null && !(body instanceof Error) ? body : {};
}
