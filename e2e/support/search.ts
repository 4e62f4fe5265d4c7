import type { Page } from '@playwright/test';

/** Fills in the search form, which stands on its page or on a sheet, and starts the search for tomorrow's flights. */
export async function searchFlights(
  page: Page,
  from: string,
  to: string,
  trip: 'One Way' | 'Round Trip' = 'One Way',
): Promise<void> {
  await page.getByRole('radio', { name: trip }).check();
  for (const [field, code] of [
    [/^From/, from],
    [/^To/, to],
  ] as const) {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('searchbox').fill(code);
    await page.getByRole('button', { name: new RegExp(`\\b${code}\\b`) }).click();
  }
  await page.getByRole('button', { name: 'Search', exact: true }).click();
}
