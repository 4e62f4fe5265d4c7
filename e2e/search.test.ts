/*
 * The search form is filled in by a guest, by a member and by a member with a budget, and the
 * request that follows is compared with what was entered. Sheets for days, passengers and promo
 * codes open on top of the form, so several steps depend on which sheet is in front and has the
 * focus. The guest also carries a redirect address from a members' page through to the login.
 */
import type { Page } from '@playwright/test';
import { button } from './support/controls.ts';
import { expect, test } from './support/test.ts';

async function chooseRoute(page: Page): Promise<void> {
  await button(page, /^From/).click();
  // The field is searched by code in small letters here and by a place name further down; either
  // way the airport is picked by its code.
  await page.getByRole('searchbox').fill('cgk');
  await button(page, /CGK/).click();
  await button(page, /^To/).click();
  await page.getByRole('searchbox').fill('bali');
  await button(page, /DPS/).click();
}

/** The search that the schedule page sends to the airline. */
const askedFor = (page: Page) =>
  page
    .waitForRequest(/GetAvailabilityWithBundling/)
    .then((request) => request.postDataJSON() as Record<string, unknown>);

test('a guest looks for a flight there, and keeps the way to the page that needs a sign-in', async ({
  page,
  expectAccessible,
}) => {
  await page.goto('/members/activity');
  // The page asked for is kept, encoded, in the redirect parameter, and nothing may follow it.
  await expect(page).toHaveURL(/bookcustomer\?redirect=%2Fmembers%2Factivity$/);
  await expectAccessible();
  // The button stays disabled as long as no route is chosen.
  await expect(button(page, 'Search')).toBeDisabled();
  await chooseRoute(page);

  await page.getByRole('radio', { name: 'One Way' }).check();
  await button(page, /^Departure/).click();
  await page.getByRole('gridcell', { name: /\b11 March 2027/ }).click();
  await expectAccessible();
  await button(page, 'Done').click();

  await button(page, /^Passengers/).click();
  // The form starts with one adult, so one more makes the 2 expected in the button and in the
  // request.
  await page.getByRole('group', { name: 'Adult' }).getByRole('button', { name: 'One more' }).click();
  await expectAccessible();
  await button(page, 'Save').click();
  await expect(button(page, /^Passengers/)).toContainText('2 Adult');

  await button(page, 'Do you have a promo code?').click();
  const code = page.getByRole('textbox', { name: 'Promo code' });
  await code.fill('terbang1');
  await code.press('Enter');
  await expect(page.getByText('Promo Code not found')).toBeVisible();
  // The entry is turned into capitals and stays in the field after it is refused, ready to be
  // corrected.
  await expect(code).toHaveValue('TERBANG1');
  await expectAccessible();
  await code.fill('terbang10');
  // The form behind the sheet has a Search button too, so the sheet's own is looked for inside the
  // modal.
  await page.locator('ion-modal').getByRole('button', { name: 'Search' }).click();
  await expect(page.getByText('Promo Code : TERBANG10')).toBeVisible();

  // Listening has to begin before the button is pressed; the body is read once the schedule has
  // opened.
  const search = askedFor(page);
  await button(page, 'Search').click();
  await expect(page).toHaveURL('/public/schedulecustomer');
  expect(await search).toMatchObject({
    Departure: 'CGK',
    Arival: 'DPS',
    Trip: 'OneWay',
    Adult: 2,
    Child: 0,
    PromoCode: 'TERBANG10',
  });

  // From the budget form, the way to the login must still carry the redirect with which the page
  // was opened.
  await page.goto('/public/bookcustomer?redirect=%2Fmembers%2Factivity');
  await button(page, 'Set Flight Budget').click();
  await button(page, 'Login to redeem TrailMiles').click();
  await expect(page).toHaveURL(/\/public\/login\?.*redirect=%2Fmembers%2Factivity/);
});

test(
  'a member looks for flights there and back',
  { tag: '@wide' },
  async ({ page, signInAs, expectAccessible }) => {
    await signInAs('sari@skyvale.test');
    await expect(page.getByText('Sari Wulandari')).toBeVisible();
    await chooseRoute(page);
    await expectAccessible();
    await button(page, /^Departure/).click();
    // The word boundary keeps 16 and 26 March from matching, since both end in the same text.
    await page.getByRole('gridcell', { name: /\b6 March 2027/ }).click();
    await page.getByRole('gridcell', { name: /\b13 March 2027/ }).click();
    await button(page, 'Done').click();

    // A promo code that was typed and not confirmed doesn't affect the search.
    await button(page, 'Do you have a promo code?').click();
    // keyboard.type goes to whatever has the focus, so the field must have it before the first
    // letter.
    await expect(page.getByRole('textbox', { name: 'Promo code' })).toBeFocused();
    await page.keyboard.type('nope');
    // A click near the corner of the modal lands beside the sheet's content and closes it without
    // confirming the code.
    await page.locator('ion-modal').click({ position: { x: 20, y: 20 } });
    await expect(page.locator('ion-modal')).toHaveCount(0);

    const search = askedFor(page);
    await button(page, 'Search').click();
    await expect(page).toHaveURL('/members/book/schedule');
    const { Date: departure, ReturnDate } = (await search) as { Date: string; ReturnDate: string };
    // The dates are turned into milliseconds, and a day has 86,400,000 of them: from 6 to 13 March
    // is 604,800,000, which gives 7.
    expect((Date.parse(ReturnDate) - Date.parse(departure)) / 86_400_000).toBe(7);
  },
);

test('a member finds nothing within a budget, and changes that search', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  await signInAs('sari@skyvale.test');
  await button(page, 'Set Flight Budget').click();
  await button(page, /^From/).click();
  await button(page, /CGK/).click();
  await button(page, /500,000/).click();
  // The entry is higher than the form allows: the request below carries 3,000,000 instead of
  // 9,000,000.
  await page.getByRole('textbox', { name: 'My Budget' }).fill('9000000');
  await expectAccessible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();

  const budget = () =>
    page.waitForRequest(/GetAvailabilityDUO/).then((request) => request.postDataJSON() as object);
  // Only a list without flights offers to change a search by budget.
  await page.route(/GetAvailabilityDUO/, (route) => route.fulfill({ json: [] }), { times: 1 });
  // Each search needs a promise of its own, made before its button is pressed, which is why the
  // variable is set again for the second one.
  let asked = budget();
  await button(page, 'Search').click();
  expect(await asked).toMatchObject({ Departure: 'CGK', Price: 3_000_000 });

  // Of two sheets, the escape key closes the upper one alone.
  await button(page, 'Modify Search').first().click();
  const sheets = page.locator('ion-modal');
  await sheets.getByRole('button', { name: /^Passengers/ }).click();
  await expect(button(page, 'Save')).toBeVisible();
  await expectAccessible();
  await page.keyboard.press('Escape');
  // Two sheets were open, the search and the passengers on top of it, so one is left.
  await expect(sheets).toHaveCount(1);
  asked = budget();
  await sheets.getByRole('button', { name: 'Search', exact: true }).click();
  // The sheet doesn't take over the 3,000,000 of the first search but asks with 500,000. The empty
  // answer was given just once, so this search finds flights.
  expect(await asked).toMatchObject({ Departure: 'CGK', Price: 500_000 });
  await expect(page.locator('app-journey-card').first()).toBeVisible();
});
