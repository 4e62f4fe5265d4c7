/*
 * Runs the app as if it were installed on a phone, with the phone's side played by a fake that is
 * set up before the page loads. Tests send it events, such as a followed link or a tapped push
 * message, and read back the calls that the app has made. Most of them send a link at an awkward
 * moment: during a payment, over an open sheet or menu, or in the middle of a purchase. The page
 * of the link must appear at the right time, and a started purchase must go on.
 */
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { press } from './support/controls.ts';
import { goToPayment, hub } from './support/extras.ts';
import { callsOf, fakePhone, tell } from './support/fake-phone.ts';
import { goToPassengers, submitPassengers } from './support/passengers.ts';
import { acceptTerms, method } from './support/payment.ts';
import { expect, test } from './support/test.ts';

/**
 * Hands a link to the running app as an event. Unlike page.goto, this loads nothing anew, so open
 * sheets and a started purchase are still there.
 */
const follow = (page: Page, link: string) =>
  tell(page, 'App.appUrlOpen', { url: `https://localhost${link}` });
const checkIn = (page: Page) => page.locator('app-checkin-home');

// Every test starts as an iPhone. The one for Android sets its own phone before it opens a page.
test.beforeEach(({ context }) => fakePhone(context, 'ios'));

test('a payment on an iPhone goes on in its browser, whatever link is followed meanwhile', async ({
  page,
  airline,
}) => {
  await page.goto('/public/bookcustomer');
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  const payNow = await acceptTerms(page, 'Credit Card');
  // Keeps the booking busy for two seconds, so that the link arrives in the middle of it.
  await airline.fail({ path: 'BookingCommit', delay: 2000 });
  await payNow.click();
  await follow(page, '/public/checkin-customer');

  // The link must not have pulled the traveller away from the payment's status.
  await expect(method(page, 'Check Your payment')).toBeVisible();
  // Compares the whole list of calls, so a second launch of the browser would fail as well.
  expect(await callsOf(page, 'AppLauncher.openUrl')).toEqual([{ url: expect.stringContaining('/gateway/') }]);
  // The same link again: once the booking is made, it is followed.
  await follow(page, '/public/checkin-customer');
  await expect(checkIn(page)).toBeVisible();
  // Loads the app anew, so the unpaid booking has to be known without the memory of the page.
  await page.goto('/public/mybookingcustomertab');
  await expect(page.getByText('is waiting for your payment')).toBeVisible();
});

test('a link opens its page in place of a sheet', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await page.getByRole('button', { name: /^From/ }).click();
  await expect(page.locator('ion-modal')).toBeVisible();
  await follow(page, '/public/checkin-customer');
  await expect(checkIn(page)).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a link to the page under the More menu closes the menu', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  const more = page.getByRole('tab', { name: 'More' });
  await more.click();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: 'Currency' }).click();
  await expect(page.locator('ion-alert, ion-modal, ion-popover')).toBeVisible();
  // Sent with the choice of a currency still open, so the link has to clear that as well as the
  // menu. Its query must fill in the search: SUB appears as Surabaya.
  await follow(page, '/public/bookcustomer?from=SUB&to=DPS');
  await expect(page.getByRole('button', { name: /^From.*Surabaya/ })).toBeVisible();
  await expect(more).toHaveAttribute('aria-selected', 'false');
});

test('a page begins below Android’s status bar, which takes the colour that is behind it', async ({
  context,
  page,
}) => {
  await fakePhone(context, 'android');
  await page.goto('/public/bookcustomer');
  // A desktop browser has no status bar, so its height is set by hand. This comes after the page
  // has loaded, since loading would discard the style.
  await page.evaluate(() => document.documentElement.style.setProperty('--safe-area-inset-top', '40px'));
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  await (await acceptTerms(page, 'Credit Card')).click();

  const top = page.getByText('Pending Transactions');
  await expect(top).toBeVisible();
  expect((await top.boundingBox())!.y).toBeGreaterThanOrEqual(40);
  // A point 20 pixels down lies within the 40 of the status bar. Finding the root element there
  // means that no page reaches up behind the bar, so the root's own colour is what shows.
  const behind = await page.evaluate(() => document.elementFromPoint(100, 20)?.tagName);
  expect(behind).toBe('HTML');
  await expect(page.locator('html')).toHaveCSS('background-color', 'rgb(0, 140, 60)');
});

test('a link opens a boarding pass in place of another one, and leaves a purchase as it was', async ({
  page,
  airline,
}) => {
  const { memberWebHost } = readConfig();
  const [checkedIn, inTheAir] = [await airline.booking('checkedIn'), await airline.booking('inTheAir')];
  // The journey counts from 0. The second journey of the checked-in booking, index 1, has no pass,
  // and neither has the other booking.
  const showPass = ({ code }: { code: string }, journey = 0) => {
    const link = `/public/boarding-pass/print-boarding?pnr=${code}&selectedJourneyIdx=${journey}`;
    return tell(page, 'Messaging.pushTap', { gcm_webUrl: `https://${memberWebHost}${link}` });
  };
  await page.goto('/public/bookcustomer');
  await goToPassengers(page, { from: 'CGK', to: 'DPS' });
  await showPass(checkedIn);
  const pass = page.getByText(`${checkedIn.code} / Seq`);
  await expect(pass).toBeVisible();
  // Wrapped in functions, so that each link is sent only when its turn comes. After either one, a
  // single step back must show the first pass again.
  for (const other of [() => showPass(inTheAir), () => showPass(checkedIn, 1)]) {
    await other();
    await expect(page.getByText('No boarding pass for this flight')).toBeVisible();
    await page.goBack();
    await expect(pass).toBeVisible();
  }
  await page.goBack();
  // The passengers must still be as they were before the links, so that submitting them leads on
  // to the extras.
  await submitPassengers(page);
  await expect(hub(page)).toBeVisible();
});

test('a link opens the list of passes in place of another one, and leaves a purchase as it was', async ({
  page,
  airline,
}) => {
  const { memberWebHost } = readConfig();
  const list = page.locator('app-boarding-pass');
  await page.goto('/public/bookcustomer');
  await goToPassengers(page, { from: 'CGK', to: 'DPS' });
  // Two bookings on the same page, told apart by a name that is in the list.
  for (const [name, holder] of [
    ['checkedIn', 'Sari'],
    ['family', 'Ayu'],
  ] as const) {
    const { code } = await airline.booking(name);
    const link = `/public/boarding-pass?pnr=${code}`;
    await tell(page, 'Messaging.pushTap', { gcm_webUrl: `https://${memberWebHost}${link}` });
    // The notice covers the list each time it opens, also after the step back below.
    await press(page, 'OK, Got It');
    await expect(list).toContainText(holder);
  }
  await page.goBack();
  await press(page, 'OK, Got It');
  // The page must load the passes of the earlier booking again and not keep those of the last one.
  await expect(list).toContainText('Sari');
  await page.goBack();
  await submitPassengers(page);
  await expect(hub(page)).toBeVisible();
});
