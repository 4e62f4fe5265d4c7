/*
 * Chooses extras for a flight and checks what has really been sold. The tests open flows for
 * seats, bags, meals and more from the tiles of a hub, return there, and end with pay, which goes
 * on to payment and reads the booking from the backend's answer. Since that answer and not the
 * screen is compared, a choice that was lost, sold twice or left over from before shows up as a
 * wrong list of codes.
 */
import type { Page } from '@playwright/test';
import type { BookingRecord } from '../contract/reservation.ts';
import type { Sent } from '../contract/sent.ts';
import {
  addBag,
  addExtra,
  answerSeatOffer,
  finish,
  freeSeats,
  goToHub,
  hub,
  leaveForPayment,
  passengerTab,
  seats,
  takeSeat,
  tile,
} from './support/extras.ts';
import { button } from './support/controls.ts';
import { goToExtras } from './support/passengers.ts';
import { total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

const toBali = { from: 'CGK', to: 'DPS' };

/**
 * Turns "225,000" into 225000. The figure may hold only digits and commas, since a currency in
 * front would make it NaN.
 */
const rupiah = (figure: string) => Number(figure.replaceAll(',', ''));

/** Goes on to payment. Resolves to what each flight has: "0 XB10" is the first passenger's bag. */
async function pay(page: Page) {
  // Keeps the promises of the bodies, to be awaited once the payment page is reached. Each call of
  // pay has a list of its own, so a second call in the same test doesn't see the answers of the
  // first.
  const reads: Promise<unknown>[] = [];
  page.on('response', (answer) => {
    if (answer.url().includes('GetBookingFromStateAll')) reads.push(answer.json());
  });
  // Must come after the listener, or the reads on the way to payment would be missed.
  await leaveForPayment(page);
  // Only the last read counts, because earlier ones may show the booking before the sale. If the
  // booking was never read, this line throws.
  const { journeys } = ((await reads.at(-1)) as Sent<BookingRecord>).bookingInfo.booking;
  // Gives one entry for each segment, in the order of the journeys. The codes are sorted, so a
  // test needn't know the order of sale, but duplicates stay. Seats keep the order in which the
  // booking has them. A segment without seats or services gives empty lists.
  return journeys!
    .flatMap(({ segments }) => segments)
    .map(({ paxSSRs, paxSeats }) => ({
      seats: (paxSeats ?? []).map(({ unitDesignator }) => unitDesignator),
      codes: (paxSSRs ?? []).map(({ passengerNumber, ssrCode }) => `${passengerNumber} ${ssrCode}`).sort(),
    }));
}

test(
  'two guests fly to Bali and back with seats, bags, meals and insurance',
  { tag: '@wide' },
  async ({ page, expectAccessible }) => {
    // Triples the time limit, as this test passes through every flow from seats to insurance on
    // two flights.
    test.slow();
    await page.goto('/public/bookcustomer');
    await goToExtras(page, { ...toBali, trip: 'Round Trip', companions: ['Adult'] });
    await answerSeatOffer(page, 'Go to seat');
    // Collects the seats in the order of the passengers. The comparison at the end expects the
    // same order from the booking.
    const there = [await takeSeat(page)];
    await passengerTab(page, 1).click();
    there.push(await takeSeat(page));
    await finish(page, 'app-mmb-seat');
    const back = [await takeSeat(page)];
    await finish(page, 'app-mmb-seat');
    // Three seats have been taken by now, two on the way out and one on the way back, and the tile
    // shows one amount for them.
    await expect(tile(page, 'Seat Selection')).toContainText(/IDR\s*225,000/);

    await addBag(page, /\b10 ?kg/i);
    // After the choice for the first flight the flow has moved on to the second. Closing it there
    // leaves that flight without a bag, so the tile offers "Edit" for the one and "Add" for the
    // other.
    await expect(page.locator('app-mmb-bag')).toContainText(/DPS.*CGK/);
    await finish(page, 'app-mmb-bag', 'Close');
    await expect(tile(page, 'Baggage').getByRole('button')).toHaveText(['Edit', 'Add']);

    await addExtra(page, 'Dine & Shop');
    await page.getByRole('checkbox', { name: /Nasi Rendang/ }).click();
    // Leaves the way back without a meal for now. It gets one below, by way of the tile's own
    // button for that flight.
    await page.getByRole('button', { name: 'Next flight' }).click();
    await finish(page, 'app-mmb-meals', 'Done');
    await tile(page, 'Dine & Shop').getByRole('button', { name: 'Add DPS - CGK' }).click();
    await passengerTab(page, 1).click();
    await page.getByRole('checkbox', { name: /Chicken Pasta/ }).click();
    await finish(page, 'app-mmb-meals', 'Done');

    await addExtra(page, 'Insurance');
    await page.getByRole('checkbox', { name: /Rorizo Vavo/ }).click();
    await finish(page, 'app-mmb-insurance', /done/i);
    await expect(tile(page, 'Insurance').getByRole('button', { name: 'Remove' })).toBeVisible();
    await expectAccessible();

    await hub(page).getByRole('button', { name: 'View Trip Summary' }).click();
    await page.locator('app-trip-summary').getByRole('button', { name: 'Back' }).click();
    await expect(tile(page, 'Seat Selection')).toContainText(/IDR\s*225,000/);

    // RZN goes with a seat: both passengers have it on the way out, only the first on the way
    // back. SPL is the insurance, which covers both passengers on both flights although it was
    // ticked once. The bag and the two meals appear only for the passenger and the flight they
    // were chosen for.
    expect(await pay(page)).toEqual([
      { seats: there, codes: ['0 MLRD', '0 RZN', '0 SPL', '0 XB10', '1 RZN', '1 SPL'] },
      { seats: back, codes: ['0 RZN', '0 SPL', '1 MLPS', '1 SPL'] },
    ]);
  },
);

test('a member sees the tier’s benefits, and keeps a choice over the trip summary', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  await signInAs('sari@skyvale.test');
  await goToHub(page, toBali);
  await expect(tile(page, 'Seat Selection')).toContainText(/Jade Zone Disc \d+%\s*Regular Zone Disc \d+%/);
  await expect(tile(page, 'Baggage')).toContainText(/Extra Baggage \d+Kg/);
  // The note about the discount must stay away until something has been chosen, and then survive
  // the visit to the trip summary.
  const note = hub(page).getByText('Discount price will be shown on the next page');
  await expect(note).toBeHidden();

  await addExtra(page, 'Dine & Shop');
  await page.getByRole('checkbox', { name: /Nasi Rendang/ }).click();
  await finish(page, 'app-mmb-meals');
  await expect(note).toBeVisible();
  await expectAccessible();

  await hub(page).getByRole('button', { name: 'View Trip Summary' }).click();
  await page.locator('app-trip-summary').getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL('/members/book/mmb');
  await expect(note).toBeVisible();
  // toMatchObject leaves the seats out of the comparison, but the codes must still be exactly
  // these.
  expect(await pay(page)).toMatchObject([{ codes: ['0 MLRD'] }]);
});

