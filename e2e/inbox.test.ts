/*
 * Reads the inbox as a guest under /public and as a member under /members, in two tests each. The
 * guest tests follow one message from its card to its article and back, and check what outlives a
 * reload. The member tests look at trip notifications, which come apart from the messages and must
 * show even when those fail.
 */
import { expect, test } from './support/test.ts';

test('a guest reads a message, which stays read', async ({ page, expectAccessible }) => {
  await page.goto('/public/inbox');
  await expect(page.getByText('No notifications yet')).toBeInViewport();
  await page.getByRole('tab', { name: 'Messages' }).click();
  // A list given to toContainText fixes the order but lets further cards stand in between. That an
  // old offer is left out therefore needs its own check below.
  await expect(page.locator('app-message-card h2')).toContainText([
    'A tenth off',
    'Ambon',
    'Soekarno-Hatta',
    'Welcome',
  ]);
  await expect(page.getByText('Last month’s sale')).toHaveCount(0);
  await expect(page.locator('app-message-card').first()).toBeInViewport({ ratio: 1 });
  await expectAccessible();

  // This name still has the "Unread: " in front. The later pattern starts with ^, so it finds the
  // button only once that prefix has gone.
  await page.getByRole('button', { name: 'Unread: Before you fly' }).click();
  await expect(page.locator('article li')).toHaveCount(3);
  await page.goBack();
  await page.getByRole('button', { name: /^Before you fly/ }).click();
  await expect(page.locator('article li')).toHaveCount(3);
  await page.reload();
  await page.getByRole('button', { name: 'Back' }).click();

  await expect(page).toHaveURL('/public/inbox');
  await expect(page.getByRole('button', { name: /^Before you fly/ })).toBeInViewport();
  // The message was opened twice and reloaded once, yet its id is stored a single time.
  expect(await page.evaluate(() => localStorage.getItem('local-msg'))).toBe('["3"]');
});

test('the inbox shows the messages again after one was read, and at no other time', async ({ page }) => {
  await page.goto('/public/inbox');
  const message = page.getByRole('button', { name: /Before you fly/ });
  const [notifications, messages] = ['Notifications', 'Messages'].map((name) =>
    page.getByRole('tab', { name }),
  );
  await messages!.click();
  await message.click();
  await expect(page.locator('article li')).toHaveCount(3);
  // The reload drops what the page held in memory, so the way back to the messages can't depend on
  // that.
  await page.reload();
  await page.goBack();
  await expect(message).toBeInViewport();

  await notifications!.click();
  await expect(message).not.toBeInViewport();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page).toHaveURL('/public/bookcustomer');
  await page.goBack();
  await expect(page.getByText('No notifications yet')).toBeInViewport();
});

test('a flight that has landed is thanked for, and opens as a booking', async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await page.goto('/members/inbox');
  const flown = page.locator('app-trip-notification button').last();
  await expect(flown).toContainText('Thank you for choosing us');
  await flown.click();
  await expect(page).toHaveURL(/public-itinerary/);
});

test('a member hears of her trips while the messages fail, and asks for those again', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  // Must be set before the page asks for its messages. Nothing here lifts the failure, so the test
  // counts on it being over when "Try again" is pressed.
  await airline.fail({ path: 'GetAllMessage', status: 500 });
  await page.goto('/members/inbox');
  await expect(page.locator('app-trip-notification').first()).toBeInViewport();
  await page.getByRole('tab', { name: 'Messages' }).click();
  await expect(page.getByText('This didn’t load')).toBeInViewport();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('app-message-card').first()).toBeInViewport();
});
