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

/** The browser keeps files in its own time, the later the busier the machine is. */
const inItsOwnTime = { timeout: 30_000 };

/**
 * The app registers its worker by itself, once its first page is there. Then the browser fetches what starts it, of which
 * not one file may be missing.
 */
const isKept = (page: Page) =>
  expect
    .poll(
      () =>
        page.evaluate(async () => {
          const list = (await (await fetch('/ngsw.json')).json()) as { assetGroups: { urls: string[] }[] };
          const kept = await Promise.all(list.assetGroups[0]!.urls.map((file) => caches.match(file)));
          return !!navigator.serviceWorker.controller && kept.every(Boolean);
        }),
      inItsOwnTime,
    )
    .toBe(true);

/** What shows messages, and all other pages, come by themselves a little after the first page. */
async function comesByItself(page: Page, part: string): Promise<void> {
  const file = await page.waitForResponse(
    async (response) => response.url().endsWith('.js') && (await response.text()).includes(part),
    inItsOwnTime,
  );
  // Done when all that the file needs is there too.
  await page.evaluate((address) => import(address).then(() => undefined), file.url());
}

test('the browser finds nothing that keeps the app from being installed', async ({ context, page }) => {
  await page.goto('/public/bookcustomer');
  const browser = await context.newCDPSession(page);
  const { installabilityErrors } = await browser.send('Page.getInstallabilityErrors');
  // A journey's browser keeps nothing for later, as in a private window. All else would be a fault of the app's.
  expect(installabilityErrors.filter(({ errorId }) => errorId !== 'in-incognito')).toEqual([]);

  const { errors, data } = await browser.send('Page.getAppManifest');
  expect(errors).toEqual([]);
  const manifest = JSON.parse(data!) as { name: string; start_url: string; icons: { src: string }[] };
  expect(manifest).toMatchObject({ name: 'Navira', start_url: './', display: 'standalone' });
  for (const { src } of manifest.icons) expect((await page.request.get(`/${src}`)).ok(), src).toBe(true);
});

test('the app starts without a connection, and says so', async ({ context, page }) => {
  const others = ['toast-wrapper', 'app-mybooking-customer'].map((part) => comesByItself(page, part));
  await page.goto('/public/bookcustomer');
  await isKept(page);
  await Promise.all(others);
  await context.setOffline(true);
  // Not the page of the test: what can't be fetched is an error here that nobody needs to catch.
  const again = await context.newPage();
  // The message goes again by itself.
  const told = again.getByText('The internet connection appears to be offline').first().waitFor();
  await Promise.all([told, again.goto('/')]);
  await expect(again.getByRole('button', { name: 'Search', exact: true })).toBeVisible();

  // The airline's own picture can't be had now.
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
