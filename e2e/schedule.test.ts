/*
 * Flights are searched, chosen and sold on the schedule page, by guests and members, with a fixed
 * route or within a budget. Most of the journeys lead from a search through the list of flights to
 * the trip summary, and many test what happens when someone steps back, searches again or meets a
 * slow or failing answer. Requests are watched from before the tap that sends them.
 */
import type { Page } from '@playwright/test';
import { searchFlights } from './support/search.ts';
import { expect, test } from './support/test.ts';

const flights = (page: Page) => page.locator('app-journey-card');
/**
 * A flight on sale has a button that names its price in IDR. A sold-out one says Fully Booked
 * instead and is left out here.
 */
const free = (page: Page) => flights(page).getByRole('button', { name: /IDR/ });
const summary = /\/trip-summary$/;

/** Goes back twice while the summary still slides in. Only a script in the page is quick enough for that. */
function backTwiceFromSummary(page: Page): Promise<void> {
  return page.evaluate(async () => {
    // The capture flag lets the window hear events that are fired on elements inside the page,
    // even those that don't bubble. Each listener is gone after one event.
    const next = (event: string) =>
      new Promise((resolve) => addEventListener(event, resolve, { once: true, capture: true }));
    // This only helps if the event is still to come, so the function has to be called right after
    // the tap on a flight.
    await next('ionViewWillEnter');
    history.back();
    // history.back() returns before the step is made, so a listener added after it is still in
    // time for popstate.
    await next('popstate');
    // The promise resolves once this timer is set, not when the second step is done. The caller
    // therefore has to wait for the search page itself.
    setTimeout(() => history.back(), 50);
  });
}

test('a guest chooses a flight there, with an eye on its details', async ({ page, expectAccessible }) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS');
  await expect(page.getByRole('heading', { name: 'Select Departure Flight' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Jakarta to Denpasar, Bali' })).toBeVisible();
  await expect(free(page).first()).toBeVisible();
  await expectAccessible();

  const soldOut = flights(page).filter({ hasText: 'ZV102' });
  // The sold-out flight stays in the list, but its button can't be pressed.
  await expect(soldOut.getByRole('button', { name: 'Fully Booked' })).toBeDisabled();

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: '1 Transit', exact: true }).click();
  await expectAccessible();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(flights(page).filter({ hasText: 'Direct' })).toHaveCount(0);
  // count() doesn't wait, so it must come after the line above, which waits until the filter has
  // removed the direct flights. The number then has to agree with the one in the status text.
  const left = await flights(page).count();
  await expect(page.getByRole('status').filter({ hasText: `See ${left} Flight(s)` })).toHaveCount(1);

  await flights(page).getByRole('button', { name: 'Flight details' }).first().click();
  await expect(page.getByText('Transit for')).toBeVisible();
  await expectAccessible();
  await page.getByRole('button', { name: 'Back' }).click();

  // The last flight lies furthest down the list, so seeing it after the step back shows that the
  // scroll position was kept.
  await free(page).last().click();
  await expect(page).toHaveURL(summary);
  await page.goBack();
  await expect(free(page).last()).toBeInViewport();
});

test(
  'a member chooses flights there and back',
  { tag: '@wide' },
  async ({ page, signInAs, expectAccessible }) => {
    await signInAs('sari@skyvale.test');
    await searchFlights(page, 'SUB', 'CGK', 'Round Trip');
    await expect(flights(page).first()).toContainText('Juanda');
    await free(page).first().click();
    await expect(page.getByRole('heading', { name: 'Select Return Flight' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Jakarta to Surabaya' })).toBeVisible();
    await expectAccessible();

    // The promise is made before the tap and awaited after it; otherwise the request could go out
    // unseen.
    const sale = page.waitForRequest(/SellFlights/);
    await free(page).first().click();
    await expect(page).toHaveURL('/members/book/trip-summary');
    // Arrays have to agree in length even in a partial match: exactly two segments, one for each
    // way, and a single SSR in each.
    expect((await sale).postDataJSON()).toMatchObject({
      BundlingSegments: [
        { SellByOtherSsrs: [{ SsrCode: 'REG' }] },
        { SellByOtherSsrs: [{ SsrCode: 'REG' }] },
      ],
    });

    // Three steps back lead over the return flights and the departure flights to the search. Two
    // steps forward are then enough to reach the summary again.
    for (const direction of ['Return', 'Departure']) {
      await page.goBack();
      await expect(page.getByRole('heading', { name: `Select ${direction} Flight` })).toBeVisible();
    }
    await page.goBack();
    await expect(page).toHaveURL('/members/book');
    // Waits until the old flights are gone: they would also match after the step forward.
    await expect(flights(page)).toHaveCount(0);
    await page.goForward();
    await expect(free(page).first()).toBeVisible();
    await page.goForward();
    await expect(page).toHaveURL(summary);
  },
);

test('a search without flights leads to another one', async ({ page, expectAccessible }) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'HLP', 'MLG');
  await expect(page.getByRole('heading', { name: 'These flights are coming soon' })).toBeVisible();
  await expectAccessible();

  await page.getByRole('button', { name: 'Modify Search' }).last().click();
  await searchFlights(page, 'CGK', 'DPS');
  await expect(free(page).first()).toBeVisible();
});

test('who looks for other flights right after a tap buys nothing', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS');
  const flight = free(page).first();
  const change = page.getByRole('button', { name: 'Modify Search' });
  // Clicks made by a script don't wait for an element to be ready. The hover does, so the button
  // is visible and at rest before they begin.
  await flight.hover();
  // The sale begins half a second after the tap: only a script in the page is sure to press before that.
  await flight.evaluate(
    (first: HTMLElement, second) => {
      // Both clicks run in one go, so no timer of the page can fire between them.
      first.click();
      (second as HTMLElement).click();
    },
    await change.elementHandle(),
  );
  await searchFlights(page, 'SUB', 'UPG');
  await expect(page.getByRole('heading', { name: 'Surabaya to Makassar' })).toBeVisible();
  // The address is still that of the schedule, not of the summary to which a sale would have led.
  await expect(page).toHaveURL('/public/schedulecustomer');
});

