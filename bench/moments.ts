// Moments on a page's own clock.
import type { Page } from '@playwright/test';

/** When the next change inside `place` that leaves one of these elements there is on the screen. */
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
          // This frame is drawn before the next message, and before the next frame, which a busy page puts first.
          requestAnimationFrame(end);
          port2.postMessage(null);
        });
        const watch = new MutationObserver(() => {
          if (!around.querySelector(selector)) return;
          watch.disconnect();
          // What is observed anew is told of inside the frame that shows the change, even one that has already begun.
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

/** When the page is next told of a click. The event itself bears the time of the finger, which is earlier. */
export function clicked(page: Page): Promise<number> {
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const listen = () => {
          const moment = performance.now();
          // To answer is work for the page, which would delay what the click does.
          setTimeout(() => resolve(moment), 500);
        };
        addEventListener('click', listen, { capture: true, once: true });
      }),
  );
}

/** From the finger to the next picture on the screen, by the browser's own count. That picture must show `selector`. */
export function tapTime(page: Page, selector: string): Promise<number> {
  return page.evaluate(
    (selector) =>
      new Promise<number>((resolve, reject) => {
        // Asked for later than the app's own changes, this comes after them in the same frame.
        const check = () => {
          if (!document.querySelector(selector)) reject(new Error(`The tap's own frame lacks ${selector}.`));
        };
        addEventListener('click', () => requestAnimationFrame(check));
        // The browser counts in steps of 8 ms, and tells of nothing quicker than this.
        const options = { type: 'event', durationThreshold: 16 };
        new PerformanceObserver((entries) => {
          for (const { duration } of entries.getEntriesByName('click')) resolve(duration);
        }).observe(options);
      }),
    selector,
  );
}

/**
 * Taps the middle of a box. The finger rests there for a moment, as every finger does: if it left at once, the time of the
 * tap would include what the page does when it is touched.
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
