import type { SurpriseEventItem } from 'contract/addons';
import type { SurpriseSsr } from '../../../../travel/add-ons/add-on-segment';

/** Surprises that the crew serves on one flight. */
const quota = 5;

/** Whether one more can be chosen: `available` are left on the flight, `taken` are in this booking. */
export function hasRoom(available: number, taken: number): boolean {
  if (available === 0) return false;
  return taken + available === quota || (available >= taken && !(available === 1 && taken === 1));
}

/** Whether an item replaces all chosen ones: it is named after an occasion for which another was chosen. */
export function displacesAll(item: SurpriseEventItem, chosen: readonly SurpriseSsr[]): boolean {
  return chosen.some(({ event, ssrCode }) => event === item.name && ssrCode !== item.ssrCode);
}
