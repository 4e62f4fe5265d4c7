/*
 * Changes a member's profile picture on two home pages, from the choice of a file through the crop
 * to the upload. The first test meets a file that is no picture and an upload that fails, then
 * reloads to see that the picture was stored. The second counts the requests, so that a cancelled
 * choice or a double tap costs no extra upload or download.
 */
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
  // Exact names, as Playwright otherwise accepts any button whose name contains the text.
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const greeted = page.locator('app-member-welcome img');
  const choose = async (buffer: Buffer) => {
    // Waits from before the tap, as the file dialog opens in answer to it.
    const chooser = page.waitForEvent('filechooser');
    await button('Edit').click();
    await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
  };
  // Without a picture, the button shows a letter instead.
  await expect(button('Profile Picture')).toHaveText('S');
  // A screenshot serves as a real PNG, larger than the crop.
  const photo = await page.screenshot();
  await button('Profile Picture').click();

  // Claims to be a PNG but can't be decoded, so the check has to look at the content and not at
  // the type.
  await choose(Buffer.from('no picture'));
  await expect(page.getByText('Image content error')).toBeVisible();
  await button('OK').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expectAccessible();

  await choose(photo);
  // Only the first upload fails. The second tap on "Done" must work with the same crop, without
  // choosing the file again.
  await airline.fail({ path: 'PostUserProfile', status: 500, times: 1, body: { error: 'Not today.' } });
  await button('Done').click();
  await expect(page.getByText('Not today.')).toBeVisible();
  await button('OK').click();
  await button('Done').click();
  await expect(button('Enlarge picture').locator('img')).toHaveAttribute('src', /^blob:/);

  // The sheet returns no answer if a tap outside closes it.
  await page.locator('ion-modal').click({ position: { x: 4, y: 4 } });
  await expect(greeted).toBeVisible();
  await page.reload();
  // The size of the stored image itself, whatever size it is shown at. It is 0 until the image has
  // loaded, which the assertion waits for.
  await expect(greeted).toHaveJSProperty('naturalWidth', 320);
  await expect(greeted).toHaveJSProperty('naturalHeight', 320);
});

test('the quick-book home shows a new picture, and asks for none while it is unchanged', async ({
  page,
  signInAs,
}) => {
  await signInAs(readConfig().loginTestUser);
  await page.goto('/members/homequickbook');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const sheets = page.locator('ion-modal');
  await expect(button('Profile Picture')).toBeVisible();
  const photo = { name: 'me.png', mimeType: 'image/png', buffer: await page.screenshot() };
  const calls: string[] = [];
  // Notes only the name of a profile call. Other requests give null, which adds nothing to the
  // list.
  page.on('request', (request) => calls.push(...(/\w+UserProfile/.exec(request.url()) ?? [])));

  await button('Profile Picture').click();
  await sheets.locator('[type=file]').setInputFiles(photo);
  // A double tap must not reach the "Back" that appears in the same place.
  await button('Cancel').dblclick();
  await button('Enlarge picture').dblclick();
  await page.locator('app-full-picture button').click();
  // Closing the enlarged picture must leave the sheet below it open.
  await expect(sheets).toHaveCount(1);
  await button('Back').click();
  await expect(sheets).toHaveCount(0);

  await button('Profile Picture').click();
  await sheets.locator('[type=file]').setInputFiles(photo);
  await button('Done').dblclick();
  await button('Back').click();
  await expect(page.locator('app-member-welcome img')).toHaveJSProperty('naturalWidth', 320);
  // The whole list in order: one upload in spite of the double tap, one download of the result,
  // and nothing for the round that was cancelled.
  expect(calls).toEqual(['PostUserProfile', 'GetUserProfile']);
});
