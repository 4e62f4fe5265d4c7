/*
 * Pays for a flight and for the insurance of a shipment, then steps back in the browser's history
 * to a page from before the payment. Each test first waits for the sign that the payment went
 * through, since stepping back earlier would check an unpaid order.
 */
import { demoShipments } from '../backend/cargo/cargo-desk.ts';
import { findBrowser } from '../scripts/browser.ts';
import { press } from './support/controls.ts';
import { goToPayment } from './support/extras.ts';
import { arriveAtItinerary, method, payment } from './support/payment.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

/* Some gateways open in the app's own tab. "Back" then restores the app's page as it was, from a cache. */

// By default, Playwright turns that cache off.
test.use({
  launchOptions: { executablePath: findBrowser(), ignoreDefaultArgs: ['--disable-back-forward-cache'] },
});

test('who has paid at the bank and steps back finds the paid booking', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  await method(page, 'Online Debit').click();
  await payment(page).getByRole('radio').click();
  await payment(page).getByLabel('User ID').fill('sari');
  await method(page, 'Next').click();
  await payment(page).getByRole('checkbox').click();
  await method(page, 'Next').click();
  await page.getByRole('button', { name: /^Pay / }).click();
  await expect(page.getByRole('heading', { name: 'Payment received' })).toBeVisible();

  // Past the bank's form.
  await page.evaluate(() => history.go(-2));
  await arriveAtItinerary(page);
  // The restored page was put aside before the payment, so this status can't be a leftover: the
  // app has to have asked again.
  await expect(page.locator('app-order-status')).toContainText('CONFIRMED');
});

test('who has insured a shipment and steps back isn’t asked to pay again', async ({ page }) => {
  await page.goto('/cargo');
  await page.getByLabel('SMU Number / Air Way Bill Number').fill(demoShipments[0]!.awbNo);
  await press(page, 'Check My Cargo');
  await page.getByRole('radio', { name: /Full Cover/ }).check();
  await press(page, 'Continue to payment');
  await transitionsEnd(page);
  // This gateway sits in a frame inside the app's page, so its button has to be looked up through
  // the frame.
  await page.frameLocator('#sgoplus-iframe').getByRole('button', { name: 'Pay IDR 87,000' }).click();
  await expect(page.locator('app-payment-cargo-complete')).toContainText('Paid');

  // Steps back from within the page and leaves the waiting to the next expectation: a page
  // restored from the cache doesn't load again.
  await page.evaluate(() => history.back());
  await expect(page).toHaveURL('/cargo/insurance-cargo');
});
