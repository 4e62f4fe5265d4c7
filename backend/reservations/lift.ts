import { type Flight, departs, segmentKey } from '../network/timetable.ts';
import { type Booking, type CheckIn, stateOf } from './booking.ts';

/** How far a passenger has come on a flight, in the order of the wire's numbers. */
export const liftStatuses = ['Default', 'CheckedIn', 'Boarded', 'NoShow'] as const;
export type LiftStatus = (typeof liftStatuses)[number];

export function findCheckIn({ checkIns }: Booking, traveller: number, flight: Flight): CheckIn | undefined {
  const key = segmentKey(flight);
  return checkIns.find((one) => one.traveller === traveller && one.flight === key);
}

/** Once a flight has left, everybody who paid was on it, by way of the counter if need be, except the no-shows. */
export function liftOf(booking: Booking, traveller: number, flight: Flight, now: number): LiftStatus {
  const checkIn = findCheckIn(booking, traveller, flight);
  if (checkIn?.isNoShow) return 'NoShow';
  if (departs(flight) < now && stateOf(booking, now) === 'confirmed') return 'Boarded';
  return checkIn ? 'CheckedIn' : 'Default';
}
