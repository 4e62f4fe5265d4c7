/*
 * One guest's purchase of rapid tests is followed from the booking lookup to the e-ticket mail,
 * with a step back from payment on the way. The booking code made at the start ties the lookup,
 * the itinerary, the payment and the mail together.
 */
import { press } from './support/controls.ts';
import { typeBooking } from './support/lookup.ts';
import { acceptTerms, arriveAtItinerary, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

test('a guest adds rapid tests to a booking, and pays for them', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const { code } = await airline.booking('family');
  await page.goto('/public/rapidtest');
  const lookup = page.locator('app-rapidtest-customer');
  await typeBooking(lookup, { code, lastName: 'wijaya' });
  await expectAccessible();
  await press(lookup, 'Find My Booking');

  const tests = page.locator('app-manage-rapid');
  await expect(tests.getByRole('checkbox', { checked: true })).toHaveCount(3);
  // Three passengers start ticked, and unticking one leaves two tests at 95,000 each, hence
  // 190,000 below. Unticking another after the step back leaves 95,000.
  await tests.getByRole('checkbox', { name: 'Raka' }).click();
  await expectAccessible();
  await press(tests, 'save');
  const sheet = page.locator('app-rapid-test-modal');
  await sheet.getByRole('textbox').fill('ayu@example');
  await sheet.getByRole('textbox').press('Enter');
  await expect(sheet).toContainText('valid email');
  // This address is well formed, so the sheet takes it. It is replaced after the step back, and
  // the mail at the end shows that the later one counts.
  await sheet.getByRole('textbox').fill('ayu@exampel.test');
  await expectAccessible();
  await press(sheet, 'submit');

  await expect(total(page)).toHaveText('190,000');
  // After a step back, the choice and the address can be changed.
  await page.goBack();
  await tests.getByRole('checkbox', { checked: true }).first().click();
  await press(tests, 'save');
  await expect(sheet.getByRole('textbox')).toHaveValue('ayu@exampel.test');
  await sheet.getByRole('textbox').fill('ayu@example.test');
  await press(sheet, 'submit');
  await expect(total(page)).toHaveText('95,000');
  await (await acceptTerms(page, 'ATM BNI')).click();
  expect(await arriveAtItinerary(page)).toBe(code);
  await airline.payAtCashier(code);
  expect((await airline.mailTo('ayu@example.test')).subject).toBe(`Your e-ticket: ${code}`);
});
