import { expect, test } from './support/test.ts';

test('a moment without a connection locks no page for good', async ({ context, baseURL }) => {
  // Not the page of the test: what can't be fetched is an error here that nobody needs to catch.
  const page = await context.newPage();
  await page.goto(`${baseURL}/public/bookcustomer`);
  const bookings = page.getByRole('tab', { name: 'My Booking' });
  await bookings.waitFor();
  await context.setOffline(true);
  await bookings.click();
  await expect(page).toHaveURL(/bookcustomer$/);

  await context.setOffline(false);
  await expect(async () => {
    await bookings.click();
    await expect(page).toHaveURL(/mybookingcustomertab$/, { timeout: 1_000 });
  }).toPass();
});

test('who signs out in one tab is signed out in all', async ({ page, context, signInAs }) => {
  await signInAs('sari@skyvale.test');
  const other = await context.newPage();
  await other.goto('/members/account');
  await page.goto('/members/account');
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(other).toHaveURL(/public\/bookcustomer/);
});
