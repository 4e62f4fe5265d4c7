/*
 * Changes to a paid return booking are played through in the browser and compared with the booking
 * that the airline holds before and after. Each test starts from a new booking, whose code is
 * shared through a variable of the file. The two tests that pay step back while the change is
 * still being sent, then go on to payment, and expect a balance of zero with the total raised by
 * exactly what was paid.
 */
import type { Page } from '@playwright/test';
import type { Booking } from '../contract/reservation.ts';
import type { Airline } from './support/airline.ts';
import { button, press } from './support/controls.ts';
import { itinerary, openItinerary } from './support/itinerary.ts';
import { acceptTerms, arriveAtItinerary, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

/**
 * The commas have to go first: Number('190,000') is NaN, while '190000' gives 190000.
 */
const rupiah = (figure: string) => Number(figure.replaceAll(',', ''));
/**
 * Gives one flight per journey, in the order of the journeys, so index 0 is the way out and index
 * 1 the way back. A journey without segments would yield undefined despite the assertion.
 */
const firstFlights = ({ journeys }: Booking) => journeys.map(({ segments }) => segments[0]!);

let code: string;

test.beforeEach(async ({ airline }) => {
  // The parentheses make this an assignment to the outer variable; without them the brace would
  // open a block.
  ({ code } = await airline.booking('return'));
});

/** Pays by transfer, and resolves to the amount on the payment page. */
async function pay(page: Page, airline: Airline): Promise<number> {
  // The amount is read before the terms are accepted, because the browser then leaves the payment
  // page.
  const amount = rupiah(await total(page).innerText());
  await (await acceptTerms(page, 'ATM BNI')).click();
  expect(await arriveAtItinerary(page)).toBe(code);
  await expect(page.getByRole('heading', { name: 'Complete Your Payment' })).toBeInViewport();
  await airline.payAtCashier(code);
  return amount;
}

/** Goes back during a call, which must have no effect: the traveller wouldn't see that more is due. */
async function goBackDuring(call: string, page: Page, airline: Airline, tap: () => Promise<void>) {
  // The delay keeps the call unanswered for a second, which leaves time to step back while it is
  // under way.
  await airline.fail({ path: call, delay: 1000 });
  // Waiting starts together with the tap, as a request sent before the wait began would be missed.
  await Promise.all([page.waitForRequest(new RegExp(call)), tap()]);
  await page.goBack();
}

test('a guest moves both journeys to other days, and pays the difference', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const before = await airline.find(code);
  await openItinerary(page, code);
  await button(page, /^Reschedule/).click();
  const choice = page.locator('app-reschedule');
  const tickBoth = async () => {
    // The order of the airports tells the two journeys apart, and the s flag lets the dot run
    // across line breaks in the name.
    for (const way of [/CGK.*DPS/s, /DPS.*CGK/s]) await choice.getByRole('checkbox', { name: way }).click();
  };
  await tickBoth();
  await press(choice, 'Search');

  // Goes back from the flights to choose other days.
  await expect(page.locator('app-schedule')).toBeVisible();
  await page.goBack();
  await expect(choice).toContainText('Please select flight');
  // A click toggles a checkbox, so this second round relies on the ticks being gone after the step
  // back.
  await tickBoth();
  await button(choice, /^Departure/).click();
  // The first day clicked becomes the departure and the second the return, which the next button
  // shows as 9 March.
  for (const day of ['2027-03-05', '2027-03-09']) await page.locator(`[data-day="${day}"]`).click();
  await press(page, 'Done');
  await expect(button(choice, /^Return/)).toContainText('Tue, 09 Mar 2027');
  await expectAccessible();
  await press(choice, 'Search');

  // A locator is looked up anew at each use, so the same constant picks a departure flight first
  // and a return flight later. The heading expected in between keeps the second click off the
  // first list.
  const freeFlight = button(page.locator('app-journey-card'), /IDR/).first();
  await freeFlight.click();
  await expect(page.getByRole('heading', { name: 'Select Return Flight' })).toBeVisible();
  await freeFlight.click();
  // The old days, 13 and 17 March, must come before the new ones, 5 and 9 March.
  await expect(page.locator('app-reschedule-info-modal')).toContainText(/13 Mar.*17 Mar.*5 Mar.*9 Mar/s);
  await expectAccessible();
  await goBackDuring('/booking/Reschedule', page, airline, () => button(page, 'Setuju').dblclick());
  await press(page, 'Next');

  // Until it is paid, no step in the browser's history opens another change.
  await expect(total(page)).toBeVisible();
  await page.reload();
  await expect(itinerary(page)).toContainText('Complete Your Payment');
  // The step forward passes through the reschedule address before the page is sent back to the
  // itinerary. The wait has to run alongside it to catch that short stay.
  await Promise.all([page.waitForURL(/reschedule/), page.goForward()]);
  await expect(page).toHaveURL(/public-itinerary/);
  await press(itinerary(page), 'Pay Now');
  const paid = await pay(page, airline);

  const after = await airline.find(code);
  expect(firstFlights(after).map(({ std }) => std.slice(0, 10))).toEqual(['2027-03-05', '2027-03-09']);
  expect(firstFlights(after)[0]).not.toHaveProperty('paxSeats');
  expect(firstFlights(after)[0]!.paxSSRs.map(({ ssrCode }) => ssrCode)).toContain('XB10');
  // With toEqual, a further defined field in the sum would fail as well, not only a wrong amount.
  expect(after.bookingSum).toEqual({ balanceDue: 0, totalCost: before.bookingSum.totalCost + paid });
});

