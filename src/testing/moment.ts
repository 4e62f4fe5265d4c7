/**
 * Waits until what has begun is over, such as steps in the browser's history. Counts turns of the event loop, since
 * on a busy machine, milliseconds pass without any.
 */
export async function moment(): Promise<void> {
  for (let turn = 0; turn < 30; turn++) await new Promise((resolve) => setTimeout(resolve));
}