test('a seat goes to somebody quicker, and the next one is sold', async ({ page, stranger }) => {
  // Both travellers open the seat map before either takes a seat. Otherwise the slower one would
  // already see the seat as taken, and there would be no race to lose.
  for (const traveller of [page, stranger]) {
    await traveller.goto('/public/bookcustomer');
    await goToHub(traveller, toBali);
    await addExtra(traveller, 'Seat Selection');
    await freeSeats(traveller).first().waitFor();
  }
  const wanted = await takeSeat(stranger);
  await stranger.close();

  // The map on this page is older than the stranger's choice and still offers the seat. The
  // refusal must come from the attempt itself, and mark the seat as taken.
  await seats(page).locator(`button[name="${wanted}"]`).click();
  await expect(page.getByText(`Somebody else has just taken seat ${wanted}.`)).toBeVisible();
  await expect(seats(page).locator(`button[name="${wanted}"]`)).toHaveAccessibleName(/taken$/);
  const second = await takeSeat(page);
  await finish(page, 'app-mmb-seat');
  // Only the second seat may be in the booking, with a single RZN, so the failed attempt has left
  // nothing behind.
  expect(await pay(page)).toEqual([{ seats: [second], codes: ['0 RZN'] }]);
});

// Makes one test from each pair: the key completes the title, the value is the fault. A lost
// answer leaves the page not knowing whether the bag was sold, so its next attempt must not sell
// another.
for (const [trouble, fault] of Object.entries({
  fails: { status: 500 },
  'loses its answer': { losesAnswer: true },
}))
  test(`a sale that ${trouble} loses no choice, and sells it once`, async ({ page, airline }) => {
    await page.goto('/public/bookcustomer');
    await goToHub(page, toBali);
    await addBag(page, /\b10 ?kg/i);

    await airline.fail({ path: 'SellByOtherSsr', ...fault });
    const payment = hub(page).getByRole('button', { name: 'Payment' });
    // Waits for the request to be sent, and starts to wait before the click. The "Edit" button
    // checked next was there before the sale too, so without this the check could pass before
    // anything had failed.
    await Promise.all([page.waitForRequest(/SellByOtherSsr/), payment.click()]);
    await expect(tile(page, 'Baggage').getByRole('button', { name: 'Edit CGK to DPS' })).toBeVisible();
    await airline.mend();
    // A bag sold twice would appear here as two equal codes, since pay doesn't drop duplicates.
    expect(await pay(page)).toEqual([{ seats: [], codes: ['0 XB10'] }]);
  });

