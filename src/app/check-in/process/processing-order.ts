/**
 * Starts the check-ins, none of which fails, and resolves when the traveller has waited long enough. Those that
 * are still under way then go on.
 */
export type ProcessingOrder = (checkIns: readonly (() => Promise<void>)[]) => Promise<void>;

/** The first answer ends the wait. */
export const allAtOnce: ProcessingOrder = (checkIns) => Promise.race(checkIns.map((checkIn) => checkIn()));

/** The last answer ends the wait. */
export const oneAfterAnother: ProcessingOrder = async (checkIns) => {
  for (const checkIn of checkIns) await checkIn();
};
