/*
 * Follows a shipper from the look-up of an air waybill to an insured shipment, once with the
 * payment in a frame of the page and once on a simulated phone, where a web view takes the frame's
 * place. Both tests type the number of the backend's first demo shipment. On the phone the test
 * plays the part of the native side: it raises the events for a closed web view and for the back
 * button, and looks at the calls that the page has made.
 */
import { demoShipments } from '../backend/cargo/cargo-desk.ts';
import { press } from './support/controls.ts';
import { callsOf, fakePhone, tell } from './support/fake-phone.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

test('a shipper finds a shipment by its air waybill, insures it and pays inside the page', async ({
  page,
  expectAccessible,
}) => {
  const { awbNo } = demoShipments[0]!;
  const number = page.getByLabel('SMU Number / Air Way Bill Number');
  await page.goto('/public/homecustomer');
  await press(page, 'Shield');
  // A number that the look-up has to refuse. The message must appear and the field must be
  // emptied, before the right number is tried in the same field.
  await number.fill('126-00000000');
  await press(page, 'Check My Cargo');
  await expect(page.getByText('Please check your SMU number')).toBeVisible();
  await expect(number).toHaveValue('');
  await expectAccessible();
  await number.fill(awbNo);
  // Submits with Enter here, while the later look-ups press the button, so that both ways are
  // covered.
  await number.press('Enter');

  await press(page, 'Details');
  await expect(page.getByRole('dialog', { name: 'Cargo Details' })).toBeFocused();
  await expect(page.locator('app-popup-cargo')).toContainText('Insurance Information');
  await page.locator('app-popup-cargo').getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('radio')).toHaveCount(2);
  await page.getByRole('radio', { name: /Full Cover/ }).check();
  await expectAccessible();
  // An impatient double tap must still end at one gateway that shows this waybill.
  await page.getByRole('button', { name: 'Continue to payment' }).dblclick();

  const gateway = page.frameLocator('#sgoplus-iframe');
  await expect(gateway.getByText(awbNo)).toBeVisible();
  await expectAccessible();

  // The shipper changes their mind, and pays for only one package.
  await page.locator('ion-footer').getByRole('button', { name: 'Back' }).click();
  // The locator is resolved anew at each use, so it finds the field again although other pages
  // have been shown since it was made.
  await number.fill(awbNo);
  await press(page, 'Check My Cargo');
  await page.getByRole('radio', { name: /Full Cover/ }).check();
  await press(page, 'Continue to payment');
  await expect(gateway.getByText(awbNo)).toBeVisible();
  // The frame gets no taps while its page slides in.
  await transitionsEnd(page);
  await gateway.getByRole('button', { name: 'Pay IDR 87,000' }).click();

  await expect(page).toHaveURL(/\/cargo\/payment\/complete\?id=[0-9a-f]+$/);
  const details = page.locator('app-payment-cargo-complete');
  await expect(details).toContainText('Full Cover');
  await expect(details).toContainText('Paid');
  await expectAccessible();
  await press(details, 'Done');

  await number.fill(awbNo);
  await press(page, 'Check My Cargo');
  // The same look-up as at the start now has to report the insurance that was bought above.
  await expect(page.getByText('This shipment is insured.')).toBeVisible();
});

test('on a phone, "back" leads a shipper who comes from the gateway to a new look-up', async ({
  page,
  context,
}) => {
  await fakePhone(context);
  await page.goto('/cargo/insurance-cargo');
  await page.getByLabel('SMU Number / Air Way Bill Number').fill(demoShipments[0]!.awbNo);
  await press(page, 'Check My Cargo');
  await page.getByRole('radio', { name: /Full Cover/ }).check();
  await press(page, 'Continue to payment');
  // The web view may be opened some time after the click, so the recorded calls are read again
  // until there is one.
  await expect.poll(() => callsOf(page, 'InAppBrowser.openWebView')).toHaveLength(1);
  // Nothing is pressed in the gateway in this test. The close event alone has to bring up the page
  // with the chosen cover.
  await tell(page, 'InAppBrowser.closeEvent');
  await expect(page.locator('app-payment-cargo-complete')).toContainText('Full Cover');
  // From here the back button must skip the payment that lies behind and open an empty start,
  // ready for another shipment.
  await tell(page, 'App.backButton');
  await expect(page).toHaveURL('/cargo/insurance-cargo');
  await expect(page.getByRole('button', { name: 'Check My Cargo' })).toBeVisible();
});
