import { button } from './support/controls.ts';
import { expect, test } from './support/test.ts';

test('a guest browses the destinations of another origin, and finds one in the search', async ({
  page,
  expectAccessible,
}) => {
  await page.goto('/public/homequickbook');
  await expect(button(page, 'Denpasar')).toBeVisible();
  await expectAccessible();

  await button(page, 'Jakarta').click();
  await page.getByRole('searchbox').fill('sub');
  await expectAccessible();
  await button(page, /SUB/).click();
  await button(page, 'See All').click();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'International' }).click();
  await expect(button(page, 'Denpasar')).toBeHidden();
  await button(page, 'Kuala Lumpur').click();

  await expect(page).toHaveURL(/\/public\/bookcustomer$/);
  await expect(button(page, /^From.*SUB/)).toBeVisible();
  await expect(button(page, /^To.*KUL/)).toBeVisible();
});

test("a member's favourite opens the member's search", async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await page.goto('/members/homequickbook');
  await expect(page.getByText(/[1-9][\d,]* TrailMiles/)).toBeVisible();
  await button(page, 'Denpasar').click();

  await expect(page).toHaveURL(/\/members\/book$/);
  await expect(button(page, /^From.*CGK/)).toBeVisible();
  await expect(button(page, /^To.*DPS/)).toBeVisible();
});
