import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { store } from '../e2e/support/session.ts';
import { findBrowser } from '../scripts/browser.ts';
import { median } from './median.ts';

const rounds = 5;

/**
 * Milliseconds that `timeDrawing` takes on the slow phone that the goals are for, measured at a quarter of a
 * processor's speed. A fixed rate isn't enough, since the speed of machines differs, and even changes.
 */
const phoneDrawing = 74;

export const phone = { viewport: { width: 360, height: 780 }, hasTouch: true, isMobile: true };

/** A measurement of how soon the traveller sees what has changed. */
export interface Timing<Figure extends string> {
  name: string;
  title: string;
  /** Milliseconds. */
  figures: Record<Figure, { label: string; goal: number }>;
  airline?: NodeJS.ProcessEnv;
  device: BrowserContextOptions;
  /** Makes one visit, in a new browser context and to a new airline. */
  measure: (page: Page, address: string) => Promise<Record<Figure, number>>;
}

/** Prints the median of several visits. Resolves to the missed goals. */
export async function timeRounds<Figure extends string>(timing: Timing<Figure>): Promise<string[]> {
  const visits = await visitOften(timing);
  console.log(`\n${timing.title} (median of ${rounds} visits)\n`);
  return (Object.keys(timing.figures) as Figure[]).flatMap((figure) => {
    const { label, goal } = timing.figures[figure];
    const middle = median(visits.map((visit) => visit[figure]));
    console.log(`${label.padEnd(38)}${middle.toFixed(0)} ms`);
    return middle > goal ? `${timing.name}: ${figure} over ${goal} ms` : [];
  });
}

/**
 * Starts a browser. When a program drives it, it looks up at once where each error was created, and parses
 * the whole file again for that. Angular creates two errors as it loads, in the app's largest file: a delay
 * that no traveller has. With this flag, the positions are stored when the file is first parsed.
 */
export function startBrowser(): Promise<Browser> {
  const args = ['--js-flags=--no-enable-lazy-source-positions'];
  return chromium.launch({ executablePath: findBrowser(), args });
}

/** Opens the search page as a guest who has already passed the welcome page. */
export async function startAsGuest(page: Page, address: string): Promise<void> {
  await store(page.context(), { local: { firstLoad: 'true', language: 'en-US' }, session: {} });
  await page.goto(new URL('/public/bookcustomer', address).href);
}

/** Resolves once no request has finished for so long. A busy machine may pause between two answers. */
export async function networkRests(page: Page, milliseconds: number): Promise<void> {
  let latest = performance.now();
  page.on('requestfinished', () => (latest = performance.now()));
  while (performance.now() - latest < milliseconds) await page.waitForTimeout(100);
}

/** Slows the page's processor down to that of the phone. */
export async function slowDown(page: Page): Promise<void> {
  const rate = phoneDrawing / (await timeDrawing(page.context().browser()!));
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Measures how many milliseconds this machine currently needs to draw a long page. */
async function timeDrawing(browser: Browser): Promise<number> {
  const page = await browser.newPage();
  const times = await page.evaluate(() => {
    const draw = () => {
      const begun = performance.now();
      const lines = Array.from({ length: 2_000 }, (_, at) => {
        const line = document.createElement('p');
        line.textContent = `Line ${at}`;
        return line;
      });
      document.body.replaceChildren(...lines);
      document.body.getBoundingClientRect();
      return performance.now() - begun;
    };
    return Array.from({ length: 15 }, draw);
  });
  await page.close();
  return median(times);
}

async function visitOften<Figure extends string>({ airline: settings, device, measure }: Timing<Figure>) {
  const airline = await Airline.start(settings);
  const browser = await startBrowser();
  try {
    const visits: Record<Figure, number>[] = [];
    for (let round = 0; round < rounds; round++) {
      await airline.restart();
      const context = await browser.newContext(device);
      // By default, the browser records only 250 answers, fewer than there are for the app's pages alone.
      await context.addInitScript(() => performance.setResourceTimingBufferSize(5_000));
      visits.push(await measure(await context.newPage(), airline.address));
      await context.close();
    }
    return visits;
  } finally {
    await browser.close();
    await airline.end();
  }
}
