import type { Page } from '@playwright/test';

/** Waits for the transitions that run on a page, but not for what turns forever. */
export function transitionsEnd(page: Page): Promise<unknown> {
  return page.evaluate(async () => {
    const ending = document
      .getAnimations()
      .filter(({ effect }) => Number.isFinite(effect?.getComputedTiming().endTime));
    await Promise.allSettled(ending.map(({ finished }) => finished));
  });
}
