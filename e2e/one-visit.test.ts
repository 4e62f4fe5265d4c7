/*
 * Drives one signed-in member through three purchases without a fresh start in between: a flight,
 * then a sports membership, then a hotel room. The app is left running, so whatever one purchase
 * leaves behind is there when the next begins. Each purchase ends in the same payment step, which
 * compares the code on the page with the airline's mail and hands it back. Those three codes are
 * compared at the end.
 */
import type { Page } from '@playwright/test';
import { button, press } from './support/controls.ts';
import { goToPayment } from './support/extras.ts';
import { follow } from './support/itinerary.ts';
import { arriveAtItinerary, payByCard, payHotelByCard, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

/**
 * Ionic keeps earlier pages in the document and marks them as hidden. Without this filter, a
 * locator could match a page that was left behind.
 */
const shown = (page: Page, screen: string) => page.locator(`.ion-page:not(.ion-page-hidden):is(${screen})`);

test('a flight, a membership and a hotel in one visit: each payment is for its own booking', async ({
  page,
  airline,
  signInAs,
}) => {
  // Three journeys in one.
  test.slow();
  const member = 'sari@skyvale.test';
  /** Pays the amount in the hub, which the airline's mail must confirm. */
  const payNext = async (pay = payByCard) => {
    // Read before paying, because the payment leads away from the page that shows the total.
    const amount = await total(page).innerText();
    const code = await pay(page);
    const { subject, text } = await airline.mailTo(member);
    expect(subject).toContain(code);
    expect(text).toContain(`${amount} is paid`);
    return code;
  };

  await signInAs(member);
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  const flight = await payNext();
  expect(await arriveAtItinerary(page)).toBe(flight);

  await follow(page, '/valesport');
  await button(page.locator('app-valesport'), /Join Now/).click();
  await press(page.locator('app-valesport-detail'), 'Join Now');
  const registration = page.locator('app-valesport-register');
  await button(registration, 'Your Hobby').click();
  const sports = page.locator('app-valesport-program-select');
  await sports.getByRole('radio', { name: /Badminton/ }).click();
  await press(sports, 'Join Now');
  await press(registration, 'Join Now');
  await expect(total(page)).toHaveText('180,000');
  const membership = await payNext();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${membership}`);
  await expect(shown(page, 'app-public-itinerary')).toBeVisible();

  await follow(page, '/hotel');
  await press(shown(page, 'app-booking-hotel'), 'Search Hotel');
  await button(shown(page, 'app-list-hotel'), 'Kenanga Suites').click();
  await press(shown(page, 'app-detail-hotel'), 'Select Room');
  await shown(page, 'app-choose-room').locator('ion-button', { hasText: 'Select' }).first().click();
  // A locator is looked up anew at each use, so this one still works when the review returns after
  // the contact details.
  const summary = shown(page, 'app-hotel-review');
  await press(summary, 'Continue');
  await press(shown(page, 'app-contact-detail'), 'Continue');
  await press(summary, 'Payment');
  const room = await payNext(payHotelByCard);

  // A set drops duplicates, so a payment that was booked on an earlier code would leave fewer than
  // three.
  expect(new Set([flight, membership, room]).size).toBe(3);
});
