import type { Browser, Page } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { button } from '../e2e/support/controls.ts';
import { askForBooking } from '../e2e/support/lookup.ts';
import { store } from '../e2e/support/session.ts';
import { run } from '../scripts/shell.ts';
import { median } from './median.ts';
import { networkRests, phone, slowDown, startBrowser, timeDrawing } from './rounds.ts';

/** What a visit costs a phone: bytes over the network, milliseconds, and how far the page jumps. */
interface Visit extends Times {
  bytes: number;
}

interface Times {
  paint: number;
  shift: number;
}

declare global {
  interface Window {
    seen: Times;
  }
}

interface FirstPage {
  name: string;
  path: string;
  /** The selector of what the traveller has come for. */
  shows: string;
  /** Whether the welcome page was passed earlier. The browser's cache is empty all the same. */
  isWelcomed?: boolean;
  /** The allowed multiples of the empty page's figures. */
  goals: { bytes: number; paint: number };
}

const rounds = 3;
const mostShift = 0.02;
const first = { bytes: 1.6, paint: 1.3 };
const deep = { bytes: 2, paint: 1.6 };

const emptyPage: FirstPage = {
  name: 'empty page',
  path: '/',
  shows: 'h1',
  goals: { bytes: 1, paint: 1 },
};

/**
 * Milliseconds that `timeDrawing` takes on a slow phone. The network is equally slow on every machine, so the
 * processor must be, too.
 */
const phoneDrawing = 74;

/** A phone on a slow mobile network. */
const network = {
  offline: false,
  latency: 562.5,
  downloadThroughput: (1474.56 * 1024) / 8,
  uploadThroughput: (675 * 1024) / 8,
};

/** Measures each page that travellers may see first, on a new device. Resolves to the missed goals. */
export async function measureFirstVisits(): Promise<string[]> {
  if (!(await run('ng build empty'))) throw new Error('The empty page does not build');

  const browser = await startBrowser();
  const [blank, navira] = [await Airline.start({ NAVIRA_APP: 'dist/empty' }), await Airline.start()];
  try {
    const pages = [emptyPage, ...(await firstPages(browser, navira))];
    const addressOf = (page: FirstPage) => (page === emptyPage ? blank : navira).address;
    const times = pages.map((): Times[] => []);
    // In turns, so that other load on the machine affects them all.
    for (let round = 0; round < rounds; round++)
      for (const [at, page] of pages.entries())
        times[at]!.push(await timeVisit(browser, addressOf(page), page));

    console.log(`\nFirst visits of a phone, network and processor slowed (median of ${rounds})\n`);
    console.log(row('', 'bytes', 'largest paint', 'layout shift'));
    let empty: Visit | undefined;
    const missed: string[] = [];
    for (const [at, page] of pages.entries()) {
      const visit: Visit = {
        bytes: await weighVisit(browser, addressOf(page), page),
        paint: median(times[at]!.map(({ paint }) => paint)),
        shift: median(times[at]!.map(({ shift }) => shift)),
      };
      console.log(rowOf(page.name, visit, empty));
      empty ??= visit;
      for (const figure of ['bytes', 'paint'] as const)
        if (visit[figure] > page.goals[figure] * empty[figure])
          missed.push(`${page.name}: ${figure} over ${page.goals[figure]} × the empty page`);
      if (visit.shift > mostShift) missed.push(`${page.name}: layout shift over ${mostShift}`);
    }
    return missed;
  } finally {
    await browser.close();
    await Promise.all([blank.end(), navira.end()]);
  }
}

async function firstPages(browser: Browser, airline: Airline): Promise<FirstPage[]> {
  const { code, lastName } = await airline.booking('leavesIn10Days');
  const itinerary = new URLSearchParams({ pnr: code, lastname: lastName });
  return [
    { name: 'first visit', path: '/', shows: 'app-welcome button', goals: first },
    {
      name: 'search page',
      path: '/public/bookcustomer',
      shows: 'app-search-book button',
      isWelcomed: true,
      goals: deep,
    },
    {
      name: 'itinerary link',
      path: `/public-itinerary?${itinerary}`,
      shows: `app-public-itinerary :text("${code}")`,
      goals: deep,
    },
    {
      name: 'tracking link',
      path: await trackingLink(browser, airline),
      shows: `app-tracking :text("${code}")`,
      goals: deep,
    },
  ];
}

