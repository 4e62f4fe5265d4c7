import { HttpErrorResponse } from '@angular/common/http';
import { clock } from '../dates/clock';

/** Whole minutes that a session serves before it is renewed. */
const serviceMinutes = 15;

/** A session without a stamp counts as young: the festival's guest session has none. */
export function isStale(since: string | undefined): boolean {
  if (since === undefined) return false;
  return Math.trunc((clock.now().getTime() - Date.parse(since)) / 60_000) > serviceMinutes;
}

/** Whether the airline can't be reached or is down. Then any session may still be valid. */
export function isOutage(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && (failure.status === 0 || failure.status >= 500);
}