test('a member upgrades the way back to Crestline, and pays the difference', async ({
  page,
  airline,
  signInAs,
  expectAccessible,
}) => {
  const before = await airline.find(code);
  await signInAs('sari@skyvale.test');
  await openItinerary(page, code);
  await page.getByText('Upgrade Now').click();
  await press(page, 'Upgrade To Crestline');

  const upgrade = page.locator('app-crestline-upgrade-schedule');
  // Payment stays locked until a journey is ticked.
  await expect(button(upgrade, 'Payment')).toBeDisabled();
  await upgrade.getByRole('checkbox', { name: /Return/ }).click();
  await expect(button(upgrade, 'Payment')).toBeEnabled();
  const shown = rupiah(await upgrade.locator('app-price b').innerText());
  await expectAccessible();
  await press(upgrade, 'Payment');
  await goBackDuring('/booking/UpdateJourney', page, airline, () => press(page, 'Yes'));
  const paid = await pay(page, airline);

  const after = await airline.find(code);
  // Only the second journey changes its class; the way out keeps NR.
  expect(firstFlights(after).map(({ fares }) => fares[0]!.productClass)).toEqual(['NR', 'CE']);
  expect(after.bookingSum).toEqual({ balanceDue: 0, totalCost: before.bookingSum.totalCost + paid });
  // The page names the whole premium price, of which the old fare is paid already.
  const oldFare = firstFlights(before)[1]!.fares[0]!.paxFares[0]!.serviceCharges.reduce(
    (sum, { chargeType, amount }) => sum + ([1, 7].includes(chargeType) ? -amount : amount),
    0,
  );
  // The old fare is that of the first passenger alone, with charges of type 1 and 7 taken off: 500
  // of type 0 and 50 of type 1 would make 450. With 900 shown, 450 would then be left to pay.
  expect(paid).toBe(shown - oldFare);
});

test('a flight is ticked by its words, and unticked by them', async ({ page }) => {
  await openItinerary(page, code);
  await button(page, 'Reschedule').click();
  const flight = page.locator('app-flight-choice').first();
  const words = flight.getByText('DPS', { exact: true });
  // The box starts unticked, so three clicks on the same words must tick, untick and tick it.
  for (const isTicked of [true, false, true]) {
    await words.click();
    await expect(flight.getByRole('checkbox')).toBeChecked({ checked: isTicked });
  }
});
