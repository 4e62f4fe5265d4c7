import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { findBrowser } from '../scripts/browser.ts';
import { Airline } from './support/airline.ts';
import { Release } from './support/release.ts';
import { test as base, expect } from './support/test.ts';

// In the local settings, the push worker's address doesn't exist, as if it was blocked.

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

test.use({ launchOptions: { executablePath: findBrowser() } });

// One after the other, since they share one copy of the build.
test.describe.configure({ mode: 'default' });

/** The browser caches files in the background, which takes longer on a busy machine. */
const inItsOwnTime = { timeout: 30_000 };

/**
 * Waits until the service worker, which the app registers after its first page, is in control, and has cached
 * all files of the app.
 */
const isKept = (page: Page) =>
  expect
    .poll(
      () =>
        page.evaluate(async () => {
          const list = (await (await fetch('/ngsw.json')).json()) as { assetGroups: { urls: string[] }[] };
          const kept = await Promise.all(
            list.assetGroups.flatMap(({ urls }) => urls).map((file) => caches.match(file)),
          );
          return !!navigator.serviceWorker.controller && kept.every(Boolean);
        }),
      inItsOwnTime,
    )
    .toBe(true);

test('the browser finds nothing that keeps the app from being installed', async ({ context, page }) => {
  await page.goto('/public/bookcustomer');
  const browser = await context.newCDPSession(page);
  const { installabilityErrors } = await browser.send('Page.getInstallabilityErrors');
  // The test's browser is in private mode. Any other error would be a fault of the app.
  expect(installabilityErrors.filter(({ errorId }) => errorId !== 'in-incognito')).toEqual([]);

  const { errors, data } = await browser.send('Page.getAppManifest');
  expect(errors).toEqual([]);
  const manifest = JSON.parse(data!) as { name: string; start_url: string; icons: { src: string }[] };
  expect(manifest).toMatchObject({ name: 'Navira', start_url: './', display: 'standalone' });
  for (const { src } of manifest.icons) expect((await page.request.get(`/${src}`)).ok(), src).toBe(true);
});

test('the app starts without a connection, and says so', async ({ context, page }) => {
  await page.goto('/public/bookcustomer');
  await isKept(page);
  // The browser's own cache may be emptied at any time.
  await (await context.newCDPSession(page)).send('Network.clearBrowserCache');
  await context.setOffline(true);
  // Not the test's own page, for which uncaught errors count: offline, failed requests cause some.
  const again = await context.newPage();
  // Waits from the start, since the message disappears by itself.
  const told = again.getByText('The internet connection appears to be offline').first().waitFor();
  await Promise.all([told, again.goto('/')]);
  await expect(again.getByRole('button', { name: 'Search', exact: true })).toBeVisible();

  // The airline's own logo can't be loaded now, so another one must be shown.
  const logo = again.locator('app-brand img').first();
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);

  // Nobody has opened this page yet.
  await again.getByRole('tab', { name: 'My Booking' }).click();
  await expect(again.getByText('No Trip Found')).toBeVisible();
});

test("no answer of the airline's stays in the browser", async ({ page, signInAs }) => {
  const answered: string[] = [];
  page.on('requestfinished', (request) => {
    const { href, pathname } = new URL(request.url());
    if (request.method() === 'GET' && pathname.startsWith('/api/')) answered.push(href);
  });
  await signInAs(readConfig().loginTestUser);
  await isKept(page);
  // From here on the worker sees each request.
  answered.length = 0;
  await page.reload();
  await expect.poll(() => answered.length).toBeGreaterThan(0);

  const kept = await page.evaluate(async (addresses) => {
    const isInBrowser = (address: string) =>
      fetch(address, { cache: 'only-if-cached', mode: 'same-origin' }).then(
        ({ ok }) => ok,
        () => false,
      );
    const found = await Promise.all(addresses.map(isInBrowser));
    const caches = await Promise.all((await self.caches.keys()).map((name) => self.caches.open(name)));
    const requests = await Promise.all(caches.map((cache) => cache.keys()));
    return [
      ...addresses.filter((_, at) => found[at]),
      ...requests.flat().flatMap(({ url }) => (new URL(url).pathname.startsWith('/api/') ? url : [])),
    ];
  }, answered);
  expect(kept).toEqual([]);
});

test('a new version waits for the search to be opened again, and is taken when the traveller likes', async ({
  page,
  release,
}) => {
  await page.goto('/public/bookcustomer');
  await isKept(page);
  const update = page.getByRole('button', { name: 'Update', exact: true });
  const openTab = (name: string) => page.getByRole('tab', { name }).click();
  const learnOf = async (version: string) => {
    release.publish({ platform: 'pwa', version });
    const compared = page.waitForResponse(/index\.html\?ngsw-bypass/);
    // The app looks for updates when the traveller comes back from another tab.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await compared;
  };

  // The server's page names the main file that runs here. If the worker's list is older, it doesn't know that.
  await learnOf('7.8.8');
  await openTab('My Booking');
  await openTab('Home');
  await expect(update).toBeHidden();

  await page.route('/index.html?*', (route) => route.fulfill({ body: '<script src="main-new.js">' }));
  await openTab('My Booking');
  await learnOf('7.8.9');
  await page.waitForTimeout(500);
  await expect(update).toBeHidden();
  await openTab('Home');
  await update.click();
  await page.getByRole('tab', { name: 'More' }).click();
  await expect(page.getByText('7.8.9')).toBeVisible();
});

test('a member finds the push messages again that they chose, and the next one finds none', async ({
  page,
  context,
  signInAs,
  expectAccessible,
}) => {
  await context.grantPermissions(['notifications']);
  // No push service can be reached from here.
  await page.addInitScript(() => {
    const keys = { auth: 'auth', p256dh: 'key' };
    const endpoint = () => `https://push.test/${localStorage.getItem('endpoint') ?? 'first'}`;
    const subscription = {
      toJSON: () => ({ endpoint: endpoint(), expirationTime: null, keys }),
      unsubscribe: async () => localStorage.setItem('endpoint', 'second'),
    } as unknown as PushSubscription;
    PushManager.prototype.subscribe = async () => subscription;
    PushManager.prototype.getSubscription = async () => subscription;
  });
  const { loginTestUser } = readConfig();
  await signInAs(loginTestUser);
  await isKept(page);
  const address = '/members/account/settings/push-notif';
  await page.goto(address);
  const promotions = page.getByRole('switch', { name: 'Skyvale Promo' });
  await expect(promotions).toBeDisabled();
  await page.getByRole('button', { name: 'ENABLE PUSH MESSAGING' }).click();
  await expectAccessible();
  const noted = page.waitForResponse(/SubscribeEventFunctions/);
  await promotions.click();
  expect((await noted).status()).toBe(200);

  const changeTo = async (member: string) => {
    await page.goto('/members/account/settings');
    await page.getByText('Logout').click();
    await page.getByRole('button', { name: 'Yes' }).click();
    await page.waitForURL(/public/);
    await signInAs(member);
    const checked = page.waitForResponse(/SubscribeCheckEventFunctions/);
    await page.goto(address);
    return (await checked).json() as Promise<unknown>;
  };
  expect(await changeTo(loginTestUser)).toMatchObject({ isPromotionsSubs: true });
  await expect(promotions).toBeChecked();
  expect(await changeTo('budi@skyvale.test')).toBeNull();
});
