import { expect, test } from './support/test.ts';

// The push worker's address in the local settings leads nowhere, as it does behind a blocker.
test('the app starts without a connection, although the push worker is out of reach', async ({ context }) => {
  // Not the page of the test: what can't be fetched is an error here that nobody needs to catch.
  const page = await context.newPage();
  const search = page.getByRole('button', { name: 'Search', exact: true });
  await page.goto('/public/bookcustomer');
  // Only builds for the platform "pwa" do this by themselves.
  await page.evaluate(async () => {
    await navigator.serviceWorker.register('navira-sdk-sw.js');
    await navigator.serviceWorker.ready;
  });
  await page.reload();
  await expect(search).toBeVisible();

  await context.setOffline(true);
  await page.reload();
  await expect(search).toBeVisible();
});
