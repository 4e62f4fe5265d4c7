import type { Locator, Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string | RegExp) => within.getByRole('button', { name });

/** Presses the button that has this name and no longer one. */
export const press = (within: Page | Locator, name: string) =>
  within.getByRole('button', { name, exact: true }).click();
