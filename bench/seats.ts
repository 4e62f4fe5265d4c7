import type { Page } from '@playwright/test';
import { goToHub, tile } from '../e2e/support/extras.ts';
import { answered, seen, tap, tapTime } from './moments.ts';
import { phone, slowDown, startAsGuest, timeRounds } from './rounds.ts';

/** Measures the largest cabin on a slow phone. Resolves to the missed goals. */
export function measureSeats(): Promise<string[]> {
  return timeRounds({
    name: 'seats',
    title: 'The seats of an A330 on a slow phone',
    figures: {
      map: { label: 'from the answer to the cabin', goal: 1.6 },
      tap: { label: 'the first tap on a seat', goal: 0.45 },
    },
    device: phone,
    measure,
  });
}

async function measure(page: Page, address: string) {
  await startAsGuest(page, address);
  await goToHub(page, { from: 'CGK', to: 'DPS', companions: ['Adult', 'Child'], aircraft: 'A330' });

  // Delays the answer until the page is waiting for it, as over a real network.
  let answer = () => {};
  const isWaiting = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/GetSeatAvaibility/, (route) => isWaiting.then(() => route.continue()));
  await tile(page, 'Seat Selection').getByRole('button').click();
  await page.locator('app-cabin-skeleton').waitFor();
  await page.waitForTimeout(500);
  await slowDown(page);

  // The whole cabin counts, from its first seat to its last, and not only the rows on screen.
  const drawn = seen(page, 'app-cabin-grid:has([name="1A"]):has([name="23K"]):has([name="53G"])');
  await page.waitForTimeout(100);
  answer();
  const shown = await drawn;
  const arrival = await answered(page, 'GetSeatAvaibility');

  await page.waitForTimeout(500);
  const seat = (await page.locator('button.regularseat').first().boundingBox())!;
  const time = tapTime(page, '.seat.pickseat[name]');
  await page.waitForTimeout(100);
  await tap(page, seat);
  return { map: shown - arrival, tap: await time };
}
