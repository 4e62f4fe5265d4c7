/*
 * Checks passengers in online, as a guest and as a member. The first test splits a family into two
 * check-ins and records the requests to see that none is sent twice. The second goes through a
 * refusal and an outage before it succeeds, and the third meets bookings that can't be checked in
 * at all, the last of which it then pays. The tests accept the conditions before they choose
 * passengers, because the page asks in that order.
 */
import { acceptConditions, choice, findBooking, startPage } from './support/check-in.ts';
import { button, press } from './support/controls.ts';
import { acceptTerms, arriveAtItinerary } from './support/payment.ts';
import { expect, test } from './support/test.ts';

const member = 'sari@skyvale.test';

test('a guest checks in with an infant, and later the others', async ({
  page,
  airline,
  expectAccessible,
}) => {
  await page.goto('/public/checkin-customer');
  await findBooking(page, await airline.booking('family'));

  // Reading the details resets the checkboxes.
  const start = startPage(page);
  // Ticks one of the two conditions, which must not be enough for "Next".
  await start.getByRole('checkbox').first().click();
  await expect(button(start, 'Next')).toBeDisabled();
  await expectAccessible();
  await press(start, 'Security Information');
  await press(page, 'CLOSE');
  // Both boxes count as unchecked, so the one ticked above has been reset by reading the security
  // information.
  await expect(start.getByRole('checkbox', { checked: false })).toHaveCount(2);
  await press(start, 'Terms and Conditions');
  await expect(page.getByRole('heading', { name: 'Terms And Conditions' })).toBeVisible();
  await press(page, 'Close');
  await acceptConditions(page);

  // The infant is listed below its adult, without a checkbox.
  const boxes = choice(page).getByRole('checkbox');
  await expect(boxes).toHaveCount(3);
  await expect(button(choice(page), 'Done')).toBeDisabled();
  // The box that contains a small element is that of the adult with the infant. A click on a
  // locator that matches several elements fails, so this also shows that there is just one.
  await boxes.filter({ has: page.locator('small') }).click();
  await expectAccessible();
  const calls: string[] = [];
  // Notes the word after "webcheckin/" in the address of each request, in the order of sending:
  // ".../webcheckin/CheckinPassenger" adds "CheckinPassenger". For other addresses exec gives
  // null, and the empty array adds nothing. Requests made before this line aren't in the list.
  page.on('request', (request) => calls.push(...(/(?<=webcheckin\/)\w+/.exec(request.url()) ?? [])));
  await button(choice(page), 'Done').dblclick();
  await press(page, 'See Boarding Pass');
  await press(page, 'OK, Got It');
  // The list must match exactly, so a second check-in caused by the double click would show up as
  // extra names.
  expect(calls).toEqual(['CheckinPassenger', 'AssignSeatAtCheckinPassenger']);

  const waiting = page.locator('app-boarding-pass').getByText('Check In', { exact: true });
  await expect(waiting).toHaveCount(2);
  await waiting.first().click();
  await acceptConditions(page);
  await expect(button(choice(page), 'Boarding Pass')).toHaveCount(1);
  // The first and the last box belong to the two who still wait, which is why nobody is left
  // waiting at the end.
  await boxes.first().click();
  await boxes.last().click();
  await press(choice(page), 'Done');
  // The two calls of the first check-in are still in the list, so six means four more for the two
  // passengers chosen now. They are polled, since they are sent after the click has returned.
  await expect.poll(() => calls).toHaveLength(6);
  await press(page, 'See Boarding Pass');
  await press(page, 'OK, Got It');
  await expect(page.locator('app-boarding-pass app-tpl-passenger')).toBeVisible();
  await expect(waiting).toHaveCount(0);

  // A reload at the gate keeps the pass open, and "back" still leads to those of the others.
  const passenger = page.locator('app-boarding-pass app-tpl-passenger button');
  await passenger.nth(1).click();
  const holder = page.locator('app-ticket .holder').first();
  await expect(holder).toContainText('Hendra');
  await page.reload();
  await expect(holder).toContainText('Hendra');
  await press(page, 'Back');
  await press(page, 'OK, Got It');
  await passenger.first().click();
  await expect(holder).toContainText('Ayu');
});

test('a member checks in for the way back, after a refusal and an outage', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs(member);
  await page.goto('/members/checkinhome');
  const booking = await airline.booking('return');
  const wayBack = choice(page).locator('section', { hasText: 'return' });
  // Goes from the conditions to a finished choice of the first passenger on the way back. It needs
  // the conditions to be open, and leaves it to the caller to judge the outcome.
  const checkIn = async () => {
    await acceptConditions(page);
    await wayBack.getByRole('checkbox').first().click();
    await press(choice(page), 'Done');
  };

  await findBooking(page, booking);
  await acceptConditions(page);
  // Steps back from the choice to the conditions, because that is where checkIn begins.
  await press(choice(page), 'Back');
  await airline.fail({ path: 'CheckinPassenger', status: 400 });
  await checkIn();
  await expect(page.getByText("We're sorry, you can't checkin on this flight")).toBeVisible();
  await press(page.locator('app-flight-check-in-process'), 'Home');
  await expect(page).toHaveURL('/members/book');

  await page.getByRole('tab', { name: 'Check-In' }).click();
  await findBooking(page, booking);
  // An outage, unlike the refusal above, is something that another attempt can mend, so the page
  // has to offer "Try again". The fault must be in place before checkIn sends its request.
  await airline.fail({ path: 'CheckinPassenger', status: 502, times: 2 });
  await checkIn();
  await press(page.locator('app-flight-check-in-process'), 'Try again');
  await expect(page.getByText('You have been successfully check-in')).toBeVisible();
});

test('a member is refused, and pays what stands in the way', async ({ page, airline, signInAs }) => {
  await signInAs(member);
  // Pairs the name of a booking with a part of the message it must lead to. The held booking has
  // to come last, since the payment after the loop goes on from its page.
  for (const [name, reason] of [
    ['leavesIn20Minutes', 'because of times limit for check-in'],
    ['international', 'regulations about international flight'],
    ['freeOfCharge', 'regulations about FOC'],
    ['held', 'Please complete your payment first'],
  ] as const) {
    await page.goto('/members/checkinhome');
    await findBooking(page, await airline.booking(name));
    await expect(startPage(page).locator('app-empty-state')).toContainText(reason);
    // Without the conditions to tick, there is no way on to the choice of passengers.
    await expect(startPage(page).getByRole('checkbox')).toHaveCount(0);
  }

  await press(page, 'Complete Your Payment');
  await (await acceptTerms(page, 'ATM BNI')).click();
  // Asking for "held" again must give the same booking as in the loop, or the codes could not be
  // equal.
  expect(await arriveAtItinerary(page)).toBe((await airline.booking('held')).code);
});
