/*
 * Checks the trip summary between the choice of flights and the passengers' details, for a guest,
 * for a member who books twice, and when it is opened again from the list of extras.
 * `chooseFlight` takes a flight from the list on the screen, once per direction. Much of the rest
 * walks through the history, where the summary has to keep its flights and its way forward.
 */
import type { Page } from '@playwright/test';
import { goToHub, hub } from './support/extras.ts';
import { searchFlights } from './support/search.ts';
import { expect, test } from './support/test.ts';

async function chooseFlight(page: Page, heading: string, kind: 'Direct' | 'Connecting'): Promise<void> {
  // Both directions use the same kind of cards. Without waiting for the heading, the second call
  // could pick from the departure list.
  await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  const flights = page.locator('app-journey-card');
  // A connecting flight is recognised only by the missing word “Direct” on its card.
  const ofKind =
    kind === 'Direct' ? flights.filter({ hasText: 'Direct' }) : flights.filter({ hasNotText: 'Direct' });
  await ofKind.getByRole('button', { name: /IDR/ }).first().click();
}

test('a guest reads a round trip with a stop, leg by leg, and goes on', async ({
  page,
  expectAccessible,
}) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS', 'Round Trip');
  await chooseFlight(page, 'Select Departure Flight', 'Connecting');
  await chooseFlight(page, 'Select Return Flight', 'Direct');

  const summary = page.locator('app-trip-summary');
  // A list demands exactly these journeys in this order. The outward one needs two flight numbers,
  // as in “ZV12 / ZV34 - A”, the return only one.
  await expect(summary.locator('app-sold-journey')).toHaveText([
    /Jakarta to Denpasar, Bali.*Regular Economy.*1 Stop - \d+h.*CGK.*DPS.*ZV\d+ \/ ZV\d+ - A/s,
    /Denpasar, Bali to Jakarta.*Regular Economy.*Direct - \d+h.*DPS.*CGK.*ZV\d+ - A/s,
  ]);
  await expect(summary).not.toContainText('IDR');
  await expectAccessible();

  await summary.getByRole('button', { name: 'Flight details' }).first().click();
  await expect(summary.getByRole('heading', { name: 'Flight Detail' })).toBeVisible();
  // Only the outward journey has a stop, so there is one such line, for example “Transit for 2 h 5
  // m in Surabaya (SUB)”.
  await expect(summary.getByText(/Transit for \d+ h \d+ m\s+in \w.+ \([A-Z]{3}\)/)).toHaveCount(1);
  await expectAccessible();
  await summary.getByRole('button', { name: 'Back' }).click();
  await expect(summary.getByRole('button', { name: 'Flight details' }).first()).toBeFocused();

  // Two quick clicks may open the next page only once. Otherwise the single step back below would
  // not reach the summary.
  await summary.getByRole('button', { name: 'Add Passenger Detail' }).dblclick();
  await expect(page).toHaveURL('/public/contactcustomer');
  await page.goBack();
  await expect(summary.getByRole('heading', { name: 'Summary of Fare Conditions' })).toBeVisible();
  // Looking at the other flights without a new choice keeps the way forward.
  await page.goBack();
  await expect(page).toHaveURL('/public/schedulecustomer');
  await expect(page.locator('app-journey-card').first()).toBeVisible();
  await page.goForward();
  await expect(summary.locator('app-sold-journey')).toHaveCount(2);

  // Nothing of a sale survives a reload.
  await page.reload();
  await expect(page).toHaveURL('/public/bookcustomer');
});

test("a member's second booking shows its own flight", { tag: '@wide' }, async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  // The second round fails if the summary still shows Denpasar, or shows both journeys, since the
  // list of headings has just one entry.
  for (const [to, cities] of [
    ['DPS', 'Jakarta to Denpasar, Bali'],
    ['SUB', 'Jakarta to Surabaya'],
  ] as const) {
    await searchFlights(page, 'CGK', to);
    await chooseFlight(page, 'Select Departure Flight', 'Direct');
    await expect(page).toHaveURL('/members/book/trip-summary');
    await expect(page.locator('app-sold-journey h2')).toHaveText([cities]);
    // Ends at the search, where the next round starts.
    await page.locator('app-trip-summary').getByRole('button', { name: 'Back' }).click();
    await expect(page).toHaveURL('/members/book');
  }
});

test('the summary of a booking goes on, also after the extras have shown theirs', async ({ page }) => {
  // More than one summary may be in the document, so only the visible one counts. Both locators
  // are evaluated at each use: first they find the summary opened from the hub, later the one
  // before the passengers' details.
  const summary = page.locator('app-trip-summary').filter({ visible: true });
  const goOn = summary.getByRole('button', { name: 'Add Passenger Detail' });
  await page.goto('/public/bookcustomer');
  await goToHub(page, { from: 'CGK', to: 'DPS' });
  await hub(page).getByRole('button', { name: 'View Trip Summary' }).click();
  await expect(summary.locator('app-sold-journey')).toBeVisible();
  // Opened from the hub, the summary is only for reading, and its “Back” returns there.
  await expect(goOn).toBeHidden();
  await summary.getByRole('button', { name: 'Back' }).click();
  await expect(hub(page)).toBeVisible();

  await page.goBack();
  await expect(page).toHaveURL('/public/contactcustomer');
  await page.goBack();
  // The earlier summary must still offer its way on, and its “Back” leads to the search instead of
  // the hub.
  await expect(goOn).toBeVisible();
  await summary.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL('/public/bookcustomer');
});
