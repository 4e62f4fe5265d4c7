// Moments on a page's own clock.
import type { Page } from '@playwright/test';

/** When the next change inside `place` that leaves one of these elements there is on the screen. */
export function seen(page: Page, selector: string, place = 'body'): Promise<number> {
  return page.evaluate(
    ([selector, place]) =>
      new Promise<number>((resolve) => {
        const watch = new MutationObserver(() => {
          if (!document.querySelector(selector)) return;
          watch.disconnect();
          // The frame is drawn after its callbacks, and before the next message.
          requestAnimationFrame(() => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => resolve(performance.now());
            port2.postMessage(null);
          });
        });
        watch.observe(document.querySelector(place)!, {
          childList: true,
          characterData: true,
          subtree: true,
        });
      }),
    [selector, place] as const,
  );
}

/** When a finger next leaves the screen, or when the page is next told of a click. */
export function tapped(page: Page, type: 'pointerup' | 'click'): Promise<number> {
  return page.evaluate(
    (type) =>
      new Promise<number>((resolve) => {
        // A click bears the time of the finger, however much later it is handed out.
        const note = ({ timeStamp }: Event) => resolve(type === 'click' ? performance.now() : timeStamp);
        addEventListener(type, note, { capture: true });
      }),
    type,
  );
}

/** When the last answer to a call had arrived. */
export function answered(page: Page, call: string): Promise<number> {
  return page.evaluate((call) => {
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return answers.findLast(({ name }) => name.includes(call))!.responseEnd;
  }, call);
}
