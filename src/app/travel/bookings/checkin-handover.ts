/*
 * Carries only a booking's code to check-in, in upper case however it was typed: `abc123` arrives
 * as `ABC123`.
 */
import { Handover } from '../../core/page-state/handover';

/** Opens check-in, which loads the booking itself. */
export interface CheckinHandover {
  upcomingSchedule: { recordLocator: string };
}

export const CHECKIN_HANDOVER = new Handover<CheckinHandover>(['upcomingSchedule']);

export function checkinOf(code: string): CheckinHandover {
  return { upcomingSchedule: { recordLocator: code.toUpperCase() } };
}
