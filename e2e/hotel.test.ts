/*
 * Searches for hotels, books rooms and pays for them as a guest. The first test changes the stay
 * and the party on the way and checks that the choice of a room follows, the second places two
 * orders, one paid at once and one later from the list of bookings. Screens that were left can
 * remain in the document, so the tests look for the one in front through a common helper and keep
 * its locator for later visits.
 */
import type { Locator, Page } from '@playwright/test';
import { button, press } from './support/controls.ts';
import { acceptTerms, arriveAtHotelItinerary, payHotelByCard, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

/**
 * Ionic keeps earlier pages in the document and marks them as hidden, so a plain selector could
 * find one of those. The ":is" lets the caller pass a list of selectors too.
 */
const on = (page: Page, screen: string) => page.locator(`.ion-page:not(.ion-page-hidden):is(${screen})`);

/** Adds guests or rooms to the search that a screen shows. */
async function addToParty(page: Page, screen: Locator, ...more: ('Guest' | 'Room')[]): Promise<void> {
  await screen.getByRole('button', { name: 'Change' }).click();
  const modify = page.locator('app-popup-hotel');
  // The button is known by its end, as in "2 Guest, 1 Room", since the numbers depend on what was
  // chosen before.
  await modify.getByRole('button', { name: /Guest, \d Room$/ }).click();
  const guests = page.locator('app-guest-option');
  // Each word is one press: "Guest", "Guest", "Room" adds two guests and one room to those already
  // there.
  for (const what of more)
    await guests.getByRole('group', { name: what }).getByRole('button', { name: 'One more' }).click();
  // Saving only brings the numbers back to the search. It is the new search below that applies
  // them to the screen.
  await guests.getByRole('button', { name: 'Save' }).click();
  await modify.getByRole('button', { name: 'Search Hotel' }).click();
}

test('a guest finds a hotel in another city and chooses a room', async ({
  page,
  skipTo,
  expectAccessible,
}) => {
  // Near a month's end, so that the stay lies across two.
  await skipTo('2027-03-20T03:00:00Z');
  await page.goto('/hotel');
  const search = on(page, 'app-booking-hotel');
  await expectAccessible();

  await search.getByRole('button', { name: 'BALI' }).click();
  await page.getByRole('searchbox').fill('sle');
  await page.getByRole('button', { name: 'SLEMAN' }).click();
  await search.getByRole('button', { name: 'Check-In' }).click();
  const calendar = page.locator('app-calendar-hotel');
  // "Check-Out" fits into its day also on the smallest phone.
  const { width, height } = page.viewportSize()!;
  // Narrows the page just for the measurement and keeps the height. The old size is restored
  // afterwards, so the rest runs on the device that was configured.
  await page.setViewportSize({ width: 320, height });
  const checkOut = calendar.getByRole('button', { name: /^Check-Out/ });
  // A text that is too wide makes scrollWidth larger than clientWidth, so a difference of 0 means
  // that nothing sticks out.
  expect(await checkOut.evaluate((day) => day.scrollWidth - day.clientWidth)).toBe(0);
  await page.setViewportSize({ width, height });
  await calendar.getByRole('button', { name: '30 March 2027' }).click();
  await calendar.getByRole('button', { name: 'Next' }).click();
  await calendar.getByRole('button', { name: '02 April 2027' }).click();
  // The nights of 30 March, 31 March and 1 April make three, with the departure on 2 April. A
  // count that takes only the days of the month would go wrong here.
  await expect(search).toContainText('3 Days');
  await search.getByRole('button', { name: 'Search Hotel' }).click();

  const list = on(page, 'app-list-hotel');
  await expect(list).toContainText('30 Mar');
  await expect(list.locator('ion-content app-picture').first()).toBeVisible();
  await expectAccessible();

  // Two more friends come along.
  await addToParty(page, list, 'Guest', 'Guest', 'Room');
  // Two guests were there to begin with, and two have been added.
  await expect(list).toContainText('4 Guest');

  await list.getByRole('button', { name: 'Pendopo Jati Sleman' }).click();
  const detail = on(page, 'app-detail-hotel');
  await detail.getByRole('button', { name: 'Show All Facilities' }).click();
  await expect(page.locator('app-hotel-facilities')).toContainText('Airport transfer');
  // The facilities are shown in a popup with a "Back" of its own, which has to return to the hotel
  // and not to the list.
  await page.locator('app-popup-hotel').getByRole('button', { name: 'Back' }).click();
  await expectAccessible();
  await detail.getByRole('button', { name: 'Select Room' }).click();

  const rooms = on(page, 'app-choose-room');
  await rooms.getByRole('button', { name: 'Deluxe King' }).first().click();
  const room = on(page, 'app-room-detail');
  await room.getByRole('tab', { name: 'Price Detail' }).click();
  // Three nights as chosen in the calendar, and two rooms after one has been added in the list.
  await expect(room.getByRole('tabpanel', { name: 'Price Detail' })).toContainText('3 Night x 2 Room');
  await expectAccessible();
  await room.getByRole('button', { name: 'Select Room' }).click();
  await expect(page).toHaveTitle(/Preview/);

  // "Forward" must not lead to the room for fewer guests.
  for (const screen of [room, rooms]) {
    // The first step back leads from the summary to the room, the second to the list of rooms.
    await page.goBack();
    await expect(screen).toBeVisible();
  }
  await addToParty(page, rooms, 'Guest', 'Room');
  await expect(rooms).toContainText('5 Guest');
  await page.goForward();
  // The search for a larger party must have dropped the old way forward, so the page stays where
  // it is.
  await expect(page).toHaveURL(/\/chooseroom$/);
  await rooms.locator('ion-button', { hasText: 'Select' }).first().click();
  // The last change added one of each: 4 + 1 guests and 2 + 1 rooms. The summary has to take them
  // from the latest search.
  await expect(on(page, 'app-hotel-review')).toContainText('5 Guest(s), 3 Room(s)');
});

/** Goes from the search to the summary of a room: any one of the first hotel that isn't sold out. */
async function chooseAnyRoom(page: Page): Promise<void> {
  // Expects the hotel search to be open, and leaves its dates and party as they are.
  await on(page, 'app-booking-hotel').getByRole('button', { name: 'Search Hotel' }).click();
  await on(page, 'app-list-hotel').getByRole('button', { name: 'Kenanga Suites' }).click();
  await on(page, 'app-detail-hotel').getByRole('button', { name: 'Select Room' }).click();
  // Clicks the host element: the pressable area of a small button extends beyond the button inside.
  await on(page, 'app-choose-room').locator('ion-button', { hasText: 'Select' }).first().click();
  await expect(on(page, 'app-hotel-review')).toContainText('Kenanga Suites');
}

test('a guest books a room for somebody and pays it, and another one later from the list', async ({
  page,
  airline,
  expectAccessible,
}) => {
  // Two orders in one.
  test.slow();
  await page.goto('/hotel');
  await chooseAnyRoom(page);
  const summary = on(page, 'app-hotel-review');
  await expectAccessible();
  await press(summary, 'Continue');

  const contact = on(page, 'app-contact-detail');
  const sheet = page.locator('app-update-pax-modal');
  // The button reads "Guest" while nothing is entered and shows the name afterwards. The default
  // pattern fits both, so the same helper can enter a guest and later correct the name.
  const enterGuest = async (firstName: string, place: RegExp | string = /Guest|Kartika/) => {
    await contact.getByRole('button', { name: place }).click();
    await sheet.locator('ion-select').click();
    await page.getByRole('radio', { name: 'Mrs.' }).click();
    await sheet.getByLabel('First Name').fill(firstName);
    // Whoever goes on while the titles are still closing stays in that field.
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
    await expect(sheet.getByLabel('First Name')).toBeFocused();
    await sheet.getByLabel('Last Name').fill('Kartika');
    await sheet.getByLabel('Area Code').fill('62');
    await sheet.getByLabel('Input your mobile phone').fill('81234567890');
    await sheet.getByLabel('Email').fill('dian@example.test');
    await button(sheet, 'Save').click();
    await expect(contact).toContainText(`${firstName} Kartika`);
  };
  await enterGuest('Dina');
  await press(contact, 'Continue');
  await expect(summary).toContainText('Mrs Dina Kartika');
  await page.goBack();
  await enterGuest('Dian');
  // "Forward" must not lead to the order with the wrong name.
  await page.goForward();
  await button(contact, 'Any special request?').click();
  await page.getByRole('checkbox', { name: 'City View' }).click();
  await press(page.locator('app-popup-hotel'), 'Done');
  await expect(contact).toContainText('City View');
  // Once a request has been made, "Edit" takes the place of the button that opened the popup, so
  // the focus has to go there.
  await expect(contact.getByRole('button', { name: 'Edit' })).toBeFocused();
  await expectAccessible();
  await press(contact, 'Continue');
  await expect(summary).toContainText('Mrs Dian Kartika');
  await press(summary, 'Payment');
  // Uses the browser's "back", since the payment page has no button for that.
  await expect(total(page)).toBeVisible();
  await page.goBack();
  // The order must be payable also after the guest has looked at the payment page and come back.
  await press(summary, 'Payment');

  // Keeps the code of the order, which the receipt must carry and the second order must not
  // repeat.
  const first = await payHotelByCard(page);
  const itinerary = on(page, 'app-public-itin-hotel');
  // The flag "s" lets the dots run across line breaks, so the parts may stand on different lines
  // but must come in this order.
  await expect(itinerary).toContainText(new RegExp(`CONFIRMED.*${first}.*Order ID.*Dian Kartika`, 's'));
  await expectAccessible();
  expect((await airline.mailTo('dian@example.test')).subject).toBe(`Your receipt: ${first}`);

  await page.goto('/hotel');
  await chooseAnyRoom(page);
  await press(summary, 'Continue');
  // Enters the contact this time, and no separate guest. The checked "myself" below makes the
  // contact the one who stays, so the name must also appear on the itinerary.
  await enterGuest('Ratih', 'Contact');
  await expect(contact.getByRole('button', { name: 'Ratih' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(contact.getByRole('radio', { name: 'myself', checked: true })).toBeFocused();
  await press(contact, 'Continue');
  await press(summary, 'Payment');
  // Listens for the new window before the click that opens it, or the event could be missed.
  const opened = page.waitForEvent('popup');
  await (await acceptTerms(page, 'Credit Card')).click();
  // Closes the card payment without paying. The order must still reach its itinerary, where it
  // waits for the money.
  await (await opened).close();
  const second = await arriveAtHotelItinerary(page);
  expect(second).not.toBe(first);
  await expect(itinerary).toContainText(new RegExp(`${second}.*Ratih Kartika`, 's'));

  await page.goto('/public/mybookingcustomer');
  const rooms = page.locator('app-trip-card');
  // Filters the cards at each use, so after the payment the same locator can show that no card is
  // left waiting.
  const unpaid = rooms.filter({ hasText: 'is waiting for your payment' });
  await expect(rooms).toHaveCount(2);
  await unpaid.getByRole('button').click();
  await press(itinerary, 'Pay Now');
  // Paying later must settle the order that exists. The code is the same as before, and the list
  // below still has two cards, so no third order has come about.
  expect(await payHotelByCard(page)).toBe(second);
  await expect(itinerary).toContainText('CONFIRMED');
  await page.goto('/public/mybookingcustomer');
  await expect(rooms).toHaveCount(2);
  await expect(unpaid).toHaveCount(0);
});
