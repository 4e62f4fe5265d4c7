/*
 * Pays for trips in the ways that the payment hub offers: by card, wallet, bank transfer, store or
 * voucher. A test goes to the hub, notes the total, accepts the terms of one way to pay and
 * follows the booking to its itinerary. The noted total is then looked for at the gateway, in the
 * order or in the airline's mail. Several tests add a disturbance, such as a double tap, a step
 * back, a reload, a blocked window or a voucher that is gone, and expect one booking at the right
 * amount.
 */
import type { Page } from '@playwright/test';
import { demoVouchers } from '../backend/demo/funds.ts';
import type { Airline } from './support/airline.ts';
import { goToPayment, hub, leaveForPayment, tile } from './support/extras.ts';
import { acceptTerms, arriveAtItinerary, enterVoucher, method, payment, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

const trip = { from: 'CGK', to: 'DPS' };
/** The contact that a development build fills in. */
const guestMail = 'tester@skyvale.test';

const order = (page: Page) => page.locator('app-order-status');
/**
 * Turns a figure such as "1,250,000" into 1250000. Each comma has to go, as Number would give NaN
 * for the rest.
 */
const rupiah = (figure: string) => Number(figure.replaceAll(',', ''));
/**
 * The way back: 1250000 becomes "1,250,000", as the page writes it.
 */
const written = (amount: number) => amount.toLocaleString('en-US');

/** Goes to the payment hub as a guest, and resolves to its total. */
async function asGuest(page: Page): Promise<string> {
  await page.goto('/public/bookcustomer');
  await goToPayment(page, trip);
  return total(page).innerText();
}

/** Pays on the gateway's page, whose button must name the very amount that the app has. */
async function payAtGateway(gateway: Page, amount: string): Promise<void> {
  // Between "Pay" and the figure only non-digits may stand, so a button for 1,180,000 doesn't pass
  // for 180,000.
  await gateway.getByRole('button', { name: new RegExp(`^Pay \\D+${amount}$`) }).click();
  await expect(gateway.getByRole('heading', { name: 'Payment received' })).toBeVisible();
}

/** Goes back in the moment in which each of these appears, quicker than anybody would on purpose. */
const goBackAt = (page: Page, ...selectors: string[]) =>
  page.evaluate((awaited) => {
    // The observer stays in the page after this call has returned, so it has to be set up before
    // the tap that starts the payment. It ends with the document.
    new MutationObserver(() => {
      // Only the first selector left in the list counts, so the pages must appear in the given
      // order. An empty list ends the matter.
      if (!awaited[0] || !document.querySelector(awaited[0])) return;
      // Taken off before the step back, so that further changes on the same page don't cause a
      // second one.
      awaited.shift();
      history.back();
    }).observe(document.body, { childList: true, subtree: true });
  }, selectors);

async function expectTicket(airline: Airline, to: string, code: string, amount: string): Promise<void> {
  const { subject, text } = await airline.mailTo(to);
  expect(subject).toBe(`Your e-ticket: ${code}`);
  expect(text).toContain(`${amount} is paid`);
}

test('a guest pays by card at the gateway', { tag: '@wide' }, async ({ page, airline, expectAccessible }) => {
  const amount = await asGuest(page);
  await expect(method(page, 'ATM BNI')).toBeVisible();
  await expectAccessible();

  // Opening another way to pay first changes nothing.
  await method(page, 'OVO').click();
  await method(page, 'Back').click();
  // Closing a way to pay must return the focus to the button that opened it.
  await expect(method(page, 'OVO')).toBeFocused();

  const payNow = await acceptTerms(page, 'Credit Card');
  await expect(total(page)).toHaveText(amount);
  await expectAccessible();
  // The wait starts before the tap, as the window may open at once. The double tap must still open
  // only one, which the count of pages below confirms.
  const opened = page.waitForEvent('popup');
  await payNow.dblclick();
  const gateway = await opened;

  const status = page.locator('app-payment-status');
  await expect(status).toContainText(amount);
  const code = await status.locator('.code').innerText();
  await payAtGateway(gateway, amount);
  // The ticket is mailed as soon as the gateway has the money, before the traveller asks the app
  // to check.
  await expectTicket(airline, guestMail, code, amount);
  // The app's own page and one gateway.
  expect(page.context().pages()).toHaveLength(2);

  await status.getByRole('button', { name: 'Check Your payment' }).click();
  expect(await arriveAtItinerary(page)).toBe(code);
});

test('a member holds a booking for a transfer, pays the cashier, and books again', async ({
  page,
  airline,
  signInAs,
  expectAccessible,
}) => {
  const member = 'sari@skyvale.test';
  await signInAs(member);
  await goToPayment(page, trip);
  const amount = await total(page).innerText();
  const payNow = await acceptTerms(page, 'ATM BNI');
  // A traveller who didn't see the order would book again.
  await goBackAt(page, 'app-payment-complete', 'app-public-itinerary', 'app-order-status');
  await payNow.click();
  await expect(order(page)).toBeVisible();
  const code = await arriveAtItinerary(page);

  const held = await airline.mailTo(member);
  expect(held.subject).toBe(`Your booking is held: ${code}`);
  expect(held.text).toContain(amount);
  // The "s" flag lets the dots run across line breaks, so the pattern checks the order of the
  // parts and not only their presence.
  await expect(order(page)).toContainText(
    new RegExp(`${amount}.*Waiting Payment \\d\\d .*HOLD.*${code}`, 's'),
  );
  await expectAccessible();
  await airline.payAtCashier(code);
  await expectTicket(airline, member, code, amount);
  // The cashier is paid outside the app, and the page shows the new state after loading again.
  await page.reload();
  await expect(order(page)).toContainText('CONFIRMED');
  await expect(order(page)).not.toContainText(amount);

  // The way back must not offer the paid booking again, and the next one gets a hub of its own.
  await page.goBack();
  await expect(page).toHaveURL('/members/book');
  // Counts the pages in the document, where a hidden payment page would still be found.
  await expect(payment(page)).toHaveCount(0);
  await goToPayment(page, { from: 'CGK', to: 'SUB' });
  await (await acceptTerms(page, 'BCA Virtual Account')).click();
  expect(await arriveAtItinerary(page)).not.toBe(code);
  await page.reload();
  // The account number must survive the reload, so it can't come from the memory of the page
  // alone.
  await expect(order(page)).toContainText(/Virtual Account\s*\d{11,}/);
});

test('a guest who will pay at a store is given its code and the deadline', async ({ page, context }) => {
  const amount = await asGuest(page);
  await (await acceptTerms(page, 'Indomart')).click();
  await arriveAtItinerary(page);
  await expect(order(page)).toContainText(/Waiting Payment.*Payment Code\s*\d{10}/s);

  // Reading the clipboard in a script needs a permission, which a test has to grant by itself.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await order(page).getByRole('button', { name: amount }).click();
  await expect(page.getByText('data copied')).toBeVisible();
  // The button shows the amount with commas, but the copy has digits only: "1,250,000" is copied
  // as "1250000".
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(`${rupiah(amount)}`);
});

// Declares the same test twice, as the two kinds of traveller start from different search pages
// and come back to them.
for (const [who, search] of [
  ['guest', '/public/bookcustomer'],
  ['member', '/members/book'],
] as const) {
  test(`a ${who} who goes back and forward books once`, async ({ page, airline, signInAs }) => {
    await (who === 'member' ? signInAs('sari@skyvale.test') : page.goto(search));
    await goToPayment(page, trip);
    const amount = await total(page).innerText();

    // Until the booking is held, "back" leads through the steps before.
    await method(page, 'OVO').click();
    await page.goBack();
    // The first step back only closes the wallet's terms and stays on the payment page.
    await expect(method(page, 'OVO')).toBeFocused();
    // A step back that follows within milliseconds is ignored, like a second tap.
    await transitionsEnd(page);
    await page.goBack();
    await expect(tile(page, 'Seat Selection')).toBeVisible();
    await page.goBack();
    await expect(page.locator('app-contact')).toBeVisible();
    // Back at the passengers, the hub must be gone from the document, so that going forward builds
    // it anew with the same total.
    await expect(hub(page)).toHaveCount(0);
    await page.goForward();
    await leaveForPayment(page);
    await expect(total(page)).toHaveText(amount);

    // During a payment, "back" has no effect. After it, "back" leads to the booking.
    await airline.fail({ path: 'EWalletPayment', delay: 2000 });
    await (await acceptTerms(page, 'Credit Card')).click();
    await page.goBack();
    const code = await page.locator('app-payment-status .code').innerText();
    // Two ways out of the payment's status, one for each kind of traveller. Both must end at the
    // itinerary of the same booking.
    await (who === 'member' ? page.reload() : page.goBack());
    expect(await arriveAtItinerary(page)).toBe(code);
    // "Back" only leaves the itinerary once the traveller can have seen it.
    await expect(async () => {
      await page.goBack();
      // The short limit lets a try fail within a second, after which the block goes back again.
      // The default limit would use up the time for retries.
      await expect(page).toHaveURL(search, { timeout: 1000 });
    }).toPass();
    await expect(payment(page).or(hub(page))).toHaveCount(0);
    await transitionsEnd(page);
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
}

test('a voucher pays for the whole trip', async ({ page, airline, expectAccessible }) => {
  const amount = await asGuest(page);
  // The voucher covers the full total, so the ways to pay give way to a single button that
  // finishes the booking.
  await enterVoucher(page, demoVouchers.whole.reference);
  await expect(method(page, 'Finish Your Payment')).toBeVisible();
  await expect(method(page, 'Credit Card')).toHaveCount(0);
  await expect(page.locator('app-voucher-payment')).toHaveCount(0);
  await expectAccessible();

  await method(page, 'Finish Your Payment').dblclick();
  // The itinerary's code is awaited first, then the mail. The mail names the full price, although
  // the voucher has paid it.
  await expectTicket(airline, guestMail, await arriveAtItinerary(page), amount);
});

test('a voucher with a mailed code pays a part, and a wallet the rest', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const { reference, refundOf, value } = demoVouchers.personal;
  // For a total of 1,250,000 and a voucher of 500,000, the rest is "750,000". It is worked out
  // before the voucher is entered, while the full total is still shown.
  const rest = written(rupiah(await asGuest(page)) - value);
  await enterVoucher(page, reference);
  // The code goes to the address that belongs to the voucher and not to the guest's contact. The
  // first element of the match is the six digits.
  const [code] = /\d{6}/.exec((await airline.mailTo(refundOf.email)).text)!;
  // Holds while between 4:00 and 4:59 minutes are left, so the seconds that have passed don't
  // matter.
  await expect(page.getByRole('timer')).toContainText(/00:04:\d\d/);
  await expectAccessible();
  await page.getByRole('textbox', { name: 'Kode OTP' }).fill(code);
  await page.keyboard.press('Enter');
  await expect(total(page)).toHaveText(rest);

  const opened = page.waitForEvent('popup');
  await (await acceptTerms(page, 'LinkAja')).click();
  // The gateway must ask for the rest and not for the full price.
  await payAtGateway(await opened, rest);
});

test('a trip whose flights are back on sale says so, and leads to a new search', async ({ page, skipTo }) => {
  await asGuest(page);
  const payNow = await acceptTerms(page, 'Credit Card');
  // The clock moves on with the terms already accepted. The button must still be there to tap, and
  // the tap has to end at the search without a payment page or hub behind it.
  await skipTo('2027-03-01T13:00:00+07:00');
  await payNow.click();
  await expect(page.getByText('Please search again.')).toBeVisible();
  await expect(page).toHaveURL('/public/bookcustomer');
  await expect(payment(page)).toHaveCount(0);
  await expect(hub(page)).toHaveCount(0);
});

test('a refused voucher charges nothing, and the trip is paid without it', async ({
  page,
  stranger,
  airline,
}) => {
  // Looked for three times below: shown for the expired voucher, gone after the good one, and
  // shown again when the payment is refused.
  const refusal = page.getByText('The voucher is not available');
  const { reference, value } = demoVouchers.part;
  const amount = await asGuest(page);
  await enterVoucher(page, demoVouchers.expired.reference);
  await expect(refusal).toBeVisible();
  await enterVoucher(page, reference);
  // Entering the voucher only lowers the total. It isn't used up yet, which is why the stranger
  // can still enter it.
  await expect(total(page)).toHaveText(written(rupiah(amount) - value));

  // Somebody else is quicker with the same voucher.
  await asGuest(stranger);
  await enterVoucher(stranger, reference);
  await (await acceptTerms(stranger, 'Credit Card')).click();
  // Waits until the stranger's payment has got this far, as closing the page earlier could cut it
  // short.
  await expect(stranger.locator('app-payment-status')).toBeVisible();
  await stranger.close();

  // Without this, the message from the expired voucher could be taken for the new refusal.
  await expect(refusal).toHaveCount(0);
  await (await acceptTerms(page, 'Credit Card')).click();
  await expect(refusal).toBeVisible();
  await expect(method(page, 'Pay Now')).toBeEnabled();
  // No gateway window may be left over from the refused payment.
  expect(page.context().pages()).toHaveLength(1);

  await method(page, 'Back').click();
  await method(page, 'Cancel Voucher').click();
  await page.getByRole('button', { name: 'Yes' }).click();
  // Taking the voucher off must bring back the full total, which the transfer and the ticket then
  // name.
  await expect(total(page)).toHaveText(amount);
  await (await acceptTerms(page, 'ATM BNI')).click();
  const code = await arriveAtItinerary(page);
  await airline.payAtCashier(code);
  await expectTicket(airline, guestMail, code, amount);
});

test('where the browser blocks the gateway’s window, the status offers it', async ({
  page,
  expectAccessible,
}) => {
  const amount = await asGuest(page);
  // Simulates a pop-up blocker, which only allows a window directly after a tap.
  await page.evaluate(() => {
    const open = window.open.bind(window);
    // A blocked call returns null instead of a window, which is what the app has to notice.
    window.open = () => null;
    const allow = ({ target }: Event) => {
      if ((target as Element).closest('app-payment-status')) window.open = open;
    };
    // In the capture phase, this listener on the window runs before the button's own. The real
    // function is back in place by the time the app calls it.
    addEventListener('click', allow, { capture: true });
  });
  await (await acceptTerms(page, 'Credit Card')).click();
  await expect(page.getByText("The payment page hasn't opened")).toBeVisible();
  await expectAccessible();

  const opened = page.waitForEvent('popup');
  await method(page, 'Open the payment page').click();
  await payAtGateway(await opened, amount);
});

test('the line of the total opens the prices behind it, and a reload leads home', async ({ page }) => {
  const amount = await asGuest(page);
  // A double tap must open one sheet of prices and not two, hence the count.
  await payment(page).locator('app-header .cost').dblclick();
  const prices = page.locator('app-price-detail-header');
  await expect(prices).toHaveCount(1);
  await expect(prices).toContainText(
    new RegExp(`Jakarta - Denpasar.*basic fare.*Grand Total.*${amount}`, 's'),
  );
  await prices.getByRole('button', { name: 'Close' }).click();
  await expect(prices).toHaveCount(0);
  await expect(method(page, 'Credit Card')).toBeVisible();

  // A full page load drops the trip that was kept in memory, so there is nothing to pay and the
  // search appears.
  await page.goto('/public/paymentcustomer');
  await expect(page).toHaveURL('/public/bookcustomer');
  // This address leads to another one, and the query must survive the change.
  await page.goto('/itinerary-retail/payment?promo=Indomart');
  await expect(page).toHaveURL('/public/payment?promo=Indomart');
});
