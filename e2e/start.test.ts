import { expect, test } from './support/test.ts';

test.describe('On the first start', () => {
  test.use({ firstStart: true });

  test('a guest is welcomed once and arrives at the search', async ({ page, expectAccessible }) => {
    await page.goto('/');
    await expect(page).toHaveURL('/welcome');
    await expectAccessible();
    await page.getByRole('button').click();
    await expect(page.getByRole('button', { name: 'Search', exact: true })).toBeVisible();

    await page.goto('/');
    await expect(page).toHaveURL(/public\/bookcustomer/);
  });
});
