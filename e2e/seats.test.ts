/*
 * The seat map is tested at the width of a small phone: its layout for three aircraft, its use by
 * keyboard, the exchange of seats between two passengers and a failed load. Each test books a
 * flight for two and opens the map from the extras. Seats are found by their accessible names,
 * which change as seats are taken and given up, so a test that follows one seat keeps its name
 * attribute.
 */
import type { Page } from '@playwright/test';
import { goToHub, passengerTab, takeSeat, tile } from './support/extras.ts';
import type { Trip } from './support/passengers.ts';
import { expect, test } from './support/test.ts';

// The layout checks below compare right edges with this width of 360.
test.use({ viewport: { width: 360, height: 780 } });

/**
 * The name must end in free, so a seat drops out of this locator as soon as it is taken.
 */
const freeSeats = (page: Page) => page.getByRole('option', { name: /Regular Zone, IDR 75,000, free$/ });

/** Books a flight for two, and opens its seats from the extras. */
async function openSeats(page: Page, aircraft: Trip['aircraft'] = 'A320'): Promise<void> {
  await page.goto('/public/bookcustomer');
  await goToHub(page, {
    from: 'CGK',
    to: aircraft === 'ATR' ? 'TKG' : 'DPS',
    companions: ['Adult'],
    aircraft,
  });
  await tile(page, 'Seat Selection').getByRole('button').click();
}

// One test is made for each aircraft, with the number of seats that its map must show. The const
// assertion keeps the names as literals, which the aircraft parameter accepts.
for (const [plane, count] of [
  ['A320', 180],
  ['A330', 365],
  ['ATR', 72],
] as const)
  test(`the ${plane} fits a small phone, and has no barriers`, async ({ page, expectAccessible }) => {
    await openSeats(page, plane);
    const seats = page.locator('button.seat');
    await expect(seats).toHaveCount(count);
    // The cabin is rendered before its screen is visible.
    await expect(seats.first()).toBeVisible();
    // Scrolled past the cabins of other classes, which are at the front.
    await expect(page.locator('app-cabin-grid [role=group]:not(.closed)').first()).toBeInViewport();

    // Row 17 stands for the whole cabin. The figures are measured in the page and copied into
    // plain objects that can be handed to the test.
    const row = await seats
      .and(page.locator('[name^="17"]'))
      .evaluateAll((all) =>
        all
          .map((seat) => seat.getBoundingClientRect())
          .map(({ left, right, height }) => ({ left, right, height })),
      );
    // The first and last seats in the markup are taken as the outer ones of the row. Both have to
    // lie inside the screen, with nothing cut off or scrolled sideways.
    expect(row[0]!.left).toBeGreaterThan(0);
    expect(row.at(-1)!.right).toBeLessThan(360);
    expect(row[0]!.height).toBeGreaterThanOrEqual(44);
    const legend = page.getByRole('list', { name: 'Kinds of seat' }).getByRole('listitem');
    // boundingBox gives null for an element that isn't visible, and then this line fails.
    const { x, width } = (await legend.filter({ hasText: 'Not available' }).boundingBox())!;
    expect(x + width).toBeLessThanOrEqual(360);
    const regular = page.locator('button.regularseat').first();
    const name = await regular.getAttribute('name');
    await regular.click();
    await expect(passengerTab(page, 0)).toContainText(name!);
    // The accessibility check waits for the loading overlay to go, so that it sees the map and not
    // the overlay.
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await expectAccessible();
  });

test('the keyboard stops once in the cabin, and walks it with the arrows', async ({ page }) => {
  await openSeats(page);
  const focused = page.locator(':focus');
  // A seat far back is awaited first, so that the rows are there when the keys are pressed.
  await page.locator('[name="31F"]').waitFor();
  // From the last passenger's tab, a single Tab has to land on a seat in row 1.
  await passengerTab(page, 1).focus();
  await page.keyboard.press('Tab');
  await expect(focused).toHaveAccessibleName(/^1[A-F], Jade Zone, IDR 149,000, free$/);

  for (const key of ['Home', 'PageDown', 'PageDown', 'ArrowDown', 'ArrowDown', 'ArrowRight', 'Enter'])
    await page.keyboard.press(key);
  await expect(focused).toHaveAccessibleName(/^14B, Regular Zone, emergency exit/);
  await expect(focused).toBeInViewport();
  // Enter on this exit seat chooses nothing, while Space on a free regular seat further down does.
  await expect(page.getByRole('option', { selected: true })).toHaveCount(0);

  await freeSeats(page).last().focus();
  await page.keyboard.press('Space');
  await expect(page.getByRole('option', { selected: true })).not.toHaveAccessibleName(/free$/);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  // One Tab leads out of the cabin to Done, however many seats lie in between.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Done' })).toBeFocused();
});

test('a seat is kept from the other passenger, and is free again once it is given up', async ({ page }) => {
  await openSeats(page);
  // The name is stored because freeSeats would point to a different seat once this one is taken.
  const name = (await freeSeats(page).first().getAttribute('name'))!;
  const seat = page.locator(`button[name="${name}"]`);
  await seat.click();
  await expect(passengerTab(page, 0)).toContainText(name);
  await passengerTab(page, 1).click();
  // The seat belongs to the first passenger, tab 0, so the second can't choose it.
  await expect(seat).toBeDisabled();

  await page.getByRole('button', { name: `Remove ${name}` }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(seat).toHaveAccessibleName(/free$/);
  await passengerTab(page, 1).click();
  await seat.click();
  await expect(passengerTab(page, 1)).toContainText(name);
  await page.getByRole('button', { name: 'Done' }).click();
  // One seat at 75,000 is charged. If the seat given up still counted, the price would be 150,000.
  await expect(tile(page, 'Seat Selection')).toContainText(/IDR\s*75,000/);

  // Another seat frees this one, for which the map is drawn anew.
  await tile(page, 'Seat Selection').getByRole('button', { name: 'Edit' }).click();
  await passengerTab(page, 1).click();
  const other = await takeSeat(page);
  await expect(seat).toHaveAccessibleName(/free$/);
  // The second passenger's choice has moved: the new seat is the only one selected.
  await expect(page.getByRole('option', { selected: true })).toHaveAttribute('name', other);
});

test('a map that fails can be asked for again', async ({ page, airline, expectAccessible }) => {
  // The failure is set up first, since the map is asked for as soon as the seats are opened.
  await airline.fail({ path: 'GetSeatAvaibility', status: 500 });
  await openSeats(page);
  await expect(page.getByText("The seat map can't be loaded")).toBeVisible();
  await expectAccessible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(freeSeats(page).first()).toBeVisible();
});
