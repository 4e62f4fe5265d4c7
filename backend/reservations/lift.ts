import { type Flight, departs, segmentKey } from '../network/timetable.ts';
import { type Booking, type CheckIn, stateOf } from './booking.ts';

/** The states of a passenger on a flight. On the wire they are numbers: the indexes in this list. */
export const liftStatuses = ['Default', 'CheckedIn', 'Boarded', 'NoShow'] as const;
export type LiftStatus = (typeof liftStatuses)[number];

export function findCheckIn({ checkIns }: Booking, traveller: number, flight: Flight): CheckIn | undefined {
  const key = segmentKey(flight);
  return checkIns.find((one) => one.traveller === traveller && one.flight === key);
}

/** Once a flight has left, all passengers who have paid count as boarded, except for no-shows. */
export function liftOf(booking: Booking, traveller: number, flight: Flight, now: number): LiftStatus {
  const checkIn = findCheckIn(booking, traveller, flight);
  if (checkIn?.isNoShow) return 'NoShow';
  if (departs(flight) < now && stateOf(booking, now) === 'confirmed') return 'Boarded';
  return checkIn ? 'CheckedIn' : 'Default';
}
