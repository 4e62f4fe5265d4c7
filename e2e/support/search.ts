import type { Page } from '@playwright/test';
import { button, press } from './controls.ts';
import { said } from './words.ts';

/** Fills in the search form, which stands on its page or on a sheet, and starts the search for tomorrow's flights. */
export async function searchFlights(
  page: Page,
  from: string,
  to: string,
  trip: 'One Way' | 'Round Trip' = 'One Way',
): Promise<void> {
  const kind = page.getByRole('radio', { name: new RegExp(said(trip)) });
  // A form that is returned to still says what was searched before, until its page has come in and can be pressed.
  // What seems checked already, `check` wouldn't wait for.
  await kind.hover();
  await kind.check();
  for (const [field, code] of [
    ['From', from],
    ['To', to],
  ] as const) {
    await button(page, new RegExp(`^${said(field)}\\b`)).click();
    await page.getByRole('searchbox').fill(code);
    await button(page, new RegExp(`\\b${code}\\b`)).click();
  }
  await press(page, 'Search');
}
