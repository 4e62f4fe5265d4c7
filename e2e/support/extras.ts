import { expect, type Locator, type Page } from '@playwright/test';
import { button } from './controls.ts';
import { goToExtras, type Trip } from './passengers.ts';
import { said } from './words.ts';

export const hub = (page: Page) => page.locator('app-mmb');

/** An add-on of the list, by its label. */
export const tile = (page: Page, name: string): Locator =>
  hub(page).getByRole('group', { name: new RegExp(`^${said(name)}$`) });

/** A passenger in the header of a flow, counted from 0. */
export const passengerTab = (page: Page, index: number) => page.locator('.tab').nth(index);

/** Answers the offer with which the list opens, and before it a message about the youth fare, if any. */
export async function answerSeatOffer(page: Page, answer: 'Close' | 'Go to seat' = 'Close'): Promise<void> {
  const [offer, congratulation] = [page.locator('mmb-info-modal'), page.locator('ion-alert')];
  await expect(offer.or(congratulation)).toBeVisible();
  if (await congratulation.isVisible()) await congratulation.getByRole('button', { name: 'OK' }).click();
  await button(offer, answer).click();
  await expect(offer).toHaveCount(0);
}

/** Goes from a search page to the list of extras. */
export async function goToHub(page: Page, trip: Trip): Promise<void> {
  await goToExtras(page, trip);
  await answerSeatOffer(page);
  await expect(tile(page, 'Seat Selection')).toBeVisible();
}

/** Sells what was chosen, and leaves the hub. */
export async function leaveForPayment(page: Page): Promise<void> {
  await button(hub(page), 'Payment').click();
  await expect(hub(page)).toBeHidden();
}

/** Goes from a search page to payment, without any extra. */
export async function goToPayment(page: Page, trip: Trip): Promise<void> {
  await goToHub(page, trip);
  await leaveForPayment(page);
}

export const addExtra = (page: Page, name: string) => button(tile(page, name), 'Add').click();

/** Ends a flow's step, and waits until the screen that showed it has gone. */
export async function finish(
  page: Page,
  flow: string,
  name: RegExp | string = /Next flight|Done/,
): Promise<void> {
  const screen = await page.locator(flow).elementHandle();
  await button(page.locator(flow), name).click();
  await screen!.waitForElementState('hidden');
}

export const seats = (page: Page) => page.locator('app-mmb-seat');
export const freeSeats = (page: Page) =>
  seats(page).getByRole('option', {
    name: new RegExp(`${said('Regular Zone')}, .*${said('free')}$`),
  });

/** Takes a seat. Resolves to its number once the airline has assigned it. */
export async function takeSeat(page: Page, seat = freeSeats(page).first()): Promise<string> {
  const name = (await seat.getAttribute('name'))!;
  await Promise.all([page.waitForResponse(/AssignSeats/), seat.click()]);
  await expect(page.locator('.tab', { hasText: name })).toBeVisible();
  return name;
}

export async function addBag(page: Page, weight: RegExp): Promise<void> {
  await addExtra(page, 'Baggage');
  await button(page.locator('app-mmb-bag'), weight).click();
  await finish(page, 'app-mmb-bag');
}
