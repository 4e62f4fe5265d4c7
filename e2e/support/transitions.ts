import type { Page } from '@playwright/test';

/** Two pages of one outlet that are both shown: one is being left, or waits for its turn. */
const changingPages = 'ion-router-outlet > :not(.ion-page-hidden) ~ :not(.ion-page-hidden)';

/**
 * Waits until a page's transitions have ended, with all that follow them. Ignores endless animations. Resolves to
 * whether there were any.
 */
export function transitionsEnd(page: Page): Promise<boolean> {
  return page.evaluate(async (changing) => {
    // The document's list lacks the animations in shadow roots, such as that of a sheet.
    const within = (root: Document | ShadowRoot): Animation[] => [
      ...root.getAnimations(),
      ...[...root.querySelectorAll('*')].flatMap(({ shadowRoot }) => (shadowRoot ? within(shadowRoot) : [])),
    ];
    const willEnd = ({ playState, effect }: Animation) =>
      playState === 'running' && Number.isFinite(effect?.getComputedTiming().endTime);

    let running: Animation[];
    let hasWaited = false;
    do {
      // The effects of a tap begin with the next frame.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
      running = within(document).filter(willEnd);
      hasWaited ||= running.length > 0;
      await Promise.allSettled(running.map(({ finished }) => finished));
      // After quick steps, pages take turns, with a pause between two transitions.
    } while (running.length || document.querySelector(changing));
    return hasWaited;
  }, changingPages);
}
