/*
 * Follows bookings on their itinerary page: paying for them, losing a hold, going back and forth,
 * and opening them by a link. Tests take a prepared booking from the airline fixture, or make one
 * through the search, and reach the page by its code. Payment runs through a popup that stands for
 * the gateway, while the itinerary's order status tells how it ended. Where time matters, skipTo
 * moves the clock on after the page has been opened.
 */
import type { Page } from '@playwright/test';
import { button, press } from './support/controls.ts';
import { answerSeatOffer, goToPayment, hub } from './support/extras.ts';
import { declineRating, itinerary, openItinerary } from './support/itinerary.ts';
import { askForBooking } from './support/lookup.ts';
import { acceptTerms, arriveAtItinerary, payment, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

const order = (page: Page) => page.locator('app-order-status');

/** Pays by card from the payment hub to the itinerary. The gateway must ask for the same amount. */
async function payByCard(page: Page, amount: string): Promise<void> {
  await expect(total(page)).toHaveText(amount);
  // Starts waiting before the click, since a popup that opens during the click would be missed
  // afterwards.
  const opened = page.waitForEvent('popup');
  await (await acceptTerms(page, 'Credit Card')).click();
  const gateway = await opened;
  // \D+ takes no digits, so the amount can't be the tail of a larger one: for 500,000, a button
  // "Pay IDR 1,500,000" doesn't match.
  await button(gateway, new RegExp(`^Pay \\D+${amount}$`)).click();
  await expect(gateway.getByRole('heading', { name: 'Payment received' })).toBeVisible();
  await gateway.close();
  // The gateway's window is closed by now, so the app learns of the payment by this button.
  await button(page, 'Check Your payment').click();
  await arriveAtItinerary(page);
  await expect(order(page)).toContainText('CONFIRMED');
  await expect(button(order(page), 'Pay Now')).toHaveCount(0);
}

test('a guest books, leaves it unpaid, finds it on another device and pays', async ({ page, stranger }) => {
  // Triples the time limit, as the test goes through a whole booking and then a payment.
  test.slow();
  await stranger.goto('/public/bookcustomer');
  await goToPayment(stranger, { from: 'CGK', to: 'DPS' });
  // Kept for the other device, where both the payment page and the gateway must show the same
  // amount.
  const amount = await total(stranger).innerText();
  await (await acceptTerms(stranger, 'ATM BNI')).click();
  const code = await arriveAtItinerary(stranger);
  const name = await stranger.locator('app-passenger-trips b').first().innerText();
  await stranger.close();

  await page.goto('/public/mybookingcustomertab');
  await press(page, 'Add Trip');
  // The look-up wants the last name, which is the part after the last space: "Budi Santoso" gives
  // "Santoso". A name of one word is used as it is.
  await askForBooking(page, { code, lastName: name.split(' ').at(-1)! });
  await button(page, new RegExp(code)).click();
  await arriveAtItinerary(page);

  // A double click must open the payment page once. If it opened twice, the single step back below
  // would end at a payment page instead of the itinerary.
  await button(order(page), 'Pay Now').dblclick();
  await expect(total(page)).toHaveText(amount);
  await page.goBack();
  expect(await arriveAtItinerary(page)).toBe(code);
  await button(order(page), 'Pay Now').click();
  await payByCard(page, amount);
});

test('a hold that lapses under the traveller’s eyes takes no money, and leads to its booking', async ({
  page,
  airline,
  skipTo,
}) => {
  await openItinerary(page, (await airline.booking('held')).code);
  await button(order(page), 'Pay Now').click();
  // The terms are accepted while the hold is still valid, so the button is ready when the time
  // runs out. The refusal must then come from the press itself, not from the page's opening.
  const payNow = await acceptTerms(page, 'Credit Card');
  await skipTo('2027-03-02T12:00:00+07:00');
  await payNow.click();
  await expect(page.locator('ion-toast[color=danger]')).toContainText(
    'Your booking code is not valid or has been expired',
  );
  await expect(order(page)).toContainText('HOLD CANCELED');
  // A gateway would have opened as a second page. This is checked after the refusal and the new
  // status have appeared, when the press has had its effect.
  expect(page.context().pages()).toHaveLength(1);
  await expect(payment(page)).toHaveCount(0);
  await expect(button(order(page), 'Pay Now')).toHaveCount(0);
});

test('the browser’s "back" stops at the itinerary, and only once', async ({ page, airline }) => {
  // Gives the history an entry before the itinerary, at which the last step back must arrive.
  await page.goto('/public/mybookingcustomertab');
  await openItinerary(page, (await airline.booking('family')).code);
  const priceRow = button(itinerary(page), /One Way/).last();
  const prices = page.locator('app-flight-itinerary-payment-detail');

  await button(itinerary(page), 'Check-in').click();
  await expect(page.locator('app-check-in')).toBeVisible();
  await page.goBack();
  await arriveAtItinerary(page);

  // The browser's way back and the page's own button must leave the same history. If the button
  // added an entry instead of removing one, the step back after the loop wouldn't reach the
  // bookings tab.
  for (const goBack of [() => page.goBack(), () => button(prices, 'Back').click()]) {
    await priceRow.click();
    await expect(prices).toBeVisible();
    await goBack();
    await expect(prices).toHaveCount(0);
    await expect(priceRow).toBeVisible();
  }
  await page.goBack();
  await expect(page).toHaveURL('/public/mybookingcustomertab');
});

test.describe(() => {
  // Inside this group, the option holds for the one test below and not for the rest.
  test.use({ firstStart: true });

  test(
    'the link opens on a fresh device, and again days later',
    { tag: '@wide' },
    async ({ page, airline, skipTo, expectAccessible }) => {
      const { code } = await airline.booking('return');
      // Holds back the guest's sign-in until the page shows the booking, for which it must not wait.
      await page.route(
        '**/oauth/**',
        async (signIn) => {
          // If the page did wait for the sign-in, the two would wait for each other until this
          // check runs out of time. With times: 1, later sign-ins pass unhindered.
          await expect(order(page)).toContainText(code);
          await signIn.continue();
        },
        { times: 1 },
      );
      await openItinerary(page, code);

      await itinerary(page).locator('app-passenger-trips button').first().click();
      await itinerary(page).locator('app-trip-detail button').first().click();
      await expectAccessible();

      // After a return from the details, the page is as it was.
      const wayBack = button(itinerary(page), /^Details/).last();
      await wayBack.click();
      await button(page.locator('app-flight-itinerary-flight-detail'), 'Back').click();
      await expect(wayBack).toBeVisible();

      await skipTo('2027-03-04T09:00:00+07:00');
      // The open page was loaded days earlier by the new clock. The reload makes the app start at
      // the later time.
      await page.reload();
      await declineRating(page);
      await button(itinerary(page), 'You can add').click();
      await answerSeatOffer(page);
      await button(hub(page), 'Back').click();
      expect(await arriveAtItinerary(page)).toBe(code);
    },
  );
});

test('a link asks for its booking once, while the app is still on its way', async ({ page, airline }) => {
  const asked: string[] = [];
  // Listens before the link is opened, so that the first requests are counted too.
  page.on('request', (request) => {
    const path = new URL(request.url()).pathname;
    if (path.startsWith('/api/')) asked.push(path.replace('/api/', ''));
  });
  const { code } = await airline.booking('direct');
  await openItinerary(page, code);
  const first = [
    'booking/GetBookingByRecordLocatorForB2c',
    'booking/GetStationDetailsForB2C',
    'common/IsCorporateTicket',
    'loyalty/GetMileagePaymentInfo',
  ];
  // The order counts here. Further requests may follow, but none of these four a second time: a
  // fifth entry "common/IsCorporateTicket" would be left over by the filter and fail the next
  // check.
  expect(asked.slice(0, 4)).toEqual(first);
  expect(asked.slice(4).filter((path) => first.includes(path))).toEqual([]);
});

test('a link that a member follows after their session has ended leaves them signed in', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  const { code } = await airline.booking('direct');
  await airline.fail({ path: 'GetBookingByRecordLocatorForB2c', status: 401 });
  const first = page.waitForRequest('**/GetBookingByRecordLocatorForB2c');
  await openItinerary(page, code);
  // Shows that the refused request was sent with a member's token. Without this, the 401 would say
  // nothing about a session that has ended.
  expect((await first).headers()['authorization']).toMatch(/^Bearer ./);
  // The first answer was a 401, so the booking can only be here because the app asked again.
  await expect(order(page)).toContainText(code);
  await page.goto('/members/book');
  await expect(page).toHaveURL('/members/book');
});
