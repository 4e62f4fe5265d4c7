/*
 * The code scanner is tried in a browser whose camera sees a pass, on what a fake phone makes of
 * it and on what a plain browser does. Which of the two a test gets depends on whether it calls
 * fakePhone before it opens the page; whether the camera may be used depends on the permission
 * granted first.
 */
import { callsOf, fakePhone } from './support/fake-phone.ts';
import { passId, seesPass } from './support/scanner.ts';
import { expect, test } from './support/test.ts';

test.use({ launchOptions: seesPass() });

test('a member’s phone reads a merchant’s code, once, and turns the camera off', async ({
  page,
  context,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await context.grantPermissions(['camera']);
  await fakePhone(context);
  // An init script runs before the page's own scripts, so the wrapper is in place when the scanner
  // first asks for the camera.
  await page.addInitScript(() => {
    // Without the bind, the call would lose its mediaDevices object and throw.
    const ask = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const camera = await ask(wanted);
      // The stream is left on the window so that the test can look at it after the scan.
      Object.assign(window, { camera });
      return camera;
    };
  });
  // A list shows both how often the benefit was asked for and with which id; a missing parameter
  // would appear as null.
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    if (request.url().includes('GetClaimPerkPass'))
      asked.push(new URL(request.url()).searchParams.get('PerkPassId'));
  });

  await page.goto('/my-scan');
  await expect(page).toHaveURL('/my-scan/claimvaletreat');
  expect(asked).toEqual([passId]);
  // A stream is active as long as one of its tracks is live, so false means that the camera was
  // stopped.
  expect(await page.evaluate('camera.active')).toBe(false);
});

test('a code without a benefit is followed by another', async ({ page, context, signInAs, airline }) => {
  await signInAs('sari@skyvale.test');
  await context.grantPermissions(['camera']);
  await fakePhone(context);
  // Only the first lookup fails, so the second scan of the same code gets through.
  await airline.fail({ path: 'GetClaimPerkPass', status: 400, times: 1 });
  await page.goto('/my-scan');
  await expect(page.getByText('There is no benefit for this code')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveURL('/my-scan/claimvaletreat');
});

test('a refused camera leads to the phone’s settings', async ({ page, context, signInAs }) => {
  await signInAs('sari@skyvale.test');
  // No camera permission is granted in this test, which is what makes the refusal.
  await fakePhone(context);
  await page.goto('/my-scan');
  await expect.poll(() => callsOf(page, 'NativeSettings.open')).toHaveLength(1);
  await expect(page.getByText('The camera is off')).toBeVisible();
});

test('a browser says that it doesn’t scan, over the search', async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await page.goto('/my-scan');
  await expect(page).toHaveURL('/members/book');
  await expect(page.getByText('This feature only applicable on mobile apps.')).toBeVisible();
});

test('a home’s scanner says what it read where that is no address', async ({ page, context }) => {
  await context.grantPermissions(['camera']);
  await fakePhone(context);
  await page.goto('/public/homecustomer');
  // The second click must not leave another viewfinder open, hence the count of 0 at the end.
  await page.getByRole('button', { name: 'My Scan' }).dblclick();
  await expect(page.locator('ion-alert')).toContainText(`${passId} is not a website URL`);
  await expect(page.locator('app-viewfinder')).toHaveCount(0);
});
