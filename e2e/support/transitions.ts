import type { Page } from '@playwright/test';

/** Waits for the transitions that run on a page, and for those that they start, but not for what turns forever. */
export function transitionsEnd(page: Page): Promise<unknown> {
  return page.evaluate(async () => {
    // The document knows nothing of what moves inside a control, such as the body of a sheet.
    const within = (root: Document | ShadowRoot): Animation[] => [
      ...root.getAnimations(),
      ...[...root.querySelectorAll('*')].flatMap(({ shadowRoot }) => (shadowRoot ? within(shadowRoot) : [])),
    ];
    const willEnd = ({ playState, effect }: Animation) =>
      playState === 'running' && Number.isFinite(effect?.getComputedTiming().endTime);

    let running: Animation[];
    do {
      // What a tap has just asked for begins with the next frame.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
      running = within(document).filter(willEnd);
      await Promise.allSettled(running.map(({ finished }) => finished));
    } while (running.length);
  });
}
