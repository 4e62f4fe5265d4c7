import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { store } from '../e2e/support/session.ts';
import { findShell } from '../scripts/browser.ts';
import { median } from './median.ts';

const rounds = 5;

export const phone = { viewport: { width: 360, height: 780 }, hasTouch: true, isMobile: true };

/** A measurement of how soon the traveller sees what has changed. */
export interface Timing<Figure extends string> {
  name: string;
  title: string;
  /** The goals are multiples of the time that `timeDrawing` takes, since the speed of machines differs. */
  figures: Record<Figure, { label: string; goal: number }>;
  airline?: NodeJS.ProcessEnv;
  device: BrowserContextOptions;
  /** Makes one visit, in a new browser context and to a new airline. Resolves to milliseconds. */
  measure: (page: Page, address: string) => Promise<Record<Figure, number>>;
}

/** Prints the medians of several visits, also as multiples of the drawing's. Resolves to the missed goals. */
export async function timeRounds<Figure extends string>(timing: Timing<Figure>): Promise<string[]> {
  const visits = await visitOften(timing);
  const drawing = median(visits.map((visit) => visit.drawing));
  console.log(`\n${timing.title} (median of ${rounds} visits)\n`);
  console.log(row('a plain page, for comparison', drawing));
  return (Object.keys(timing.figures) as Figure[]).flatMap((figure) => {
    const { label, goal } = timing.figures[figure];
    const time = median(visits.map(({ times }) => times[figure]));
    console.log(`${row(label, time)} ${(time / drawing).toFixed(2)}×`);
    return time > goal * drawing ? `${timing.name}: ${figure} over ${goal} × the plain page` : [];
  });
}

const row = (label: string, time: number) => `${label.padEnd(38)}${time.toFixed(0).padStart(4)} ms`;

/**
 * Starts a browser. When a program drives it, it looks up at once where each error was created, and parses
 * the whole file again for that. Angular creates two errors as it loads, in the app's largest file: a delay
 * that no traveller has. With this flag, the positions are stored when the file is first parsed.
 */
export function startBrowser(): Promise<Browser> {
  const args = ['--js-flags=--no-enable-lazy-source-positions'];
  return chromium.launch({ executablePath: findShell(), args });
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

/** Slows the page's processor down: by default to a quarter, about that of a slow phone. */
export async function slowDown(page: Page, rate = 4): Promise<void> {
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Measures how many milliseconds a tab needs to draw a long, plain page, at its processor's current speed. */
export async function timeDrawing(page: Page): Promise<number> {
  await page.goto('about:blank');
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
    // From about the tenth on, a drawing reuses the memory of earlier ones, and takes less than half the time.
    return Array.from({ length: 7 }, draw);
  });
  return median(times);
}

async function visitOften<Figure extends string>({ airline: settings, device, measure }: Timing<Figure>) {
  const airline = await Airline.start(settings);
  const browser = await startBrowser();
  try {
    const visits: { times: Record<Figure, number>; drawing: number }[] = [];
    for (let round = 0; round < rounds; round++) {
      await airline.restart();
      const context = await browser.newContext(device);
      // By default, the browser records only 250 answers, fewer than there are for the app's pages alone.
      await context.addInitScript(() => performance.setResourceTimingBufferSize(5_000));
      const page = await context.newPage();
      visits.push({ times: await measure(page, airline.address), drawing: await timeDrawing(page) });
      await context.close();
    }
    return visits;
  } finally {
    await browser.close();
    await airline.end();
  }
}
