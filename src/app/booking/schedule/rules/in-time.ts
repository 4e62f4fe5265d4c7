import type { FlightInfo } from 'contract/availability';

/**
 * Whether each journey of a trip leaves after the one before it has landed, which is at the same place and by the same
 * clock. The airline sells and moves no others.
 */
export function isInTime(trip: readonly Pick<FlightInfo, 'std' | 'sta'>[]): boolean {
  return trip.every(({ std }, place) => !place || std >= trip[place - 1]!.sta);
}
