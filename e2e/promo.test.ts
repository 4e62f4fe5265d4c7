/*
 * Two ways to use a voucher run in a browser: a signed-in member whose camera sees a pass claims
 * its benefit, and a guest looks a demo voucher up by its reference. The member test counts claim
 * requests from before the page opens, then scans again to see the claim refused.
 */
import { demoVouchers } from '../backend/demo/funds.ts';
import { press } from './support/controls.ts';
import { fakePhone } from './support/fake-phone.ts';
import { seesPass } from './support/scanner.ts';
import { expect, test } from './support/test.ts';

test.use({ launchOptions: seesPass() });

test('a member claims a scanned benefit, once', async ({ page, context, signInAs, expectAccessible }) => {
  await signInAs('sari@skyvale.test');
  await context.grantPermissions(['camera']);
  await fakePhone(context);
  let claims = 0;
  // A matching URL adds Number(true), which is 1, and other requests add 0.
  page.on('request', (request) => (claims += Number(/\/ClaimPerkPass/.test(request.url()))));

  await page.goto('/my-scan');
  await expect(page.getByRole('heading', { name: 'Kopi Senja' })).toBeVisible();
  await expectAccessible();
  // The second click of the pair could send a second claim, so the count of 1 below shows that it
  // doesn't.
  await page.getByRole('button', { name: 'Claim' }).dblclick();
  const result = page.locator('claim-vale-treats-modal');
  await expect(result).toContainText('25%');
  await expectAccessible();
  expect(claims).toBe(1);
  await press(result, 'Close');
  await expect(page).toHaveURL('/members/book');

  // The same code is scanned again, now with its benefit used up.
  await page.goto('/my-scan');
  await expect(page.getByText('Anda tidak dapat mengklaim benefit ini')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Claim' })).toHaveCount(0);
});

test('a guest looks a voucher up', async ({ page, expectAccessible }) => {
  const { reference, refundOf } = demoVouchers.personal;
  await page.goto('/public/homecustomer');
  await press(page, 'Voucher');
  await page.getByLabel('Your Voucher').fill(reference);
  await page.getByLabel('Your Voucher').press('Enter');
  const voucher = page.locator('app-voucher');
  await expect(voucher).toContainText('Rp500,000');
  await expect(voucher).toContainText(refundOf.bookingCode);
  await expectAccessible();
  await press(voucher, 'Close');
  await expect(page).toHaveURL(/\/public\/bookcustomer/);
});
