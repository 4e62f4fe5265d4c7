import type { Page } from '@playwright/test';
import { press } from './controls.ts';
import { typeBooking, type TypedBooking } from './lookup.ts';
import { said } from './words.ts';

export const startPage = (page: Page) => page.locator('app-check-in');
export const choice = (page: Page) => page.locator('app-flight-check-in-check-pax');

/** Looks a booking up on the check-in tab. */
export async function findBooking(page: Page, booking: TypedBooking): Promise<void> {
  const lookup = page.locator('app-checkin-home');
  await typeBooking(lookup, booking);
  await press(lookup, 'Find My Booking');
}

/** Accepts the conditions on the start page, and goes on to the choice of passengers. */
export async function acceptConditions(page: Page): Promise<void> {
  for (const topic of ['Security Information', 'Dangerous Goods'])
    await startPage(page)
      .getByRole('checkbox', { name: new RegExp(said(topic)) })
      .click();
  await press(startPage(page), 'Next');
}
