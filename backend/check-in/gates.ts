import type { BookedLeg } from '../../contract/reservation.ts';
import { Random } from '../frame/random.ts';
import { hubs } from '../network/route-table.ts';

/** Returns the gate of a leg, which is always the same. Only hubs have piers, named by letters. */
export function gateOf({ departureStation, flightDesignator, std }: BookedLeg): string {
  const random = new Random(`gate ${departureStation} ${flightDesignator.flightNumber} ${std}`);
  return hubs.some((hub) => hub === departureStation)
    ? `${random.pick([...'ABCDEF'])}${random.between(1, 12)}`
    : `${random.between(1, 6)}`;
}
