/**
 * Starts the check-ins, whose promises reject if they are refused, and resolves when the result can be shown.
 * Those that are still running then go on.
 */
export type ProcessingOrder = (checkIns: readonly (() => Promise<void>)[]) => Promise<void>;

/** The first success ends the wait, or else the last answer: a refusal says nothing about the other passengers. */
export const allAtOnce: ProcessingOrder = (checkIns) =>
  Promise.any(checkIns.map((checkIn) => checkIn())).catch(() => {});

/** The last answer ends the wait. */
export const oneAfterAnother: ProcessingOrder = async (checkIns) => {
  for (const checkIn of checkIns) await checkIn().catch(() => {});
};
