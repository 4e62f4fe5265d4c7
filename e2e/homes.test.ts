/*
 * Looks round the home pages of guests and members and follows the ways that lead from them and
 * back. The tests pay most attention to pages that the app keeps alive or reopens: a search that
 * is already there must still react to "Flight", and a reload must not add a step to the history.
 */
import { readConfig } from '../config/read.ts';
import { askForBooking } from './support/lookup.ts';
import { expect, test } from './support/test.ts';

test('a guest looks round the home, and follows a flight in the air', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const booking = await airline.booking('inTheAir');
  // Asks for the exact name, since a name is otherwise matched as a part of the text and without
  // regard to case, and could fit several buttons.
  const tile = (name: string) => page.locator('app-home').getByRole('button', { name, exact: true });
  await page.goto('/public/homecustomer');
  await expect(page.locator('app-tile-grid button')).toHaveCount(15);
  await tile('Banner 3 of 3').click();
  // The check is repeated until 95 percent of the slide is in view, which waits out the scrolling
  // and leaves room for a fraction of a pixel.
  await expect(page.locator('#slide-3')).toBeInViewport({ ratio: 0.95 });
  await expect(tile('Banner 3 of 3')).toHaveAttribute('aria-current', 'true');
  await expectAccessible();

  await tile('My Scan').click();
  await expect(page.getByText('This feature only applicable on mobile apps.')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await tile('My Promo').click();
  await expect(page).toHaveURL('/public/mypromo');
  await page.goBack();

  await tile('Tracking').click();
  await askForBooking(page, booking);
  await expect(page.getByRole('button', { name: /ZV 980/ })).toBeVisible();
});

test('"Flight" brings a guest to the search with its health declaration', async ({ page }) => {
  await page.goto('/public/homecustomer');
  await page.getByRole('button', { name: 'Flight', exact: true }).click();
  await expect(page.locator('app-health-declaration')).toBeVisible();
  await expect(page).toHaveURL('/public/bookcustomer');
});

test('a member comes back from a service that is still to come, and "Flight" finds the search waiting @wide', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  // The account comes from the configuration, and the heading below expects the name that belongs
  // to it. Whoever changes one has to change the other.
  await signInAs(readConfig().loginTestUser);
  await page.goto('/members/home');
  await expect(page.getByRole('heading', { name: 'Welcome Back, Sari Wulandari' })).toBeVisible();
  await expectAccessible();
  await page.getByRole('button', { name: 'Multi-Pay' }).click();
  // This "Home" leads to the search and not to the home page. It matters here because it creates
  // the search page that has to be kept alive for the last step.
  await page.locator('app-comingsoon').getByRole('button', { name: 'Home' }).click();
  await expect(page.locator('app-search-book')).toBeVisible();

  // No control leads to the home. Its address is opened without a reload, to keep the search page alive.
  await page.evaluate(() => {
    // pushState changes the address without telling anybody, so the popstate event is sent by hand
    // to make the app's router follow.
    history.pushState(null, '', '/members/home');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await page.locator('app-home').getByRole('button', { name: 'Flight', exact: true }).click();
  // The search page exists already and isn't created anew, so the declaration has to open on its
  // return and not only at its start.
  await expect(page.locator('app-health-declaration')).toBeVisible();
});

test('one step back is enough after a reload under the More menu', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await page.getByRole('tab', { name: 'Check-in' }).click();
  await expect(page).toHaveURL('/public/checkin-customer');
  await page.getByRole('tab', { name: 'More' }).click();
  await expect(page.locator('app-more-menus')).toBeVisible();
  await page.reload();
  // One step has to lead past the menu and the check-in page as well, straight to the search where
  // the test began.
  await page.goBack();
  await expect(page).toHaveURL('/public/bookcustomer');
});
