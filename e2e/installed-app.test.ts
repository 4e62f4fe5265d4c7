import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { Airline } from './support/airline.ts';
import { Release } from './support/release.ts';
import { test as base, expect } from './support/test.ts';

// The push worker's address in the local settings leads nowhere, as it does behind a blocker.

/** The build that travellers install from their browser. */
const test = base.extend<object, { release: Release }>({
  release: [
    async ({}, use) => {
      const release = new Release();
      release.publish({ platform: 'pwa' });
      await use(release);
      release.remove();
    },
    { scope: 'worker' },
  ],
  ownAirline: [
    async ({ release }, use) => {
      const airline = await Airline.start({ NAVIRA_APP: release.folder });
      await use(airline);
      await airline.end();
    },
    { scope: 'worker' },
  ],
});

// They share one copy of the build.
test.describe.configure({ mode: 'default' });

/** The app registers its worker by itself, once its first page is there. */
const isKept = (page: Page) =>
  page.evaluate(async () => {
    await navigator.serviceWorker.ready;
    if (navigator.serviceWorker.controller) return;
    await new Promise((resolve) => navigator.serviceWorker.addEventListener('controllerchange', resolve));
  });

test('the app can be installed, and starts without a connection, saying so', async ({ context, page }) => {
  await page.goto('/public/bookcustomer');
  await isKept(page);
  const browser = await context.newCDPSession(page);
  const { installabilityErrors } = await browser.send('Page.getInstallabilityErrors');
  // A journey's browser keeps nothing for later, as in a private window. All else would be a fault of the app's.
  expect(installabilityErrors.map(({ errorId }) => errorId)).toEqual(['in-incognito']);

  await context.setOffline(true);
  // Not the page of the test: what can't be fetched is an error here that nobody needs to catch.
  const again = await context.newPage();
  await again.goto('/');
  await expect(again.getByRole('button', { name: 'Search', exact: true })).toBeVisible();
  await expect(again.getByText('The internet connection appears to be offline')).toBeVisible();
});

test("no answer of the airline's stays in the browser", async ({ page, signInAs }) => {
  await signInAs(readConfig().loginTestUser);
  await isKept(page);
  await page.reload();
  await page.getByRole('tab', { name: 'My Booking' }).click();
  await page.waitForLoadState('networkidle');
  const { asked, kept } = await page.evaluate(async () => {
    const requests = performance.getEntriesByType('resource').map(({ name }) => name);
    const asked = requests.filter((address) => new URL(address).pathname.startsWith('/api/'));
    const isInBrowser = (address: string) =>
      fetch(address, { cache: 'only-if-cached', mode: 'same-origin' }).then(
        ({ ok }) => ok,
        () => false,
      );
    const kept = [];
    for (const address of asked) if (await isInBrowser(address)) kept.push(address);
    for (const name of await caches.keys())
      for (const { url } of await (await caches.open(name)).keys())
        if (new URL(url).pathname.startsWith('/api/')) kept.push(url);
    return { asked, kept };
  });
  expect(asked.length).toBeGreaterThan(0);
  expect(kept).toEqual([]);
});

test('a new version is offered while the app runs, and taken when the traveller likes', async ({
  page,
  release,
}) => {
  await page.goto('/public/bookcustomer');
  await isKept(page);
  release.publish({ platform: 'pwa', version: '7.8.9' });
  // As if the traveller had looked at something else in between.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.getByRole('button', { name: 'Update', exact: true }).click();
  await page.getByRole('tab', { name: 'More' }).click();
  await expect(page.getByText('7.8.9')).toBeVisible();
});

test('a member gets promotions as push messages, and finds the choice again', async ({
  page,
  context,
  signInAs,
  expectAccessible,
}) => {
  await context.grantPermissions(['notifications']);
  // No push service can be reached from here.
  await page.addInitScript(() => {
    const keys = { auth: 'auth', p256dh: 'key' };
    const subscription = { toJSON: () => ({ endpoint: 'https://push.test/1', expirationTime: null, keys }) };
    PushManager.prototype.subscribe = async () => subscription as unknown as PushSubscription;
  });
  await signInAs(readConfig().loginTestUser);
  await isKept(page);
  await page.goto('/members/account/settings/push-notif');
  const promotions = page.getByRole('switch', { name: 'Skyvale Promo' });
  await expect(promotions).toBeDisabled();
  await page.getByRole('button', { name: 'ENABLE PUSH MESSAGING' }).click();
  await expectAccessible();
  const noted = page.waitForResponse(/SubscribeEventFunctions/);
  await promotions.click();
  expect((await noted).status()).toBe(200);

  await page.reload();
  await expect(promotions).toBeChecked();
});
