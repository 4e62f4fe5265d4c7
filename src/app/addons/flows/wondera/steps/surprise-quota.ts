/** Rupiah, whichever item it is. */
export const surprisePrice = 395_000;

/** Surprises that the crew serves on one flight. */
const quota = 5;

/** Whether one more can be picked, with so many left on the flight and so many taken by this booking. */
export function hasRoom(available: number, taken: number): boolean {
  if (available === 0) return false;
  return taken + available === quota || (available >= taken && !(available === 1 && taken === 1));
}
