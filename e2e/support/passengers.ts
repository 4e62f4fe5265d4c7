import { expect, type Locator, type Page } from '@playwright/test';
import { button } from './controls.ts';
import { searchFlights } from './search.ts';
import { transitionsEnd } from './transitions.ts';
import { said } from './words.ts';

export interface Trip {
  from: string;
  to: string;
  trip?: 'One Way' | 'Round Trip';
  /** Who flies with the first adult. */
  companions?: readonly ('Adult' | 'Child' | 'Infant')[];
  /** Only flights with this aircraft will do. */
  aircraft?: 'A320' | 'A330' | 'ATR';
}

export const passengerSheet = (page: Page) => page.locator('app-update-pax-modal');

/** Goes from a search page to the extras, with the passengers that a development build fills in. */
export async function goToExtras(page: Page, trip: Trip): Promise<void> {
  await goToPassengers(page, trip);
  await submitPassengers(page);
  await expect(page.locator('app-contact')).toBeHidden();
}

/** Goes from a search page to the passenger step, with tomorrow's first flights that have seats. */
export async function goToPassengers(
  page: Page,
  { from, to, trip, companions = [], aircraft }: Trip,
): Promise<void> {
  if (companions.length) {
    await button(page, new RegExp(`^${said('Passengers')}`)).click();
    for (const type of companions)
      await page
        .getByRole('group', { name: new RegExp(said(type)) })
        .getByRole('button')
        .last()
        .click();
    await button(page, 'Save').click();
  }
  await searchFlights(page, from, to, trip);
  for (const direction of trip === 'Round Trip' ? ['Departure', 'Return'] : ['Departure']) {
    const heading = new RegExp(said(`Select ${direction} Flight`));
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
    const cards = page.locator('app-journey-card', { hasText: aircraft, has: button(page, /IDR/) });
    await button(cards.first(), /IDR/).first().click();
  }
  await button(page, 'Add Passenger Detail').click();
  await expect(page.getByRole('heading', { name: new RegExp(said('All passengers')) })).toBeVisible();
}

export async function submitPassengers(page: Page): Promise<void> {
  const terms = page.locator('app-contact').getByRole('checkbox');
  if (!(await terms.isChecked())) await terms.click();
  await button(page, 'Submit').click();
}

/** Opens the sheet of a passenger, counted from 1. */
export async function openPassenger(page: Page, number: number): Promise<Locator> {
  await button(page, new RegExp(`^${number}\\. `)).click();
  await expect(page.getByRole('heading', { name: `Passenger ${number}` })).toBeVisible();
  await transitionsEnd(page);
  return passengerSheet(page);
}

export async function savePassenger(page: Page): Promise<void> {
  await button(passengerSheet(page), 'Save').click();
  await expect(passengerSheet(page)).toHaveCount(0);
}

export async function chooseOption(page: Page, field: string, option: string): Promise<void> {
  await passengerSheet(page).locator('ion-select', { hasText: field }).click();
  await page.locator('ion-action-sheet').getByText(option, { exact: true }).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

/** Chooses a country in its list, for which the sheet closes and opens again. */
export async function chooseCountry(page: Page, field: string, country: string): Promise<void> {
  await button(passengerSheet(page), field).click();
  const list = page.locator('app-country-list');
  await list.getByPlaceholder('Search').fill(country);
  await button(list, country).click();
  await expect(button(passengerSheet(page), field)).toContainText(country);
  await expect(button(passengerSheet(page), field)).toBeFocused();
}

/** Accepts the day that the wheels show at first. */
export async function chooseLikelyDay(page: Page, field: string): Promise<void> {
  await button(passengerSheet(page), field).click();
  await button(page.locator('app-date-sheet'), 'OK').click();
  await expect(page.locator('app-date-sheet')).toHaveCount(0);
}
