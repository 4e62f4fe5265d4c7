import type { BrowserContext } from '@playwright/test';

/** Sets the time in every page of a browser. It runs on from there. */
export async function startClock(context: BrowserContext, now: string): Promise<void> {
  // Restores the time at which an event has occurred. The fake clock has the time at which the page handles
  // it: on a busy page, a double tap would become two taps.
  await context.addInitScript(() => {
    const own = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
    Object.defineProperty(UIEvent.prototype, 'timeStamp', own);
  });
  await context.clock.setSystemTime(now);
  // The fake clock may run timers without a delay in the wrong order, which no browser does: of two quick
  // steps back, the app would handle the second one first.
  await context.addInitScript(() => {
    const { setTimeout } = globalThis;
    const inTurn = (act: VoidFunction, delay = 0, ...values: []) =>
      setTimeout(act, Math.max(delay, 1), ...values);
    globalThis.setTimeout = inTurn as typeof setTimeout;
  });
}
