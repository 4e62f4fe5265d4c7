/*
 * Times two changes of the flight list: its first card after the server's answer, and its update
 * after a click on a departure time. Each watcher is set up before the action it times, because
 * `seen` notices only later changes. `timeRounds` repeats the visit and holds the medians against
 * the goals.
 */
import type { Page } from '@playwright/test';
import { searchFlights } from '../e2e/support/search.ts';
import { answered, seen } from './moments.ts';
import { startAsGuest, timeRounds } from './rounds.ts';

const mostFlights = 300;

/** Measures the schedule page with more flights than any route has. Resolves to the missed goals. */
export function measureSchedule(): Promise<string[]> {
  return timeRounds({
    name: 'schedule',
    title: `A day with more than ${mostFlights} flights`,
    figures: {
      list: { label: 'from the answer to the list', goal: 5 },
      filter: { label: 'a change of the filter', goal: 0.7 },
    },
    airline: { NAVIRA_TRAFFIC: '30' },
    device: { viewport: { width: 1280, height: 800 } },
    measure,
  });
}

async function measure(page: Page, address: string) {
  await startAsGuest(page, address);

  const answer = page.waitForResponse(/GetAvailabilityWithBundling/);
  const listed = seen(page, 'app-journey-card');
  await searchFlights(page, 'CGK', 'DPS');
  // Both moments count from the page's own time origin, so their difference is in milliseconds.
  const list = (await listed) - (await answered(page, 'GetAvailabilityWithBundling'));
  const { schedules } = (await (await answer).json()) as { schedules: { journeys: unknown[] }[] };
  if (schedules[0]!.journeys.length < mostFlights) throw new Error('The airline offers too few flights');

  // The list may still be growing.
  await page.waitForTimeout(500);
  const afternoon = page.getByRole('group', { name: 'Departure Time' }).getByText('12.00 - 18.00');
  const filtered = seen(page, 'app-journey-card', 'app-journey-list');
  // Clicking inside the page reads the start from the same clock as `filtered`, with no delay from
  // the test's process in between.
  const tapped = await afternoon.evaluate((choice) => {
    const now = performance.now();
    (choice as HTMLElement).click();
    return now;
  });
  return { list, filter: (await filtered) - tapped };
}