test('nothing offers to take back a sale that is on its way', async ({ page, airline }) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS');
  // The four seconds outlast the one second allowed below, so the buttons are checked while the
  // sale is still running.
  await airline.fail({ path: 'SellFlights', delay: 4000 });
  await free(page).first().click();
  await expect(page.getByText('Booking your flights')).toBeVisible();
  // A count of 0 for buttons that aren't disabled means that none on the schedule can be pressed.
  await expect(page.locator('app-schedule').getByRole('button', { disabled: false })).toHaveCount(0, {
    timeout: 1000,
  });
  await expect(page).toHaveURL(summary);
});

test('the proposed budget finds flights, and the airline refuses nothing on the way', async ({ page }) => {
  const refused: string[] = [];
  // Listening starts before the first page is opened, so a refused answer on the way to the
  // flights is recorded with its address. The list in the final check names what failed.
  page.on('response', (answer) => answer.status() >= 400 && refused.push(answer.url()));
  await page.goto('/public/bookcustomer?TypePage=DUO');
  await page.getByRole('button', { name: /^From/ }).click();
  await page.getByRole('button', { name: /CGK/ }).click();
  // No budget is typed here, so the search runs with the one that the form proposes.
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await expect(free(page).first()).toBeVisible();
  expect(refused).toEqual([]);
});

test('a search that fails can be repeated', async ({ page, airline }) => {
  await page.goto('/public/bookcustomer');
  // The failure has to be used up by the first search, as Try again must then find flights.
  await airline.fail({ path: 'GetAvailabilityWithBundling', status: 500 });
  await searchFlights(page, 'CGK', 'DPS');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(free(page).first()).toBeVisible();
});

test('the second search of a visit shows its own flights', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS');
  await free(page).first().click();
  // The steps overtake the summary's entrance, which could leave the pages out of step for the
  // second search.
  await backTwiceFromSummary(page);
  // The form starts anew when its page is entered.
  await expect(page.getByRole('radio', { name: 'Round Trip' })).toBeChecked();

  await searchFlights(page, 'SUB', 'UPG');
  await expect(page.getByRole('heading', { name: 'Surabaya to Makassar' })).toBeVisible();
  await expect(free(page).first()).toContainText('IDR');
  // The heading alone could be right above old flights; UPG in the first card shows that the list
  // belongs to the new route.
  await expect(flights(page).first()).toContainText('UPG');
  await free(page).first().click();
  await expect(page).toHaveURL(summary);
});

test('a member who had miles turned on buys a flight within a budget for rupiah', async ({
  page,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  // Miles are turned on before the switch to a budget, and the sale further down must carry
  // neither of the two miles flags as true.
  await page.getByText('Use TrailMiles').click();
  await page.getByText('Set Flight Budget').click();
  await page.getByRole('button', { name: /^From/ }).click();
  await page.getByRole('button', { name: /CGK/ }).click();
  await page.getByRole('button', { name: /500,000/ }).click();
  await page.getByRole('textbox', { name: 'My Budget' }).fill('3000000');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await expect(free(page).first()).toBeVisible();
  await expect(flights(page).first()).toContainText('Soekarno-Hatta');

  const sale = page.waitForRequest(/SellFlights/);
  await free(page).first().click();
  expect((await sale).postDataJSON()).toMatchObject({ IsMiles: false, UseTrailMiles: false });
  await expect(page).toHaveURL(summary);
});
