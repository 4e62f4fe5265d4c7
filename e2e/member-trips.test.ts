/*
 * Checks that a signed-in member's lists of trips keep up with the airline while bookings are
 * paid, added or run out of time. The tests change the booking behind the app's back, with
 * `payAtCashier` or `skipTo`, and then expect the cards to follow without a reload. The last one
 * goes from an upcoming flight to the page for managing it.
 */
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import type { BookingRecord } from '../contract/reservation.ts';
import { button, press } from './support/controls.ts';
import { declineRating, itinerary } from './support/itinerary.ts';
import { askForBooking } from './support/lookup.ts';
import { expect, test } from './support/test.ts';

// Runs before each test, so all of them begin with the member signed in.
test.beforeEach(({ signInAs }) => signInAs(readConfig().loginTestUser));

/**
 * `within` names the page that holds the card. Without it, the same trip on another page that is
 * still in the DOM would match as well.
 */
const card = (page: Page, within: string, words: string) =>
  page.locator(`${within} app-trip-card`).filter({ hasText: words });

test('a member opens a booking that waits for payment, and finds it paid on return', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const { code } = await airline.booking('held');
  await page.goto('/members/activity');
  const held = card(page, 'app-activity', 'Jakarta To Yogyakarta');
  // Less than a day and a single digit of hours must be left: '0d 9h' fits, while '1d 2h' and '0d
  // 12h' don't.
  await expect(held).toContainText(/is waiting for your payment\s*0d \dh/);
  await expectAccessible();

  await held.click();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);
  await expect(button(page, 'Pay Now')).toBeVisible();
  // The airline takes the money without the app having a part in it, so the card can only learn of
  // it by asking again.
  await airline.payAtCashier(code);
  await page.goBack();
  await expect(held).toBeVisible();
  await expect(held).not.toContainText('is waiting for your payment');

  // The itinerary of a past trip leads back to the past trips.
  await press(page, 'Past Trips');
  await card(page, 'app-activity-history', '').first().getByRole('button').first().click();
  await declineRating(page);
  await press(itinerary(page), 'Back');
  await expect(page).toHaveURL('/members/activity/history');

  // A trip that is added meanwhile is among them, too.
  await press(page, 'Upcoming Trips');
  await press(page, 'Add Trip');
  // Booked only after both lists have been shown, so neither can have known the trip from before.
  const added = await airline.booking('family');
  await askForBooking(page, added);
  await press(page, 'Past Trips');
  await expect(card(page, 'app-activity-history', added.code)).toBeVisible();
});

test('a member who turns back while the itinerary is still sliding in finds the cards up to date', async ({
  page,
  airline,
}) => {
  await page.goto('/members/activity');
  const held = card(page, 'app-activity', 'Jakarta To Yogyakarta');
  await expect(held).toContainText('is waiting for your payment');
  await airline.payAtCashier((await airline.booking('held')).code);
  // Turns back at the first moment the list begins to leave. `capture` lets the window hear an
  // event that doesn't bubble, and `once` keeps the way back, on which a page leaves too, from
  // going back a second time.
  await page.evaluate(() =>
    addEventListener('ionViewWillLeave', () => history.back(), { capture: true, once: true }),
  );

  await held.click();
  await expect(held).not.toContainText('is waiting for your payment');
  await expect(page).toHaveURL('/members/activity');
});

test('a hold that was also added by its code leaves both lists when the time to pay ends', async ({
  page,
  airline,
  skipTo,
}) => {
  await page.goto('/members/activity');
  const held = card(page, 'app-activity', 'Jakarta To Yogyakarta');
  await press(page, 'Add Trip');
  // Listens before the booking is asked for, since a quick response would otherwise be missed, and
  // is awaited only afterwards.
  const added = page.waitForResponse(/GetStationDetails/);
  await askForBooking(page, await airline.booking('held'));
  await added;
  // The hold comes from the account and from its code, yet must be a single card: the expectation
  // fails if the locator matches two.
  await expect(held).toContainText('is waiting for your payment');
  // The trips of the device's own list are shown, too.
  await expect(card(page, 'app-activity', 'Surabaya To Lombok')).toBeVisible();
  await skipTo('2027-03-02T12:00:00+07:00');
  await expect(held).toHaveCount(0);
});

test('a member goes from an upcoming flight to its extras', async ({ page, airline, expectAccessible }) => {
  const { code } = await airline.booking('return');
  await page.goto('/members/flight');
  // On the first page after the sign-in, no other page has loaded the flown trips yet.
  await expect(card(page, 'app-flight', 'Surabaya To Lombok')).toBeVisible();
  const flights = card(page, 'app-flight', code).getByRole('button');
  // A return booking has a flight there and one back, each with its own button.
  await expect(flights).toHaveCount(2);
  await expectAccessible();

  await flights.last().dblclick();
  // Compares the whole list in its order. If the double click opened two sheets, there would be
  // twelve entries instead of six.
  await expect(page.locator('ion-action-sheet button')).toHaveText([
    'Check-In',
    'Boarding Pass',
    'Itinerary',
    'Manage Booking',
    'Tracking Flight',
    'Close',
  ]);
  const read = page.waitForResponse(/GetBookingFromStateAll/);
  await press(page, 'Manage Booking');
  await expect(page.locator('h1').filter({ hasText: 'Manage' })).toBeVisible();
  await expect(page).toHaveURL(`/members/book/mmb?pnr=${code}`);
  const sold = (await (await read).json()) as BookingRecord;
  // Looks at the response itself, to be sure that the page has loaded the booking of the chosen
  // flight and not just opened at its address.
  expect(sold.bookingInfo.booking.recordLocator).toBe(code);
});
