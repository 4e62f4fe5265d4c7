import { expect, type Page } from '@playwright/test';
import { goToHub, tile } from '../e2e/support/extras.ts';
import { clicked, seen, tap } from './moments.ts';
import { phone, slowDown, startAsGuest, timeRounds } from './rounds.ts';

const passengers = 9;
const segments = 4;

/** Measures the extras of the largest party on the longest trip. Resolves to the missed goals. */
export function measureHub(): Promise<string[]> {
  return timeRounds({
    name: 'extras',
    title: `The extras of ${passengers} passengers on ${segments} flights, on a slow phone`,
    figures: { report: { label: "from a flow's report to the hub", goal: 0.35 } },
    device: phone,
    measure,
  });
}

async function measure(page: Page, address: string) {
  await startAsGuest(page, address);
  // There are no direct flights between these two, so each way has two segments.
  const companions = Array<'Adult'>(passengers - 1).fill('Adult');
  await goToHub(page, { from: 'PDG', to: 'UPG', trip: 'Round Trip', companions });

  // Everybody takes a meal on every flight, so that the hub has most to calculate after the last report.
  const meals = tile(page, 'Dine & Shop');
  const flow = page.locator('app-mmb-meals');
  await meals.getByRole('button').click();
  for (let segment = 1; segment <= segments; segment++) {
    for (let passenger = 0; passenger < passengers; passenger++) {
      await flow.locator('app-passenger-strip').getByRole('listitem').nth(passenger).click();
      await flow.getByRole('checkbox', { checked: false }).first().click();
      await expect(flow.getByText('1 Meals Selected')).toHaveCount(passenger + 1);
    }
    if (segment < segments) await flow.getByRole('button', { name: 'NEXT FLIGHT' }).click();
  }

  // The flow reports within the click, so the figure includes its own work as well.
  const done = (await flow.getByRole('button', { name: 'DONE' }).boundingBox())!;
  await page.waitForTimeout(500);
  await slowDown(page);
  const [click, shown] = [clicked(page), seen(page, 'app-list-tile .part', 'app-mmb .tiles')];
  await page.waitForTimeout(100);
  await tap(page, done);
  const report = (await shown) - (await click);
  await expect(meals.getByRole('button', { name: /^Edit/ })).toHaveCount(segments);
  return { report };
}
