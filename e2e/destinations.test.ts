/*
 * Browses the lists of destinations and checks that a chosen place arrives in the flight search
 * together with its origin, for a guest and for a member. The last test replaces the first part of
 * the lists with a made-up one, to see that reaching its end makes the page ask for the next.
 */
import { button } from './support/controls.ts';
import { expect, test } from './support/test.ts';

test('a guest browses the destinations of another origin, and finds one in the search', async ({
  page,
  expectAccessible,
}) => {
  await page.goto('/public/homequickbook');
  await expect(button(page, 'Denpasar')).toBeVisible();
  await expectAccessible();

  await button(page, 'Jakarta').click();
  await page.getByRole('searchbox').fill('sub');
  await expectAccessible();
  await button(page, /SUB/).click();
  await button(page, 'See All').click();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'International' }).click();
  // Denpasar was offered before, so its absence shows that the filter has taken effect.
  await expect(button(page, 'Denpasar')).toBeHidden();
  await button(page, 'Kuala Lumpur').click();

  await expect(page).toHaveURL(/\/public\/bookcustomer$/);
  await expect(button(page, /^From.*SUB/)).toBeVisible();
  await expect(button(page, /^To.*KUL/)).toBeVisible();
});

test("a member's favourite opens the member's search", async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await page.goto('/members/homequickbook');
  // The first digit must be 1 to 9, so a balance of plain 0 doesn't pass.
  await expect(page.getByText(/[1-9][\d,]* TrailMiles/)).toBeVisible();
  await button(page, 'Denpasar').click();

  await expect(page).toHaveURL(/\/members\/book$/);
  await expect(button(page, /^From.*CGK/)).toBeVisible();
  await expect(button(page, /^To.*DPS/)).toBeVisible();
});

test('a full page of destinations is followed by the next, sideways and downwards', async ({ page }) => {
  // The airline's network has no list of that length.
  const json = Array.from({ length: 1000 }, (_, row) => ({
    code: 'DPS',
    name: `Place ${row}`,
    imgPath: 'city-DPS',
  }));
  // Matches only the first part of a list: "row=0" and "row=0&type=0" fit, while "row=1000"
  // doesn't and goes on to the backend. It has to be in place before the page is opened.
  await page.route(/row=0(&type=0)?$/, (route) => route.fulfill({ json }));
  await page.goto('/public/homequickbook');
  // Rows count from 0, so "Place 999" is the last of the 1000, and the next request must begin at
  // row 1000. Listening starts before the scroll that causes the request.
  const scrollToEnd = async (nextPage: RegExp) => {
    const asked = page.waitForRequest(nextPage);
    await page.getByText('Place 999').scrollIntoViewIfNeeded();
    await asked;
  };
  await scrollToEnd(/GetNewFeaturedDestination.*row=1000$/);
  await page.getByText('See All').click();
  // "Place 999" is on the previous page too, so the full list has to be there before anything is
  // scrolled.
  await page.getByText('Fare Deals').waitFor();
  await scrollToEnd(/GetNewAllDestination.*row=1000&type=0$/);
});
