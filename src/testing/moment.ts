/**
 * Waits for 30 turns of the event loop: mostly enough for short work, such as a step in the browser's history. Counts
 * turns, since on a busy machine, milliseconds pass without any.
 */
export async function moment(): Promise<void> {
  for (let turn = 0; turn < 30; turn++) await new Promise((resolve) => setTimeout(resolve));
}
