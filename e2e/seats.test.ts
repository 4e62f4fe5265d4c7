import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';

// No page of the app leads to the seats yet: bench/cabin opens them for a family of three.
test.use({ build: 'dist/cabin', viewport: { width: 360, height: 780 } });

const freeSeats = (page: Page) => page.getByRole('gridcell', { name: /Regular Zone, IDR 75,000, free$/ });
const tab = (page: Page, name: string) => page.locator('.tab', { hasText: name });

for (const [plane, count] of Object.entries({ '320': 180, '330': 365, ATR: 72 }))
  test(`the ${plane} fits a small phone, and has no barriers`, async ({ page, expectAccessible }) => {
    await page.goto(`/?plane=${plane}&hjn`);
    const seats = page.locator('button.seat');
    await expect(seats).toHaveCount(count);

    const row = await seats
      .and(page.locator('[name^="17"]'))
      .evaluateAll((all) =>
        all
          .map((seat) => seat.getBoundingClientRect())
          .map(({ left, right, height }) => ({ left, right, height })),
      );
    expect(row[0]!.left).toBeGreaterThan(0);
    expect(row.at(-1)!.right).toBeLessThan(360);
    expect(row[0]!.height).toBeGreaterThanOrEqual(44);
    const regular = page.locator('button.regularseat').first();
    await regular.tap();
    await expect(tab(page, 'Sari')).toContainText((await regular.getAttribute('name'))!);
    await expect(tab(page, 'Sari')).toContainText(/IDR\s*0/);
    await expectAccessible();
  });

test('the keyboard stops once in the cabin, and walks it with the arrows', async ({ page }) => {
  await page.goto('/');
  const focused = page.locator(':focus');
  await page.locator('[name="31F"]').waitFor();
  await page.getByRole('list', { name: 'Kinds of seat' }).focus();
  await page.keyboard.press('Tab');
  await expect(focused).toHaveAccessibleName(/^1[A-F], Jade Zone, IDR 149,000, free$/);

  for (const key of ['Home', 'PageDown', 'PageDown', 'ArrowDown', 'ArrowDown', 'ArrowRight', 'Enter'])
    await page.keyboard.press(key);
  await expect(focused).toHaveAccessibleName(/^14B, Regular Zone, emergency exit/);
  await expect(focused).toBeInViewport();
  await expect(page.getByRole('gridcell', { selected: true })).toHaveCount(0);

  await freeSeats(page).last().focus();
  await page.keyboard.press('Space');
  await expect(page.getByRole('gridcell', { selected: true })).toHaveAccessibleName(/Sari Wijaya$/);
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'DONE' })).toBeFocused();
});

test('a family loses a seat to somebody quicker, takes another, and gives one up', async ({
  page,
  browser,
  baseURL,
}) => {
  const stranger = await browser.newPage({ baseURL });
  await stranger.goto('/');
  await freeSeats(stranger).first().waitFor();
  await page.goto('/');
  await freeSeats(page).first().waitFor();
  const [wanted, second, third] = await freeSeats(page).evaluateAll((all) =>
    all.map((seat) => seat.getAttribute('name')!),
  );
  const seat = (name?: string, on = page) => on.locator(`button[name="${name}"]`);

  await seat(wanted).tap();
  await tab(page, 'Budi').tap();
  await expect(seat(wanted)).toBeDisabled();
  await seat(second).tap();
  await seat(wanted, stranger).click();
  await stranger.getByRole('button', { name: 'DONE' }).click();
  await expect(stranger.getByText('Back to the hub')).toBeVisible();
  await stranger.close();

  await page.getByRole('button', { name: 'DONE' }).tap();
  await expect(page.getByText(`Somebody else has just taken seat ${wanted}.`)).toBeVisible();
  await expect(seat(wanted)).toHaveAccessibleName(/taken$/);
  await expect(seat(second)).toHaveAccessibleName(/Budi Santoso$/);

  await tab(page, 'Sari').tap();
  await seat(third).tap();
  await page.getByRole('button', { name: `Remove ${second} for Budi Santoso` }).tap();
  await page.getByRole('button', { name: 'Yes' }).tap();
  await expect(seat(second)).toHaveAccessibleName(/free$/);
  await page.getByRole('button', { name: 'DONE' }).tap();
  await expect(page.getByText('Back to the hub')).toBeVisible();
  await expect(tab(page, 'Sari')).toContainText(third!);
});

test('a map that fails can be asked for again', async ({ page, airline, expectAccessible }) => {
  await airline.fail({ path: 'GetSeatAvaibility', status: 500 });
  await page.goto('/');
  await expect(page.getByText("The seat map can't be loaded")).toBeVisible();
  await expectAccessible();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(freeSeats(page).first()).toBeVisible();
});
