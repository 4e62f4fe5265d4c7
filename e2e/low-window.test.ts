import { button } from './support/controls.ts';
import { goToPayment } from './support/extras.ts';
import { method, payment } from './support/payment.ts';
import { expect, test } from './support/test.ts';

test.use({ viewport: { width: 568, height: 320 } });

test('a phone held sideways shows days to fly on, and a page at 400 % lets its reader pay', async ({
  page,
}) => {
  await page.goto('/public/bookcustomer');
  await button(page, /^Departure/).click();
  await expect(page.getByRole('gridcell', { name: /\b4 March 2027/ })).toBeInViewport({ ratio: 1 });
  await page.goBack();

  await page.setViewportSize({ width: 320, height: 256 });
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  await method(page, 'Credit Card').click();
  await expect(payment(page).getByRole('checkbox')).toBeVisible();
  // A journey's own press would also find what nobody can scroll to.
  await page.mouse.move(160, 128);
  await page.mouse.wheel(0, 2000);
  await expect(method(page, 'Pay Now')).toBeInViewport({ ratio: 1 });
  await payment(page).getByRole('checkbox').click();
  await Promise.all([page.waitForEvent('popup'), method(page, 'Pay Now').click()]);
});
