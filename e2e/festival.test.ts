/*
 * Claims a festival ticket as one of its winners and books it, up to the payment of the extras.
 * The helpers build on each other: claim leads to the search, takeFlights needs its results, and
 * completePassenger starts from the passenger list that takeFlights leaves open. The first test
 * also tries a claim after the ticket has been booked, the second one while the booking is still
 * unfinished.
 */
import type { Page } from '@playwright/test';
import { festivalClaims, fullNameOf } from '../backend/reservations/festival-claims.ts';
import { button, press } from './support/controls.ts';
import { chooseLikelyDay, savePassenger } from './support/passengers.ts';
import { acceptTerms, arriveAtItinerary, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

/**
 * Taken from the backend's own list of claims, with the full name formed by the backend's own
 * function, so that what is typed agrees with what the claim is compared to.
 */
const winner = festivalClaims[0]!;
const name = fullNameOf(winner);

async function claim(page: Page): Promise<void> {
  await page.goto('/promobnv');
  await page.getByRole('textbox', { name: 'Email' }).fill(winner.email);
  await page.getByRole('textbox', { name: 'Full Name' }).fill(name);
  await press(page, 'Claim');
}

/**
 * The headings hold the buttons that open and close the directions, with the way out first and the
 * way back last.
 */
const directions = (page: Page) => page.getByRole('heading', { level: 2 }).getByRole('button');

/** Takes a flight of the open direction, by way of its details. */
async function takeFlight(page: Page): Promise<void> {
  await button(page.locator('app-journey-card'), /IDR/).first().click();
  await press(page, 'Select');
  // Waits for the details to close, as they would lie over whatever the caller clicks next.
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

/** Chooses both flights, and goes on to the passengers. */
async function takeFlights(page: Page): Promise<void> {
  await takeFlight(page);
  // Taking the first flight opens the second direction. Without this wait the next call could
  // still find the cards of the first direction and choose there again.
  await expect(directions(page).last()).toHaveAttribute('aria-expanded', 'true');
  await takeFlight(page);
  await press(page, 'Next');
  await expect(page.getByRole('heading', { name: 'Passenger List' })).toBeVisible();
}

/** Completes the passenger, and goes on to the extras. */
async function completePassenger(page: Page): Promise<void> {
  await button(page, `${name} Adult`).click();
  // The birthday is the detail that the claim doesn't supply, as the message in the first test
  // shows.
  await chooseLikelyDay(page, 'Birthday');
  await savePassenger(page);
  await press(page, 'Next');
  await answerTestOffer(page, 'no, thanks');
}

/** Answers the offer of a rapid test. If a flight has the youth fare, a message about that comes first. */
async function answerTestOffer(page: Page, answer: 'no, thanks' | 'Learn More'): Promise<void> {
  const [offer, congratulation] = [button(page, answer), page.locator('ion-alert')];
  // Waits for whichever of the two appears first. The isVisible after it answers at once and
  // doesn't wait, so it needs one of them to be there already.
  await expect(offer.or(congratulation)).toBeVisible();
  if (await congratulation.isVisible()) await press(page, 'OK');
  await offer.click();
}

const tile = (page: Page, label: string) => page.locator('app-mmb-retail .square', { hasText: label });

test(
  'a winner claims a festival ticket, and books it with a bag',
  { tag: '@wide' },
  async ({ page, airline, expectAccessible }) => {
    test.slow();
    await claim(page);
    await expect(button(page, /^From CGK Jakarta/)).toBeVisible();
    await expectAccessible();
    await press(page, 'Search');

    await expect(directions(page)).toHaveText([/Jakarta - Surabaya/, /Surabaya - Jakarta/]);
    await expectAccessible();
    // Tries to go on without any flight, which must be answered with a message and not with the
    // passenger list.
    await press(page, 'Next');
    await expect(page.getByText('Please choose flight first')).toBeVisible();
    await takeFlights(page);

    await expectAccessible();
    await press(page, 'Next');
    // The passenger comes from the claim with title and name already filled in, so the message can
    // name both the person and the missing field.
    await expect(page.getByText(`MR ${name} Birthday empty`)).toBeVisible();
    await press(page, 'OK');
    await completePassenger(page);

    await expect(tile(page, 'Souvra')).toBeEnabled();
    await expectAccessible();
    await tile(page, 'Baggage').click();
    // With two flights, the bag needs to know for which one it is. Only the way back gets one
    // here.
    await page.locator('ion-action-sheet').getByText('SUB - CGK').click();
    await button(page.locator('app-mmb-bag'), /\b10 ?kg/i).click();
    await button(page.locator('app-mmb-bag'), 'Done').click();
    const extrasTotal = page.locator('app-mmb-retail app-price b');
    const amount = await extrasTotal.innerText();
    await press(page, 'Payment');
    // The payment asks for exactly the sum of the extras, so the ticket itself adds nothing to it.
    await expect(total(page)).toHaveText(amount);

    await page.goBack();
    // Reading about the tests doesn't buy any.
    await answerTestOffer(page, 'Learn More');
    await press(page.locator('app-rapid-page'), 'close');
    await press(page, "Yes, I'm sure");
    await expect(page.locator('app-rapid-page')).toHaveCount(0);
    // The amount is the same as before the visit to the page about the tests, so no test has been
    // added to the order.
    await expect(extrasTotal).toHaveText(amount);
    await press(page, 'Payment');

    await (await acceptTerms(page, 'ATM BNI')).click();
    const code = await arriveAtItinerary(page);
    // An ATM payment is made outside the page, so the test reports it to the airline itself. The
    // e-ticket is expected only after that.
    await airline.payAtCashier(code);
    expect((await airline.mailTo(winner.email)).subject).toBe(`Your e-ticket: ${code}`);

    // The ticket is booked and paid by now, so the same winner must be turned away.
    await claim(page);
    await expect(page.getByText('You already claimed this promo')).toBeVisible();
  },
);

test('a member who claims once more in the middle books the second time', async ({ page, signInAs }) => {
  test.slow();
  await signInAs('sari@skyvale.test');
  // Both rounds stop at the passenger list, before anything is paid. The second claim must
  // therefore be accepted, and its flights are the ones that are completed below.
  for (const _time of ['first', 'second']) {
    await claim(page);
    await press(page, 'Search');
    await takeFlights(page);
  }
  await completePassenger(page);
  await press(page, 'Payment');
  await (await acceptTerms(page, 'ATM BNI')).click();
  await arriveAtItinerary(page);
  await expect(page.locator('app-order-status')).toContainText('Waiting Payment');
});
