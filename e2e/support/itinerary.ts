import { expect, type Page } from '@playwright/test';
import { button } from './controls.ts';
import { transitionsEnd } from './transitions.ts';
import { said } from './words.ts';

export const itinerary = (page: Page) => page.locator('app-public-itinerary');

/** Each time that a paid booking is loaded, the app asks to be rated. */
export async function declineRating(page: Page): Promise<void> {
  const sheet = page.locator('app-rating-app-modal');
  const due = page
    .locator('app-order-status:visible')
    .getByRole('heading', { name: new RegExp(said('Complete Your Payment')) });
  // Until then an itinerary that was there before the payment still shows the booking as it was.
  await transitionsEnd(page);
  // Not before the traveller has had time to read.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(sheet.or(due)).toBeVisible({ timeout: 500 });
  }).toPass();
  if (await due.count()) return;
  await button(sheet, 'Close').click();
  await expect(sheet).toHaveCount(0);
}

/** As the link in a mail does. */
export async function openItinerary(page: Page, code: string): Promise<void> {
  await page.goto(`/public-itinerary?pnr=${code}`);
  await declineRating(page);
}

/**
 * Opens an address as a link inside the app does: whatever the app remembers, it still remembers. An itinerary that
 * has just told of a payment stays for a moment, and has to be in sight before.
 */
export async function follow(page: Page, address: string): Promise<void> {
  await expect(async () => {
    await page.evaluate((to) => {
      history.pushState(null, '', to);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
    await expect(page.locator('app-public-itinerary.ion-page:not(.ion-page-hidden)')).toHaveCount(0, {
      timeout: 2000,
    });
  }).toPass();
}
