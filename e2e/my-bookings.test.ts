/*
 * Follows a guest's list of trips, which starts empty and fills from the sheet for adding a trip
 * or from a link to an itinerary. The airline then changes the booking, by payment or by the
 * passing of time, and the list has to follow. A search with the wrong name must leave it empty.
 */
import type { Page } from '@playwright/test';
import { button, press } from './support/controls.ts';
import { declineRating, itinerary } from './support/itinerary.ts';
import { addTripSheet, askForBooking } from './support/lookup.ts';
import { expect, test } from './support/test.ts';

/**
 * Unfiltered, so most uses also require that exactly one card is there: a second would make them
 * fail.
 */
const card = (page: Page) => page.locator('app-trip-card');

test(
  'a guest finds a booking and keeps it, and it follows the airline',
  { tag: '@wide' },
  async ({ page, airline, expectAccessible }) => {
    const { code, lastName } = await airline.booking('held');
    await page.goto('/public/mybookingcustomertab');
    await expect(page.getByText('No Trip Found')).toBeVisible();

    await press(page, 'Add Trip');
    // Typed in lower case, the code must still be found, and the card shows it as the airline
    // writes it.
    await askForBooking(page, { code: code.toLowerCase(), lastName });
    await expect(card(page)).toContainText(code);
    await expect(card(page)).toContainText(/is waiting for your payment\s*\d+d \d+h/);
    // The list must be kept on the device, as a guest has no account from which it could come
    // back.
    await page.reload();

    await card(page).click();
    // A guest's address carries the last name along with the code, whereas a member's has the code
    // alone.
    await expect(page).toHaveURL(`/public-itinerary?pnr=${code}&lastname=${lastName}`);
    await expect(itinerary(page)).toContainText(code);
    await airline.payAtCashier(code);
    await page.goBack();
    await expect(card(page)).toBeVisible();
    await expect(card(page)).not.toContainText('is waiting for your payment');
    await expectAccessible();

    await press(page, 'Past Trips');
    await card(page).getByRole('button').first().click();
    await declineRating(page);
    await press(itinerary(page), 'Back');
    // Declining the question on the itinerary doesn't use up the rating, which the card still
    // offers.
    await button(card(page), 'Rating now').click();
    await expect(page.getByRole('heading', { name: 'Choose Your Trip' })).toBeVisible();
  },
);

test('a guest from a link finds the booking in the list, until the time to pay it ends', async ({
  page,
  airline,
  skipTo,
}) => {
  await page.goto(`/public-itinerary?pnr=${(await airline.booking('held')).code}`);
  await itinerary(page).locator('ion-button').filter({ hasText: 'Manage Booking' }).click();
  await expect(card(page)).toContainText('is waiting for your payment');
  // Moves the clock past the time to pay. The hold was the only trip, so the list is empty again.
  await skipTo('2027-03-02T12:00:00+07:00');
  await expect(page.getByText('No Trip Found')).toBeVisible();
});

test('a wrong last name finds nothing', async ({ page, airline, expectAccessible }) => {
  const { code } = await airline.booking('direct');
  await page.goto('/public/mybookingcustomertab');
  await press(page, 'Add Trip');
  await addTripSheet(page).getByLabel('Booking Code').fill(code);
  const search = button(addTripSheet(page), 'Search');
  await expect(search).toBeDisabled();
  // Forced, since a finger can also tap a disabled button.
  await search.click({ force: true });
  await expect(addTripSheet(page)).toContainText('Last Name is required');
  await expectAccessible();
  await press(addTripSheet(page), 'Back');
  // The closed sheet has to leave the DOM first, or the next search could meet two of them.
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await press(page, 'Add Trip');
  // The code exists and only the name is wrong, so the answer mustn't depend on the code alone.
  await askForBooking(page, { code, lastName: 'Nobody' });
  await expect(addTripSheet(page)).toHaveCount(0);
  await expect(page.getByText('Booking code with the corresponding name is not found')).toBeVisible();
  await expect(page.getByText('No Trip Found')).toBeVisible();
});
