import type { Locator, Page } from '@playwright/test';
import { said } from './words.ts';

/** Finds a button by a pattern, or by a part of its name in either language. */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name: typeof name === 'string' ? new RegExp(said(name), 'i') : name });

/** Presses the button with exactly this name. */
export const press = (within: Page | Locator, name: string) =>
  within.getByRole('button', { name: new RegExp(`^${said(name)}$`, 'i') }).click();
