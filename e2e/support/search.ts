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
  // After a return, the form keeps its old values until its page has slid in. `hover` waits for that; `check`
  // doesn't if the option seems to be checked.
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
