/*
 * Takes a signed-in member through the account pages: changing the profile, claiming and redeeming
 * miles, and reaching the right tab from the menu. The tests sign in as the same configured
 * member, whose name is also the address at which mail is looked for. Within a test the order
 * counts, as the history is expected to list what the earlier steps did. Between steps they wait
 * for sheets and outgoing pages to disappear, because a query could otherwise match the old and
 * the new one.
 */
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { button, press } from './support/controls.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

const member = readConfig().loginTestUser;

/**
 * Opens the select that shows `field` in the profile's sheet, and picks `option` in the dialog of
 * the same name. It returns only once the action sheet is gone, so that two calls can follow each
 * other directly.
 */
async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.locator('app-profile-modal ion-select', { hasText: field }).click();
  await page.getByRole('dialog', { name: field }).getByRole('radio', { name: option }).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

test('a member moves to another city, and the next booking knows the new phone', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  await signInAs(member);
  await page.goto('/members/account');
  await page.locator('ion-segment-button', { hasText: 'Profile' }).click();
  await page.getByText('Personal Details').click();
  const profile = page.locator('app-profile');
  const sheet = page.locator('app-profile-modal');
  await expect(profile).toContainText('Kota Bandung');
  // A check in the middle of a transition could judge half-faded colours.
  await transitionsEnd(page);
  await expectAccessible();

  await button(profile, 'Change Contact Details').click();
  await choose(page, 'Province', 'Jawa Timur');
  // The former city isn't in the new province, so nothing can be saved until another is chosen.
  await expect(button(sheet, 'SAVE')).toBeDisabled();
  await choose(page, 'City', 'Kota Malang');
  await sheet.getByLabel('Postal Code').fill('65111');
  await expectAccessible();
  // An impatient double click must do no harm: the sheet still has to save, and open again below.
  await button(sheet, 'SAVE').dblclick();
  await expect(profile).toContainText('Kota Malang');

  // A second time round, within the same province.
  await button(profile, 'Change Contact Details').click();
  await choose(page, 'City', 'Kota Batu');
  await button(sheet, 'SAVE').click();
  await expect(profile).toContainText('Kota Batu');

  await button(profile, 'Change Personal Info').click();
  await sheet.locator('input[type=tel]').fill('8111222333');
  await button(sheet, 'SAVE').click();
  await expect(profile).toContainText('8111222333');
  // What was typed doesn't outlive a reload, so the phone and the city must have been stored.
  await page.reload();
  await expect(profile).toContainText('8111222333');
  await expect(profile).toContainText('Kota Batu');
});

test('a member claims missing miles, redeems an award, and finds both in the history', async ({
  page,
  airline,
  signInAs,
  expectAccessible,
}) => {
  const { code } = await airline.booking('flown');
  await signInAs(member);
  await page.goto('/members/account');
  await page.locator('ion-segment-button', { hasText: 'Miles' }).click();
  await page.getByText('Claim Mileage').click();

  const form = page.locator('app-claim-mileage');
  await expect(form.getByLabel('First Name')).toBeFocused();
  await form.getByLabel('First Name').fill('Sari');
  await form.getByLabel('Last Name').fill('Wulandari');
  await form.getByLabel('Booking Code').fill(code);
  // The stations are those of the flown booking. Each round waits for the chosen station to appear
  // on its field before the next one opens the search again.
  for (const [field, station] of [
    ['Departure', 'SUB'],
    ['Arrival', 'LOP'],
  ] as const) {
    // The button's text changes with the choice but goes on starting with the name of the field,
    // so the same pattern finds it before and after.
    await button(form, new RegExp(`^${field}`)).click();
    await page.locator('app-journey-book').getByRole('searchbox').fill(station);
    await button(page.locator('app-journey-book'), new RegExp(station)).click();
    await expect(button(form, new RegExp(`^${field}`))).toContainText(`${station} - `);
  }
  await expectAccessible();
  await press(form, 'Claim Now');
  await expect(page.getByText('Congratulations, your claim will be processed!')).toBeVisible();
  // A new form replaces the sent one, which disappears a moment later.
  await expect(form.getByLabel('First Name').last()).toHaveValue('');
  // The claim's old form has to be gone before `form` is used again, as a locator that matches two
  // elements fails on a click.
  await expect(form).toHaveCount(1);

  await button(form, 'Back').click();
  await page.getByText('Redeem Miles').click();
  const awards = page.locator('trail-miles-redeem');
  await expect(button(awards, /COFFEE50/)).toBeVisible();
  await expectAccessible();
  await button(awards, /COFFEE50/).click();
  await button(page, 'Redeem With 1500 miles').click();
  await expect(page.getByText('Award successfully redeemed.')).toBeVisible();
  await button(page, 'Ok').click();
  expect((await airline.mailTo(member)).subject).toContain('Coffee');

  await button(awards, 'Back').click();
  await page.getByText('Transaction History').click();
  const lines = page.locator('app-transaction-history article');
  // The latest entry comes first: the award of 1500 miles, redeemed last, stands above the claim
  // with the booking code.
  await expect(lines.nth(0)).toContainText('-1,500 Mileages');
  await expect(lines.nth(1)).toContainText(code);
  await expectAccessible();
  await lines.last().scrollIntoViewIfNeeded();
  // Counted from zero, so at least twenty lines must be there after scrolling to the last one.
  await expect(lines.nth(19)).toBeVisible();
});

test('the account opens on the miles for who asked for them, and for nobody later', async ({
  page,
  signInAs,
}) => {
  // The entry must match exactly, so that a longer one containing the same words isn't taken.
  const more = async (entry: string) => {
    await page.getByRole('tab', { name: 'More' }).click();
    await page.locator('app-more-menus').getByText(entry, { exact: true }).click();
  };
  // Finds a tab only while it is selected, so that seeing it proves which part of the account is
  // open.
  const chosen = (name: string) => page.getByRole('tab', { name, exact: true, selected: true });

  await signInAs(member);
  await page.goto('/members/book');
  await more('TrailMiles');
  await expect(chosen('Miles')).toBeVisible();
  // The choice of the miles must survive a reload, though not a later visit from elsewhere, as the
  // end of the test shows.
  await page.reload();
  await expect(chosen('Miles')).toBeVisible();

  await page.goto('/members/activity');
  // Vale Treats are only for phones. In a browser, they lead to the search.
  await more('Vale Treats');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL('/members/book');
  const account = page.getByRole('tab', { name: 'Account' });
  // The earlier tabs are still there for a moment.
  await expect(account).toHaveCount(1);
  await account.click();
  // The wish for the miles is used up by now, so the account opens on its usual first tab.
  await expect(chosen('My Account')).toBeVisible();
});
