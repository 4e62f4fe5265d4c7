import { type Browser, chromium } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { findBrowser } from '../scripts/browser.ts';
import { buildWhenStale } from '../scripts/fresh-build.ts';
import { median } from './median.ts';
import { answered, seen } from './moments.ts';

/** Milliseconds until the traveller sees what has changed. */
const goals = { map: 200, tap: 50 };
const rounds = 5;
const slowdown = 4;

type Times = typeof goals;

/** Measures the largest cabin on a slow phone; answers with the goals that it misses. */
export async function measureSeats(): Promise<string[]> {
  await buildWhenStale('cabin');
  const airline = await Airline.start({ NAVIRA_APP: 'dist/cabin' });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const times: Times[] = [];
    for (let round = 0; round < rounds; round++) {
      // Each round's family would fill the flight further.
      await airline.restart();
      times.push(await measure(browser, airline.address));
    }
    const middle = (figure: keyof Times) => median(times.map((round) => round[figure]));
    console.log(`\nThe seats of an A330, processor slowed ${slowdown} times (median of ${rounds} visits)\n`);
    console.log(`from the answer to the cabin  ${middle('map').toFixed(0)} ms`);
    console.log(`the first tap on a seat       ${middle('tap').toFixed(0)} ms`);
    return (['map', 'tap'] as const)
      .filter((figure) => middle(figure) > goals[figure])
      .map((figure) => `seats: ${figure} over ${goals[figure]} ms`);
  } finally {
    await browser.close();
    await airline.end();
  }
}

async function measure(browser: Browser, address: string): Promise<Times> {
  const context = await browser.newContext({
    viewport: { width: 360, height: 780 },
    hasTouch: true,
    isMobile: true,
  });
  try {
    const page = await context.newPage();
    // The answer comes when the page is waiting for it, as it does over a real network.
    let answer = () => {};
    const isWaiting = new Promise<void>((resolve) => (answer = resolve));
    await page.route(/GetSeatAvaibility/, (route) => isWaiting.then(() => route.continue()));
    await page.goto(new URL('/?plane=330', address).href);
    await page.locator('app-cabin-skeleton').waitFor();
    await page.waitForTimeout(500);
    const processor = await context.newCDPSession(page);
    await processor.send('Emulation.setCPUThrottlingRate', { rate: slowdown });

    // The whole cabin counts, from its first seat to its last, and not only the rows on screen.
    const drawn = seen(page, 'app-cabin-grid:has([name="1A"]):has([name="23K"]):has([name="53G"])');
    await page.waitForTimeout(100);
    answer();
    const shown = await drawn;
    const arrival = await answered(page, 'GetSeatAvaibility');

    await page.waitForTimeout(500);
    const seat = (await page.locator('button.regularseat').first().boundingBox())!;
    const lifted = page.evaluate(
      () =>
        new Promise<number>((resolve) =>
          addEventListener('pointerup', ({ timeStamp }) => resolve(timeStamp)),
        ),
    );
    const picked = seen(page, '.seat.pickseat[name]');
    await page.waitForTimeout(100);
    await page.touchscreen.tap(seat.x + seat.width / 2, seat.y + seat.height / 2);
    return { map: shown - arrival, tap: (await picked) - (await lifted) };
  } finally {
    await context.close();
  }
}
