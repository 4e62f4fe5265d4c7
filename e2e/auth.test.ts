/*
 * Takes accounts through registration, activation, sign-in and a change or reset of the password,
 * as a traveller would in the browser. The links that arrive by mail are read from the airline,
 * which can also delay or refuse a request, so that the app is seen while it waits and after a
 * failure. The steps of a test build on each other: an account can sign in once its link has been
 * opened, and a new password is proved by signing in with it.
 */
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { press } from './support/controls.ts';
import { expect, test } from './support/test.ts';

const { loginTestPass } = readConfig();

/**
 * Names are compared exactly, because otherwise "Password" would also find "Confirm Password".
 * Filling replaces what a field contains, so a later call can correct one field and leave the
 * others as they are.
 */
async function fill(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(fields))
    await page.getByRole('textbox', { name, exact: true }).fill(value);
}

/** Submits the sign-in page. */
async function signIn(page: Page, email: string, password: string): Promise<void> {
  // Expects the sign-in page to be open already. The password comes last and keeps the focus, so
  // the enter key that follows is pressed inside the form.
  await fill(page, { 'Username or Email': email, Password: password });
  await page.keyboard.press('Enter');
}

test('a traveller registers, activates the account, and changes the language and the password', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const email = 'dewi.lestari@mail.test';
  await page.goto('/public/login');
  await expectAccessible();
  await press(page, 'Register here');
  await page.locator('ion-select[label=Title]').click();
  await page.getByRole('radio', { name: 'Mrs.' }).click();
  await fill(page, {
    'First Name': 'Dewi',
    'Last Name': 'Lestari',
    'Input your mobile phone': '081234567890',
  });
  await press(page, 'Date of Birth');
  await press(page, 'OK');
  await press(page, 'Area');
  await page.getByPlaceholder('Search').fill('indones');
  await page.getByRole('button', { name: 'Indonesia' }).click();
  await expectAccessible();
  // Submits the first step by keyboard; further down, the Next button does the same. Going back
  // from the second step has to lead to the first one with its entries, not out of the
  // registration.
  await page.getByRole('textbox', { name: 'Last Name' }).press('Enter');
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Last Name' })).toHaveValue('Lestari');
  await press(page, 'Next');

  // Only the back end checks the password.
  await fill(page, { Email: email, 'Enter new password': 'short', 'Confirm your password': 'short' });
  await expectAccessible();
  // Sets no status, so the airline still gives its own answer, a second later. That second is the
  // time in which the test steps back.
  await airline.fail({ path: 'signup-simple', delay: 1000 });
  // Starts to listen before the button is pressed and is awaited after it. Stepping back any
  // earlier could happen before the request is under way, and would prove nothing.
  const isSent = page.waitForRequest(/signup-simple/);
  await press(page, 'Done');
  await isSent;
  // During the request, going back has no effect.
  await page.goBack();
  await expect(page.getByRole('alertdialog')).toContainText('The password is too weak.');
  await press(page, 'OK');
  // The same step back works again once the request has been answered and the message closed.
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Last Name' })).toHaveValue('Lestari');
  await press(page, 'Next');
  await fill(page, { 'Enter new password': 'Garuda-2026', 'Confirm your password': 'Garuda-2026' });
  await press(page, 'Done');
  await expect(page.getByText('MRS. Dewi Lestari')).toBeVisible();
  // Skips the form, which would still contain the password.
  await page.goBack();
  await expect(page).toHaveURL('/public/login');

  // Opens the link as a mail program would, by loading the app anew: the activation can't rely on
  // anything the registration left in memory.
  await page.goto((await airline.mailTo(email)).link);
  await expect(page.getByRole('heading', { name: 'Congratulations' })).toBeVisible();
  await press(page, 'Login');
  await signIn(page, email, 'Garuda-2026');
  await expect(page).toHaveURL('/members/book');
  await expect(page.getByText('Dewi Lestari')).toBeVisible();

  // The guest's tabs stay until the member's have slid in.
  const more = page.getByRole('tab', { name: 'More' });
  await expect(more).toHaveCount(1);
  await more.click();
  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('radio', { name: 'Bahasa' }).click();
  await press(page, 'Ok');

  await page.goto('/members/account/change-password');
  // The labels are Indonesian now, although the address was loaded anew: the chosen language has
  // outlasted the page.
  await fill(page, {
    'Kata Sandi Saat Ini': 'Garuda-2026',
    'Kata Sandi Baru': 'Garuda-2027',
    'Konfirmasi Kata Sandi': 'Garuda-2027',
  });
  await press(page, 'Simpan');
  await expect(page.getByRole('alertdialog')).toContainText('Kata sandi berhasil diubah');
  await press(page, 'OK');
  await expect(page).toHaveURL('/public/bookcustomer');
  // Asks for a member's page by its address, to see that the session itself has ended and not just
  // the view has changed.
  await page.goto('/members/account');
  await expect(page).toHaveURL(/^[^?]*\/public\/bookcustomer/);
});

test('a forgotten password is reset by mail', async ({ page, airline }) => {
  const email = 'budi@skyvale.test';
  await page.goto('/public/login');
  await page.getByRole('link', { name: 'Forget Password' }).click();
  await fill(page, { 'Enter your email': email });
  // The delay keeps the spinner visible long enough to be seen, and the status then brings the
  // failure message. The fault is used up by this request: the second Send goes through without
  // being told to.
  await airline.fail({ path: 'reset-password', status: 503, delay: 1000 });
  await press(page, 'Send');
  await expect(page.locator('app-forget-password .spinner')).toBeVisible();
  await expect(page.getByText('Failed to reset password')).toBeVisible();
  // What was typed is still there.
  await press(page, 'Send');
  await expect(
    page.getByRole('heading', { name: 'We have received your password reset request' }),
  ).toBeVisible();

  await page.goto((await airline.mailTo(email)).link);
  await fill(page, { 'New Password': 'Merapi-2026', 'Confirm Password': 'Merapi-2027' });
  await page.keyboard.press('Enter');
  await expect(page.getByText('The new password and confirmation password do not match')).toBeVisible();
  // Corrects the confirmation alone. The save that follows succeeds only if the first field has
  // kept its value after the refusal.
  await fill(page, { 'Confirm Password': 'Merapi-2026' });
  await press(page, 'Save');

  await expect(page.getByRole('heading', { name: 'Congratulations' })).toBeVisible();
  await press(page, 'Login');
  // The old password has to be refused, or the reset would have added a password instead of
  // replacing one.
  await signIn(page, email, loginTestPass);
  await expect(page.getByText('Wrong email or password.')).toBeVisible();
  await signIn(page, email, 'Merapi-2026');
  await expect(page).toHaveURL('/members/book');
});

test('who has not activated the account gets the mail again', async ({ page, airline }) => {
  await page.goto('/public/login');
  // The enter key moves the focus to the invalid field.
  await signIn(page, 'putri@', loginTestPass);
  await expect(page.getByRole('textbox', { name: 'Username or Email' })).toBeFocused();
  await expect(page.getByText('Username must be a valid email address')).toBeVisible();
  await signIn(page, 'putri@skyvale.test', loginTestPass);
  await press(page, 'Yes');
  await expect(page.getByText('Your activation link has been sent to putri@skyvale.test')).toBeVisible();
  expect((await airline.mailTo('putri@skyvale.test')).link).toContain('/activation?');
});
