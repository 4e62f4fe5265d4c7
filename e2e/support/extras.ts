import { expect, type Locator, type Page } from '@playwright/test';
import { goToExtras, type Trip } from './passengers.ts';

export const hub = (page: Page) => page.locator('app-mmb');

/** An add-on of the list, by its label. */
export const tile = (page: Page, name: string): Locator =>
  hub(page).getByRole('group', { name, exact: true });

/** A passenger in the header of a flow, counted from 0. */
export const passengerTab = (page: Page, index: number) => page.locator('.tab').nth(index);

/** The list opens with it, after a word about the youth fare where the flights have one. */
export async function answerSeatOffer(page: Page, answer: 'Close' | 'Go to seat' = 'Close'): Promise<void> {
  const [offer, congratulation] = [page.locator('mmb-info-modal'), page.locator('ion-alert')];
  await expect(offer.or(congratulation)).toBeVisible();
  if (await congratulation.isVisible()) await congratulation.getByRole('button', { name: 'OK' }).click();
  await offer.getByRole('button', { name: answer }).click();
  await expect(offer).toHaveCount(0);
}

/** From a search page to the list of extras, ready to be tapped. */
export async function goToHub(page: Page, trip: Trip): Promise<void> {
  await goToExtras(page, trip);
  await answerSeatOffer(page);
  await expect(tile(page, 'Seat Selection')).toBeVisible();
}

/** Sells what was chosen, and leaves the hub. */
export async function leaveForPayment(page: Page): Promise<void> {
  await hub(page).getByRole('button', { name: 'Payment' }).click();
  await expect(hub(page)).toBeHidden();
}

/** From a search page to payment, without any extra. */
export async function goToPayment(page: Page, trip: Trip): Promise<void> {
  await goToHub(page, trip);
  await leaveForPayment(page);
}
