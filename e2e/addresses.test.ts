import { globSync, readFileSync } from 'node:fs';
import type { BrowserContext, Page } from '@playwright/test';
import type { DemoName } from '../backend/demo/trips.ts';
import { readConfig } from '../config/read.ts';
import { addressBook, here, signIn, signInFor } from './support/addresses.ts';
import type { Airline } from './support/airline.ts';
import { readStored, type StoredSession } from './support/session.ts';
import { expect, test } from './support/test.ts';

type IonContent = HTMLElement & { getScrollElement(): Promise<HTMLElement> };

const newGuest: StoredSession = { local: { firstLoad: 'true' }, session: {} };

/** Each page finds the browser as its visitor left it before the first, whatever the one before has done to it. */
const beginAnew = (context: BrowserContext, { local }: StoredSession) =>
  context.addInitScript((local) => {
    sessionStorage.clear();
    localStorage.clear();
    for (const [key, value] of Object.entries(local)) localStorage.setItem(key, value);
    // No page is open for so long that it's worth fetching the others ahead.
    window.requestIdleCallback = () => 0;
  }, local);

async function nameBooking(address: string, airline: Airline): Promise<string> {
  const name = /<(\w+)>/.exec(address)?.[1] as DemoName | undefined;
  return name ? address.replace(`<${name}>`, (await airline.booking(name)).code) : address;
}

function addressOf(arrival: string, address: string): string {
  if (arrival === here) return address;
  return arrival === signIn ? signInFor(address) : arrival;
}

const keys = new Set(
  globSync('src/texts/en-US/*.json')
    .flatMap((file) => Object.keys(JSON.parse(readFileSync(file, 'utf8')) as object))
    .filter((key) => key.includes('.')),
);

/** What a page says where a value or a text is missing. */
const slips = (text: string) =>
  text.split(/\s+/).filter((word) => keys.has(word) || /undefined|\bNaN\b|\bnull\b|\[object/.test(word));

/** How far the page, or what is visible of its contents, reaches beyond its right edge. */
function overhang(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const contents = [...document.querySelectorAll<IonContent>('ion-content')];
    const visible = contents.filter((content) => content.checkVisibility());
    const scrollers = await Promise.all(visible.map((content) => content.getScrollElement()));
    const widths = [document.documentElement, ...scrollers];
    return Math.max(...widths.map(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth));
  });
}

/** There is something to read, it has all arrived, and it fits. */
async function expectWhole(page: Page): Promise<void> {
  // Inside a shell stands another page.
  const screen = page.locator('.ion-page:not(:has(.ion-page))').filter({ visible: true });
  const contents = screen
    .locator('> :not(app-header, app-page-header, ion-footer)')
    .or(page.locator('ion-alert'))
    .filter({ hasText: /\w/, visible: true });
  await expect(contents).not.toHaveCount(0);
  // At the end of a long list it waits for whoever scrolls there.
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
          // Where others lead to is looked at under its own address.
          if (arrival === here) {
            await expectWhole(page);
            // Where a guest and a member find the same screen, one of them looks closely.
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
