import type { Locator, Page } from '@playwright/test';
import { press } from './controls.ts';

export interface TypedBooking {
  code: string;
  lastName: string;
}

export const addTripSheet = (page: Page) => page.locator('app-add-book-number');

export async function typeBooking(form: Locator, { code, lastName }: TypedBooking): Promise<void> {
  await form.getByLabel('Booking Code').fill(code);
  await form.getByLabel('Last Name').fill(lastName);
}

/** Looks a booking up in the sheet of the lists, the homes and the tracking page. */
export async function askForBooking(page: Page, booking: TypedBooking): Promise<void> {
  await typeBooking(addTripSheet(page), booking);
  await press(addTripSheet(page), 'Search');
}
