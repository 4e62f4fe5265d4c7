import type { SurpriseEventItem } from 'contract/addons';
import type { SurpriseSsr } from '../../../../travel/add-ons/add-on-segment';

/** Surprises that the crew serves on one flight. */
const quota = 5;

/** Whether one more can be picked, with so many left on the flight and so many taken by this booking. */
export function hasRoom(available: number, taken: number): boolean {
  if (available === 0) return false;
  return taken + available === quota || (available >= taken && !(available === 1 && taken === 1));
}

/** An item that is named after an occasion takes the place of another one chosen for it, and of all beside that. */
export function displacesAll(item: SurpriseEventItem, chosen: readonly SurpriseSsr[]): boolean {
  return chosen.some(({ event, ssrCode }) => event === item.name && ssrCode !== item.ssrCode);
}