test('who steps back from payment pays for what is chosen then', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, toBali);
  await addExtra(page, 'Insurance');
  await page.getByRole('checkbox', { name: /Rorizo Vavo/ }).click();
  await finish(page, 'app-mmb-insurance', /done/i);
  await addBag(page, /\b10 ?kg/i);
  // The first payment page is reached with insurance and the small bag. Its total is kept to be
  // compared with the one after the change.
  expect(await pay(page)).toEqual([{ seats: [], codes: ['0 SPL', '0 XB10'] }]);
  const before = rupiah(await total(page).innerText());

  await page.goBack();
  await tile(page, 'Insurance').getByRole('button', { name: 'Remove' }).click();
  // "Forward" must not lead to the old amount.
  await page.goForward();
  // This button is on the hub, so the click can only succeed if the step forward hasn't ended on
  // the payment page.
  await tile(page, 'Baggage').getByRole('button', { name: 'Edit CGK to DPS' }).click();
  await button(page.locator('app-mmb-bag'), /\b25 ?kg/i).click();
  await finish(page, 'app-mmb-bag');
  expect(await pay(page)).toEqual([{ seats: [], codes: ['0 XB25'] }]);
  // The bag of 25 kg replaces the one of 10 kg, and the insurance is gone: 660,000 - 290,000 -
  // 35,000 = 335,000 more than before. Comparing the difference keeps the fare out of the sum.
  expect(rupiah(await total(page).innerText()) - before).toBe(660_000 - 290_000 - 35_000);
});

test('going back in the browser closes a flow and keeps the hub', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, toBali);
  await addBag(page, /\b10 ?kg/i);

  for (const [name, flow] of [
    ['Insurance', 'app-mmb-insurance'],
    ['Dine & Shop', 'app-mmb-meals'],
  ] as const) {
    // Kept in a variable, because the focus has to return to this same button when the flow is
    // closed.
    const opener = tile(page, name).getByRole('button', { name: 'Add' });
    await opener.click();
    await expect(page.locator(flow)).toBeVisible();
    // The flow gets the focus in its first frame, before it is visible.
    await expect(page.locator(':is(h1, ion-modal):focus')).toBeVisible();
    await page.goBack();
    await expect(page.locator(flow)).toHaveCount(0);
    await expect(opener).toBeFocused();
  }
  // The bag was chosen before the two flows were opened and left, and must have outlived both.
  await expect(tile(page, 'Baggage').getByRole('button', { name: 'Edit CGK to DPS' })).toBeVisible();

  // No flow has left a step in the history.
  await page.goBack();
  // A single step back is enough to leave the hub, although two flows have been opened and closed
  // since it was reached.
  await expect(hub(page)).toBeHidden();
});

test('a double tap that ends a flow doesn’t reach “Payment” below it', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, toBali);
  await addExtra(page, 'Insurance');
  await page.getByRole('checkbox', { name: /Rorizo Vavo/ }).click();
  await page.getByRole('button', { name: 'Done' }).dblclick();

  // If the second tap had begun a sale, it would include the insurance.
  await tile(page, 'Insurance').getByRole('button', { name: 'Remove' }).click();
  // The removed insurance must be absent from the booking as well, so both lists are compared as
  // empty.
  expect(await pay(page)).toEqual([{ seats: [], codes: [] }]);
});

test('services on the ground are chosen journey by journey, and sold', async ({ page, expectAccessible }) => {
  // Picks a radio button by its name in whichever flow is open, so the lounge, the passenger
  // service and the test can share it.
  const choose = (name: RegExp) => page.getByRole('radio', { name }).check();
  await page.goto('/public/bookcustomer');
  await goToHub(page, { ...toBali, trip: 'Round Trip' });

  await addExtra(page, 'Prebooked Lounge');
  await choose(/Concordia/);
  await page.getByRole('button', { name: /Terms Conditions.*Concordia/ }).click();
  await expect(page.getByRole('heading', { name: 'T&C Concordia Lounge' })).toBeVisible();
  await expectAccessible();
  await finish(page, 'app-lounge-tnc', 'Close');
  // The double tap must move on by one journey only. If the second tap also hit the button that
  // comes next, the flow would end before the lounge for the way back is chosen.
  await page.getByRole('button', { name: 'Next' }).dblclick();
  await choose(/Dazedar/);
  await expectAccessible();
  await finish(page, 'app-mmb-lounge', 'Done');

  await addExtra(page, 'Passenger Service');
  await choose(/VIP Service Departure/);
  await finish(page, 'app-mmb-pax-service', 'Next flight');
  await choose(/Special Services Arrival/);
  await expectAccessible();
  await finish(page, 'app-mmb-pax-service', 'Done');

  await addExtra(page, 'ZudaDaduvi');
  // Passes over the first journey without a choice, so the test chosen next belongs to the way
  // back.
  await finish(page, 'app-mmb-pcr-swab');
  await choose(/PCR/);
  await finish(page, 'app-mmb-pcr-swab');

  await addExtra(page, 'ValeWrapping');
  await page.getByRole('spinbutton').fill('2');
  await expectAccessible();
  await page.getByRole('button', { name: 'Next flight' }).click();
  await finish(page, 'app-mmb-wrapping', 'Done');

  // The wrapping was ordered with quantity 2, and is sold as two equal codes on the way out. The
  // way back has none, because its page was left unchanged, just as DDS2 is missing from the way
  // out.
  expect((await pay(page)).map(({ codes }) => codes)).toEqual([
    ['0 APHL', '0 PSJD', '0 WRPZ', '0 WRPZ'],
    ['0 APSL', '0 DDS2', '0 PSPA'],
  ]);
});
