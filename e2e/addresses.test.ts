import { globSync, readFileSync } from 'node:fs';
import type { BrowserContext, Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { addressBook, here, nameBooking, signIn, signInFor } from './support/addresses.ts';
import { readStored, type StoredSession } from './support/session.ts';
import { expect, test } from './support/test.ts';

type IonContent = HTMLElement & { getScrollElement(): Promise<HTMLElement> };

const newGuest: StoredSession = { local: { firstLoad: 'true' }, session: {} };

/** Resets the browser's storage before each page, whatever an earlier one has stored. */
const beginAnew = (context: BrowserContext, { local }: StoredSession) =>
  context.addInitScript((local) => {
    sessionStorage.clear();
    localStorage.clear();
    for (const [key, value] of Object.entries(local)) localStorage.setItem(key, value);
    // Keeps the app from fetching its other pages: none is open long enough for that.
    window.requestIdleCallback = () => 0;
  }, local);

function addressOf(arrival: string, address: string): string {
  if (arrival === here) return address;
  return arrival === signIn ? signInFor(address) : arrival;
}

const keys = new Set(
  globSync('src/texts/en-US/*.json')
    .flatMap((file) => Object.keys(JSON.parse(readFileSync(file, 'utf8')) as object))
    .filter((key) => key.includes('.')),
);

/** Returns the words that stand for a missing value or text. */
const slips = (text: string) =>
  text.split(/\s+/).filter((word) => keys.has(word) || /undefined|\bNaN\b|\bnull\b|\[object/.test(word));

/** Returns by how many pixels the page, or its visible content, is too wide. */
function overhang(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const contents = [...document.querySelectorAll<IonContent>('ion-content')];
    const visible = contents.filter((content) => content.checkVisibility());
    const scrollers = await Promise.all(visible.map((content) => content.getScrollElement()));
    const widths = [document.documentElement, ...scrollers];
    return Math.max(...widths.map(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth));
  });
}

/** Expects a page that has some text, is completely loaded, and isn't too wide. */
async function expectWhole(page: Page): Promise<void> {
  // Not a shell, which contains another page.
  const screen = page.locator('.ion-page:not(:has(.ion-page))').filter({ visible: true });
  const contents = screen
    .locator('> :not(app-header, app-page-header, ion-footer)')
    .or(page.locator('ion-alert'))
    .filter({ hasText: /\w/, visible: true });
  await expect(contents).not.toHaveCount(0);
  // Except the spinner at the end of a long list, which stays until somebody scrolls there.
  const spinner = '.spinner:not(app-transaction-history *)';
  const waits = page.locator(`app-skeleton, app-cabin-skeleton, ${spinner}, ion-loading`);
  await expect(waits.filter({ visible: true })).toHaveCount(0);
  await expect(page.locator('app-load-failed').filter({ visible: true })).toHaveCount(0);
  expect(slips(`${await page.title()} ${await page.locator('body').innerText()}`)).toEqual([]);
  // Until its font has come, a line may be longer.
  await expect.poll(() => overhang(page), 'pixels beyond the right edge').toBeLessThanOrEqual(0);
}

test.use({ viewport: { width: 360, height: 740 }, serviceWorkers: 'block' });

for (const [subject, rows] of Object.entries(addressBook))
  for (const visitor of ['guest', 'member'] as const)
    test(`${subject}: each address brings a ${visitor} to a page`, async ({
      page,
      context,
      airline,
      uncaught,
      signInAs,
      expectAccessible,
    }) => {
      const patience = 20_000;
      test.setTimeout(rows.length * patience);
      if (visitor === 'member') await signInAs(readConfig().loginTestUser);
      await beginAnew(context, visitor === 'member' ? await readStored(page) : newGuest);

      for (const [written, guest, member] of rows) {
        const arrival = visitor === 'guest' ? guest : member;
        const open = async () => {
          const address = await nameBooking(written, airline);
          const expected = await nameBooking(addressOf(arrival, address), airline);
          await page.goto(address, { waitUntil: 'commit' });
          await expect(page).toHaveURL(expected);
          // The target of a redirect is checked under its own address.
          if (arrival === here) {
            await expectWhole(page);
            // If guests and members share a screen, its accessibility is only checked once.
            if (visitor === 'guest' || guest !== here) await expectAccessible();
            await expect(page, 'stays there').toHaveURL(expected);
          }
          expect(uncaught.splice(0)).toEqual([]);
        };
        const fault = await test
          .step(written, open, { timeout: patience })
          .catch((error: unknown) => (error as Error).message);
        expect.soft(fault, written).toBeUndefined();
      }
    });
