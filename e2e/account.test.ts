/*
 * Drives the app in a browser as a signed-in member, and checks that choices made in the account
 * reach the search, and that they end when they should. Each test signs in through the signInAs
 * fixture and reaches the account by its tab, then moves on by clicks or by loading an address.
 * Loading an address or reloading empties the app's memory, so what is still there afterwards was
 * kept elsewhere. The last test avoids that between its two members, to catch what stays in
 * memory.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { press } from './support/controls.ts';
import { searchFlights } from './support/search.ts';
import { expect, test } from './support/test.ts';

const { loginTestUser, loginTestPass } = readConfig();
const account = (page: Page) => page.locator('app-account');

/**
 * Needs a page that shows the tabs. While both sets of tabs are present, two would match, and
 * Playwright refuses to click a locator with two matches.
 */
async function openAccountTab(page: Page): Promise<void> {
  const tab = page.getByRole('tab', { name: 'Account', exact: true });
  // After a sign-in, the guest's tabs stay until the member's have slid in.
  await expect(tab).toHaveCount(1);
  await tab.click();
}

test('a member keeps a picture of the card, and sees the prices of a search in dollars', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  await signInAs(loginTestUser);
  await openAccountTab(page);
  await expect(account(page).getByRole('heading', { name: 'Qualify for Zenith' })).toBeVisible();
  await expectAccessible();

  await press(page, 'Your TrailMiles card');
  // Listens before the click: a download that begins earlier than the listener would be missed,
  // and the wait would run out.
  const download = page.waitForEvent('download');
  await press(page, 'Save');
  const file = await download;
  expect(file.suggestedFilename()).toBe(`${loginTestUser}_miles_card.png`);
  // A PNG file starts with a byte that isn't text, followed by these three letters. The end index
  // 4 is exclusive, so bytes 1 to 3 are read.
  expect(readFileSync(await file.path()).toString('latin1', 1, 4)).toBe('PNG');
  await expectAccessible();
  await press(page, 'Close');

  await page.goto('/members/account/settings');
  await page.getByRole('button', { name: 'Currency' }).click();
  await page.getByRole('radio', { name: 'USD' }).click();
  await expectAccessible();
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Currency USD' })).toBeVisible();
  await expectAccessible();

  await page.goto('/members/book');
  await searchFlights(page, 'CGK', 'DPS');
  // The anchors leave room for two or three digits before the decimals: "USD 85.50" passes, while
  // an amount in rupiah that merely got a new label, such as "USD 1,250,000", fails.
  await expect(page.locator('app-price').first()).toHaveText(/^USD\s*\d{2,3}(\.\d+)?$/);
});

test('a search with miles stays one on the way back and after a reload, and the next search is none', async ({
  page,
  signInAs,
}) => {
  const miles = page.getByRole('switch', { name: 'Use TrailMiles' });
  await signInAs(loginTestUser);
  await openAccountTab(page);
  await page.locator('ion-segment-button', { hasText: 'Miles' }).click();
  await press(page, 'Mileage Redemption');
  await expect(miles).toBeChecked();
  await searchFlights(page, 'CGK', 'DPS');
  await press(page.locator('app-schedule'), 'Back');
  await expect(miles).toBeChecked();
  await page.reload();
  await expect(miles).toBeChecked();

  await openAccountTab(page);
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await expect(miles).not.toBeChecked();
});

test('a second member on the same device sees nothing of the first', async ({ page, signInAs }) => {
  await signInAs(loginTestUser);
  await searchFlights(page, 'CGK', 'DPS');
  // Waits for the prices, so that the app really holds results of the first member's search before
  // the sign-out.
  await expect(page.locator('app-price').first()).toBeVisible();
  await page.goto('/members/account');
  await expect(account(page)).toContainText('Sari Wulandari');
  await page.locator('ion-segment-button', { hasText: 'Profile' }).click();
  await press(page, 'Logout from this Account');
  await press(page, 'Yes');
  await expect(page).toHaveURL('/public/bookcustomer');
  await page.goBack();
  // The part before the question mark has to contain the path; an address that merely mentions it
  // in a query doesn't pass.
  await expect(page).toHaveURL(/^[^?]*\/public\/bookcustomer/);

  // Signs in without a reload: the app must also forget what it has in memory.
  await openAccountTab(page);
  const form = page.locator('app-login form');
  await form.locator('input[autocomplete=username]').fill('ratna@skyvale.test');
  await form.locator('input[type=password]').fill(loginTestPass);
  await form.locator('ion-button[type=submit]').click();
  await expect(page).toHaveURL('/members/book');
  await openAccountTab(page);
  // Comes before the checks for absence, which a page that is still loading would pass as well.
  await expect(account(page)).toContainText('Ratna Puspitasari');
  await expect(page.locator('body')).not.toContainText(/sari@|Sari W|24,650/i);
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toMatch(
    /sari@|Wulandari/,
  );
});
