import { readConfig } from '../config/read.ts';
import { expect, test } from './support/test.ts';

test('a member crops and uploads a picture, and finds it on the search page after a reload', async ({
  page,
  airline,
  signInAs,
  expectAccessible,
}) => {
  await signInAs(readConfig().loginTestUser);
  await page.goto('/members/book');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const greeted = page.locator('app-member-welcome img');
  const choose = async (buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await button('Edit').click();
    await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
  };
  await expect(button('Profile Picture')).toHaveText('S');
  const photo = await page.screenshot();
  await button('Profile Picture').click();

  await choose(Buffer.from('no picture'));
  await expect(page.getByText('Image content error')).toBeVisible();
  await button('OK').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expectAccessible();

  await choose(photo);
  await airline.fail({ path: 'PostUserProfile', status: 500, times: 1, body: { error: 'Not today.' } });
  await button('Done').click();
  await expect(page.getByText('Not today.')).toBeVisible();
  await button('OK').click();
  await button('Done').click();
  await expect(button('Enlarge picture').locator('img')).toHaveAttribute('src', /^blob:/);

  // Closed by a tap beside it, the sheet gives no answer of its own.
  await page.locator('ion-modal').click({ position: { x: 4, y: 4 } });
  await expect(greeted).toBeVisible();
  await page.reload();
  await expect(greeted).toHaveJSProperty('naturalWidth', 320);
  await expect(greeted).toHaveJSProperty('naturalHeight', 320);
});
