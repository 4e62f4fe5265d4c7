import AxeBuilder from '@axe-core/playwright';
import {
  type BrowserContext,
  type BrowserContextOptions,
  expect,
  type Page,
  test as base,
} from '@playwright/test';
import { assetAddress } from '../../backend/frame/addresses.ts';
import { readConfig } from '../../config/read.ts';
import { Airline } from './airline.ts';
import { startClock } from './clock.ts';
import { useFinger } from './finger.ts';
import { signIn, store } from './session.ts';
import { transitionsEnd } from './transitions.ts';

interface Options {
  /** The instant at which the journey begins, for the airline and in every browser. Time runs on from there. */
  now: string;
  /** Whether the app was never opened before, and so begins with the welcome page. */
  firstStart: boolean;
  /** The language that the traveller has chosen. Empty for that of the browser. */
  language: string;
}

interface Tools {
  airline: Airline;
  /** Sets the time for the airline and in the browser. It runs on from there. */
  skipTo: (instant: Date | string) => Promise<void>;
  /** Opens another traveller's browser at the same airline, past the welcome page. */
  openBrowser: (options?: BrowserContextOptions) => Promise<Page>;
  /** The page's errors that nobody caught. A journey that ends with one fails. */
  uncaught: string[];
  /** Somebody else at the same airline, in a browser of their own. */
  stranger: Page;
  /** Signs in as a demo account, which all have the same password, and arrives at the member's home. */
  signInAs: (email: string) => Promise<void>;
  /** Checks that nothing on the current page is a barrier for people with a disability. */
  expectAccessible: () => Promise<void>;
}

/** The start of every journey: a traveller's browser, and an airline on its first day. */
export const test = base.extend<Options & Tools, { ownAirline: Airline }>({
  // A Monday morning in Jakarta, far from midnight, so that no journey depends on the day on which it runs.
  now: ['2027-03-01T09:00:00+07:00', { option: true }],
  firstStart: [false, { option: true }],
  language: ['', { option: true }],

  ownAirline: [
    async ({}, use) => {
      const airline = await Airline.start();
      await use(airline);
      await airline.end();
    },
    { scope: 'worker' },
  ],
  airline: [
    async ({ ownAirline, now }, use) => {
      await ownAirline.restart(now);
      await use(ownAirline);
    },
    // Also for journeys that don't use it: none may find what an earlier one has left.
    { auto: true },
  ],
  baseURL: async ({ ownAirline }, use) => use(ownAirline.address),

  context: async ({ context, hasTouch, now, firstStart, language }, use) => {
    if (hasTouch) useFinger(context);
    await startClock(context, now);
    const local = { ...(firstStart ? {} : { firstLoad: 'true' }), ...(language ? { language } : {}) };
    await store(context, { local, session: {} });
    await use(context);
  },
  uncaught: async ({}, use) => use([]),
  page: async ({ page, uncaught }, use) => {
    page.on('pageerror', (error) => uncaught.push(error.stack ?? error.message));
    // Once the app runs, its error handler catches everything, and says so in the log.
    page.on('console', (message) => {
      if (message.type() === 'error' && /^%c\[App\].* Uncaught /.test(message.text()))
        uncaught.push(message.text());
    });
    const missing: string[] = [];
    page.on('response', (response) => {
      const { pathname } = new URL(response.url());
      if (pathname.startsWith(assetAddress) && response.status() === 404) missing.push(pathname);
    });
    await use(page);
    expect(uncaught, 'errors that nobody caught').toEqual([]);
    expect(missing, 'pictures that the airline lacks').toEqual([]);
  },
  skipTo: async ({ context, airline }, use) => {
    await use(async (instant) => {
      await airline.setClock(new Date(instant).toISOString());
      await context.clock.setSystemTime(instant);
    });
  },
  openBrowser: async ({ browser, hasTouch, now }, use) => {
    const opened: BrowserContext[] = [];
    await use(async (options) => {
      const context = await browser.newContext(options);
      if (options?.hasTouch ?? hasTouch) useFinger(context);
      opened.push(context);
      await startClock(context, now);
      await store(context, { local: { firstLoad: 'true' }, session: {} });
      return context.newPage();
    });
    for (const context of opened) await context.close();
  },
  stranger: async ({ openBrowser }, use) => use(await openBrowser()),

  signInAs: async ({ page, ownAirline }, use) => {
    const { loginTestPass } = readConfig();
    await use((email) => signIn(page, ownAirline.address, email, loginTestPass));
  },
  expectAccessible: async ({ page }, use) => {
    await use(async () => {
      // Waits for the final colours. Ionic removes the ripple of a pressed button by a timer.
      await expect(page.locator('.ripple-effect, .ion-activated')).toHaveCount(0);
      const overlays = page.locator('ion-toast, ion-loading, ion-alert, ion-action-sheet, ion-modal');
      let standing: number;
      let barriers: string[];
      // What is fading lacks contrast, as a toast that closes, or a card that has just been loaded. Checks again
      // if something has moved meanwhile.
      do {
        await transitionsEnd(page);
        standing = await overlays.count();
        barriers = await barriersOn(page);
      } while (barriers.length && ((await transitionsEnd(page)) || (await overlays.count()) !== standing));
      expect(barriers).toEqual([]);
    });
  },
});

async function barriersOn(page: Page): Promise<string[]> {
  // By default, axe opens a blank page each time, for frames of other sites, and takes twice as long.
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ help, nodes }) => nodes.map(({ target }) => `${help}: ${target.join(' ')}`));
}

export { expect };