/** The address that a traveller shares, taken from their own tracking page. */
async function trackingLink(browser: Browser, airline: Airline): Promise<string> {
  const page = await browser.newPage();
  const none = '/tracking/main?code=none';
  await page.goto(new URL(none, airline.address).href);
  await button(page, 'Find another').click();
  await askForBooking(page, await airline.booking('leavesIn10Days'));
  await page.waitForURL((url) => !url.href.endsWith(none));
  const { pathname, search } = new URL(page.url());
  await page.close();
  return pathname + search;
}

/** The largest paint and all shifts of a slow visit. */
function timeVisit(browser: Browser, address: string, page: FirstPage): Promise<Times> {
  return onNewDevice(browser, page, async (tab) => {
    await tab.addInitScript(() => {
      const seen = (window.seen = { paint: 0, shift: 0 });
      new PerformanceObserver((paints) => {
        for (const { startTime } of paints.getEntries()) seen.paint = startTime;
      }).observe({ type: 'largest-contentful-paint', buffered: true });
      new PerformanceObserver((shifts) => {
        for (const shift of shifts.getEntries() as (PerformanceEntry & { value: number })[])
          seen.shift += shift.value;
      }).observe({ type: 'layout-shift', buffered: true });
    });
    const connection = await tab.context().newCDPSession(tab);
    await connection.send('Network.enable');
    await connection.send('Network.emulateNetworkConditions', network);
    await slowDown(tab, phoneDrawing / (await timeDrawing(tab)));
    await tab.goto(new URL(page.path, address).href);
    // Polling for the page's content would take time from a page that is still loading.
    await tab.waitForTimeout(2_000);
    await tab.locator(page.shows).first().waitFor({ timeout: 60_000 });
    // Pictures may be the last to come.
    await tab.waitForTimeout(3_000);
    return tab.evaluate(() => window.seen);
  });
}

/** The bytes that are transferred until the page is complete. */
function weighVisit(browser: Browser, address: string, page: FirstPage): Promise<number> {
  return onNewDevice(browser, page, async (tab) => {
    // Drops the timer of two seconds after which the app fetches its other pages. What the page itself loads
    // once the browser is idle counts.
    await tab.addInitScript(() => {
      const wait = window.setTimeout.bind(window);
      const waitUnlessForOthers = (then: () => void, time?: number) =>
        time === 2_000 ? 0 : wait(then, time);
      Object.assign(window, { setTimeout: waitUnlessForOthers });
    });
    const network = await tab.context().newCDPSession(tab);
    await network.send('Network.enable');
    let bytes = 0;
    network.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength));
    await tab.goto(new URL(page.path, address).href);
    await tab.locator(page.shows).first().waitFor();
    await networkRests(tab, 2_000);
    return bytes;
  });
}

async function onNewDevice<Result>(
  browser: Browser,
  { isWelcomed }: FirstPage,
  visit: (tab: Page) => Promise<Result>,
): Promise<Result> {
  const device = await browser.newContext(phone);
  try {
    if (isWelcomed) await store(device, { local: { firstLoad: 'true' }, session: {} });
    return await visit(await device.newPage());
  } finally {
    await device.close();
  }
}

function rowOf(name: string, { bytes, paint, shift }: Visit, empty?: Visit): string {
  const times = (figure: number, other?: number) => (other ? ` ${(figure / other).toFixed(2)}×` : '      ');
  return row(
    name,
    `${(bytes / 1000).toFixed(0)} kB${times(bytes, empty?.bytes)}`,
    `${(paint / 1000).toFixed(2)} s${times(paint, empty?.paint)}`,
    shift.toFixed(3),
  );
}

function row(name: string, ...figures: string[]): string {
  return name.padEnd(16) + figures.map((figure) => figure.padStart(16)).join('');
}
