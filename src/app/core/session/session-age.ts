import { HttpErrorResponse } from '@angular/common/http';
import { clock } from '../dates/clock';

/** Whole minutes that a session serves before it is renewed. */
const serviceMinutes = 15;

/** A session without a stamp counts as young: the festival's guest session has none. */
export function isStale(since: string | undefined): boolean {
  if (since === undefined) return false;
  return Math.trunc((clock.now().getTime() - Date.parse(since)) / 60_000) > serviceMinutes;
}

/**
 * Whether the airline hasn't judged a session, which may then still be valid. Only a 400 or a 401 refuses one:
 * a firewall that throttles answers 403 or 429, and the sign-in page of a public network comes with a 200.
 */
export function isOutage(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && failure.status !== 400 && failure.status !== 401;
}
