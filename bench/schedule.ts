import { type Browser, chromium } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { searchFlights } from '../e2e/support/search.ts';
import { store } from '../e2e/support/session.ts';
import { findBrowser } from '../scripts/browser.ts';
import { buildWhenStale } from '../scripts/fresh-build.ts';
import { median } from './median.ts';
import { answered, seen } from './moments.ts';

/** Milliseconds until the traveller sees what has changed. */
const goals = { list: 150, filter: 50 };
const rounds = 5;
const mostFlights = 300;

/** Measures the schedule page with more flights than any route has; answers with the goals that it misses. */
export async function measureSchedule(): Promise<string[]> {
  await buildWhenStale();
  const airline = await Airline.start({ NAVIRA_TRAFFIC: '30' });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const times: { list: number; filter: number }[] = [];
    for (let round = 0; round < rounds; round++) times.push(await measure(browser, airline.address));
    const middle = {
      list: median(times.map(({ list }) => list)),
      filter: median(times.map(({ filter }) => filter)),
    };
    console.log(`\nA day with more than ${mostFlights} flights (median of ${rounds} searches)\n`);
    console.log(`from the answer to the list   ${middle.list.toFixed(0)} ms`);
    console.log(`a change of the filter        ${middle.filter.toFixed(0)} ms`);
    return (['list', 'filter'] as const)
      .filter((figure) => middle[figure] > goals[figure])
      .map((figure) => `schedule: ${figure} over ${goals[figure]} ms`);
  } finally {
    await browser.close();
    await airline.end();
  }
}

async function measure(browser: Browser, address: string): Promise<{ list: number; filter: number }> {
  const context = await browser.newContext({ viewport: { width: 1280, height: 800 } });
  try {
    await store(context, { local: { firstLoad: 'true', language: 'en-US' }, session: {} });
    const page = await context.newPage();
    await page.goto(new URL('/public/bookcustomer', address).href);

    const answer = page.waitForResponse(/GetAvailabilityWithBundling/);
    const listed = seen(page, 'app-journey-card');
    await searchFlights(page, 'CGK', 'DPS');
    const list = (await listed) - (await answered(page, 'GetAvailabilityWithBundling'));
    const { schedules } = (await (await answer).json()) as { schedules: { journeys: unknown[] }[] };
    if (schedules[0]!.journeys.length < mostFlights) throw new Error('The airline offers too few flights');

    // The list may still be growing.
    await page.waitForTimeout(500);
    const afternoon = page.getByRole('group', { name: 'Departure Time' }).getByText('12.00 - 18.00');
    const filtered = seen(page, 'app-journey-card', 'app-journey-list');
    const tapped = await afternoon.evaluate((choice) => {
      const now = performance.now();
      (choice as HTMLElement).click();
      return now;
    });
    return { list, filter: (await filtered) - tapped };
  } finally {
    await context.close();
  }
}
