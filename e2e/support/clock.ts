import type { BrowserContext } from '@playwright/test';

/** Sets the time in every page of a browser. It runs on from there. */
export async function startClock(context: BrowserContext, now: string): Promise<void> {
  // Otherwise the clock says when the page has read an event, and not when it came: to a busy page, a double tap would
  // be two taps.
  await context.addInitScript(() => {
    const own = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
    Object.defineProperty(UIEvent.prototype, 'timeStamp', own);
  });
  await context.clock.setSystemTime(now);
  // This clock lets one timer without a delay overtake another, which no browser does: of two quick steps back, the
  // app would then take the second first.
  await context.addInitScript(() => {
    const { setTimeout } = globalThis;
    const inTurn = (act: VoidFunction, delay = 0, ...values: []) =>
      setTimeout(act, Math.max(delay, 1), ...values);
    globalThis.setTimeout = inTurn as typeof setTimeout;
  });
}
