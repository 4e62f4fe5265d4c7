import { expect, type Page } from '@playwright/test';
import { button } from './controls.ts';

export const itinerary = (page: Page) => page.locator('app-public-itinerary');

/** Each time that a booking is loaded, the app asks to be rated. */
export async function declineRating(page: Page): Promise<void> {
  const sheet = page.locator('app-rating-app-modal');
  await button(sheet, 'Close').click();
  await expect(sheet).toHaveCount(0);
}

/** As the link in a mail does. */
export async function openItinerary(page: Page, code: string): Promise<void> {
  await page.goto(`/public-itinerary?pnr=${code}`);
  await declineRating(page);
}
