// Measures moments by a page's own clock.
import type { Page } from '@playwright/test';

/** Waits for a change after which `place` contains `selector`. Resolves to when that is on the screen. */
export function seen(page: Page, selector: string, place = 'body'): Promise<number> {
  return page.evaluate(
    ([selector, place]) =>
      new Promise<number>((resolve) => {
        const around = document.querySelector(place)!;
        const end = () => resolve(performance.now());
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = end;
        const frame = new ResizeObserver(() => {
          frame.disconnect();
          // This frame has been drawn by the time of the next message or frame, whichever comes first.
          requestAnimationFrame(end);
          port2.postMessage(null);
        });
        const watch = new MutationObserver(() => {
          if (!around.querySelector(selector)) return;
          watch.disconnect();
          // A new observation is reported in the frame that shows the change, even if that has already begun.
          frame.observe(document.documentElement);
        });
        watch.observe(around, {
          childList: true,
          characterData: true,
          subtree: true,
        });
      }),
    [selector, place] as const,
  );
}

/** Resolves to when the page receives the next click. The event's own time is that of the finger: earlier. */
export function clicked(page: Page): Promise<number> {
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const listen = () => {
          const moment = performance.now();
          // Resolving is work for the page, and would delay the effects of the click.
          setTimeout(() => resolve(moment), 500);
        };
        addEventListener('click', listen, { capture: true, once: true });
      }),
  );
}

/** Resolves to the browser's own measure from the next tap to the next frame, which must show `selector`. */
export function tapTime(page: Page, selector: string): Promise<number> {
  return page.evaluate(
    (selector) =>
      new Promise<number>((resolve, reject) => {
        // Requested after the app's own animation frames, so it runs after them in the same frame.
        const check = () => {
          if (!document.querySelector(selector)) reject(new Error(`The tap's own frame lacks ${selector}.`));
        };
        addEventListener('click', () => requestAnimationFrame(check));
        // The browser measures in steps of 8 ms, and doesn't report anything shorter than this.
        const options = { type: 'event', durationThreshold: 16 };
        new PerformanceObserver((entries) => {
          for (const { duration } of entries.getEntriesByName('click')) resolve(duration);
        }).observe(options);
      }),
    selector,
  );
}

/**
 * Taps the middle of a box. Like a real finger, it stays for a moment: otherwise the time of the tap would
 * include what the page does when it is touched.
 */
export async function tap(page: Page, box: { x: number; y: number; width: number; height: number }) {
  const finger = await page.context().newCDPSession(page);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await page.waitForTimeout(80);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** When the last answer to a call had arrived. */
export function answered(page: Page, call: string): Promise<number> {
  return page.evaluate((call) => {
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return answers.findLast(({ name }) => name.includes(call))!.responseEnd;
  }, call);
}
