/*
 * Checks what a visitor meets first: the welcome page, shown on the first visit to `/` but not on
 * the second, and the language of the bare document.
 */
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

test.describe('For an Indonesian', () => {
  test.use({ locale: 'id' });

  test('the page says its language before the app is loaded, since Firefox never looks again', async ({
    page,
  }) => {
    // With the scripts blocked, the `lang` attribute can't come from the app's code in them.
    await page.route('**/*.js', (route) => route.abort());
    await page.goto('/', { waitUntil: 'commit' });
    await expect(page.locator('html')).toHaveAttribute('lang', 'id-ID');
  });
});
