import { distance } from '../network/stations.ts';
import type { Itinerary } from '../network/timetable.ts';

/** The airline's own frequent-flyer programme, and its parent group's. */
export type MilesProgramme = 'trailMiles' | 'halcyraMiles';

/** Miles that a journey costs one passenger in the airline's own programme. Every journey has a price. */
export function trailMilesPrice(flights: Itinerary): number {
  return awardPrice(flights, 7);
}

/** The same in the parent group's programme. 0 for a journey with a turboprop, which it doesn't sell. */
export function halcyraMilesPrice(flights: Itinerary): number {
  return flights.some(({ aircraft }) => aircraft === 'ATR') ? 0 : awardPrice(flights, 9);
}

/** Miles earned in either programme: one for every thousand rupiah of fare. */
export function earnedMiles(fare: number): number {
  return Math.floor(fare / 1_000);
}

function awardPrice(flights: Itinerary, perKilometre: number): number {
  const kilometres = distance(flights[0]!.from, flights.at(-1)!.to);
  return 2_000 + Math.round((kilometres * perKilometre) / 500) * 500;
}
