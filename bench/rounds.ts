import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { store } from '../e2e/support/session.ts';
import { findBrowser } from '../scripts/browser.ts';
import { median } from './median.ts';

const rounds = 5;

/**
 * Milliseconds that `timeDrawing` takes on the slow phone that the goals are for: where they were set, a processor slowed
 * four times. Our machines differ by half, and one of them from minute to minute.
 */
const phoneDrawing = 74;

export const phone = { viewport: { width: 360, height: 780 }, hasTouch: true, isMobile: true };

/** A promise of how soon the traveller sees what has changed. */
export interface Timing<Figure extends string> {
  name: string;
  title: string;
  /** Milliseconds. */
  figures: Record<Figure, { label: string; goal: number }>;
  airline?: NodeJS.ProcessEnv;
  device: BrowserContextOptions;
  /** One visit, in a browser that has never been here, to an airline that has sold nothing yet. */
  measure: (page: Page, address: string) => Promise<Record<Figure, number>>;
}

/** Prints the median of several visits; answers with the goals that it misses. */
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
 * A browser that a program drives looks up at once where an error was made, and parses the whole file again for that.
 * The framework makes two errors as it loads, in the app's largest file: a delay that no traveller has. With this flag
 * the places are noted while the file is parsed first.
 */
export function startBrowser(): Promise<Browser> {
  const args = ['--js-flags=--no-enable-lazy-source-positions'];
  return chromium.launch({ executablePath: findBrowser(), args });
}

/** At the search page, with the welcome behind them. */
export async function startAsGuest(page: Page, address: string): Promise<void> {
  await store(page.context(), { local: { firstLoad: 'true', language: 'en-US' }, session: {} });
  await page.goto(new URL('/public/bookcustomer', address).href);
}

/** When nothing has come over the network for so long: a busy machine may take its time between two answers. */
export async function networkRests(page: Page, milliseconds: number): Promise<void> {
  let latest = performance.now();
  page.on('requestfinished', () => (latest = performance.now()));
  while (performance.now() - latest < milliseconds) await page.waitForTimeout(100);
}

/** From here on the page has the phone's processor. */
export async function slowDown(page: Page): Promise<void> {
  const rate = phoneDrawing / (await timeDrawing(page.context().browser()!));
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Milliseconds that this machine needs now to draw a long page, undisturbed. */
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
      // By default the browser notes 250 answers, and the app's pages alone are more.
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
