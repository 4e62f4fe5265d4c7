import { expect, type Page } from '@playwright/test';
import { button } from './controls.ts';
import { transitionsEnd } from './transitions.ts';
import { said } from './words.ts';

export const itinerary = (page: Page) => page.locator('app-public-itinerary');

/** Closes the request for a rating, which the app shows whenever a paid booking is loaded. */
export async function declineRating(page: Page): Promise<void> {
  const sheet = page.locator('app-rating-app-modal');
  const due = page
    .locator('app-order-status:visible')
    .getByRole('heading', { name: new RegExp(said('Complete Your Payment')) });
  // Until the transitions end, an itinerary from before the payment still shows the old booking.
  await transitionsEnd(page);
  // The app lets the traveller read for a while first.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(sheet.or(due)).toBeVisible({ timeout: 500 });
  }).toPass();
  if (await due.count()) return;
  await button(sheet, 'Close').click();
  await expect(sheet).toHaveCount(0);
}

/** Opens the itinerary by its address, like the link in a mail. */
export async function openItinerary(page: Page, code: string): Promise<void> {
  await page.goto(`/public-itinerary?pnr=${code}`);
  await declineRating(page);
}

/**
 * Opens an address without a reload, so that the app keeps what it has in memory. Tries again, since an
 * itinerary that has just shown a payment can't be left at once. Such an itinerary must be visible before the
 * call.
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
