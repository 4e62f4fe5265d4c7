import type { FlightInfo } from 'contract/availability';

/**
 * Whether each journey of a trip leaves after the one before it has landed. Both are local times of the same
 * station. The airline accepts no other trips.
 */
export function isInTime(trip: readonly Pick<FlightInfo, 'std' | 'sta'>[]): boolean {
  return trip.every(({ std }, place) => !place || std >= trip[place - 1]!.sta);
}
