import { minutesCompare } from '../dates/calendar';
import { clock } from '../dates/clock';

/** Whole minutes that a session serves before it is renewed. */
const serviceMinutes = 15;

/** A session without a stamp counts as young: the festival's guest session has none. */
export function isStale(since: string | undefined): boolean {
  return since !== undefined && minutesCompare(clock.now(), since) > serviceMinutes;
}
