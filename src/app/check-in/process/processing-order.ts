/**
 * Starts the check-ins, whose promises never reject, and resolves when the result can be shown. Those that
 * are still running then go on.
 */
export type ProcessingOrder = (checkIns: readonly (() => Promise<void>)[]) => Promise<void>;

/** The first answer ends the wait. */
export const allAtOnce: ProcessingOrder = (checkIns) => Promise.race(checkIns.map((checkIn) => checkIn()));

/** The last answer ends the wait. */
export const oneAfterAnother: ProcessingOrder = async (checkIns) => {
  for (const checkIn of checkIns) await checkIn();
};
