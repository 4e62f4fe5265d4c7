/*
 * Three journeys look up a booking's flight or bag as a traveller would. The names given to
 * `airline.booking` pick a booking, whose code and last name then feed the steps and the checks,
 * so no code of a real booking is written down here. The first journey carries a link from one
 * browser to another, and the other two stay in one page. The airline's clock and the browser's
 * start at the same `now`, on which it depends whether a flight is in the air.
 */
import { button } from './support/controls.ts';
import { addTripSheet, askForBooking, typeBooking } from './support/lookup.ts';
import { expect, test } from './support/test.ts';

test('a flight in the air is found, shared, and followed on a new device in another time zone', async ({
  page,
  airline,
  openBrowser,
  expectAccessible,
}) => {
  const booking = await airline.booking('inTheAir');
  await page.goto('/tracking/main?code=U2FsdGVk');
  await button(page, 'Find another').click();
  // Typed in lower case, while the heading must show the code as the airline writes it.
  await askForBooking(page, { ...booking, code: booking.code.toLowerCase() });
  const card = button(page, /ZV 980/);
  await expect(page.getByRole('heading', { name: booking.code, level: 1 })).toBeFocused();
  await expectAccessible();
  // The friend's card must show this very text in Amsterdam, so its times may not follow the
  // device's time zone.
  const times = await card.innerText();

  await page.evaluate(() => {
    // Keeps the address in the body's `data-opened` and opens no window. The result `null` is what
    // a browser gives for a blocked one.
    window.open = (address) => {
      document.body.dataset['opened'] = String(address);
      return null;
    };
  });
  await button(page, 'Share this flight').click();
  await button(page, 'Facebook').click();
  const opened = await page.locator('body[data-opened]').getAttribute('data-opened');

  const friend = await openBrowser({ timezoneId: 'Europe/Amsterdam' });
  // The address for sharing carries the app's own link in its parameter `u`, which `searchParams`
  // decodes.
  await friend.goto(new URL(opened!).searchParams.get('u')!);
  const sameCard = button(friend, /ZV 980/);
  await expect(sameCard).toHaveText(times, { useInnerText: true });
  await sameCard.click();
  await expect(button(friend, 'Live Tracking')).toBeVisible();
  await expect(friend.locator('app-detail-tracking li')).toContainText([booking.lastName]);
  await button(friend.locator('app-detail-tracking'), 'Back').click();
  await expect(sameCard).toBeVisible();
});

test('a link that was cut off leads on to another booking, each asked for once', async ({
  page,
  airline,
}) => {
  const lookUps: string[] = [];
  // Listens before the first page is opened, so a request made for the link that was cut off would
  // count too.
  page.on('request', (request) => {
    if (request.url().includes('/GetBookingByRecordLocator')) lookUps.push(request.url());
  });
  const booking = await airline.booking('leavesIn10Days');
  await page.goto('/tracking/main?code=U2FsdGVk');
  await button(page, 'Find another').click();
  await typeBooking(addTripSheet(page), booking);
  await page.keyboard.press('Enter');

  await button(page, /Tracking/).click();
  await expect(page.getByText('This flight has not take off yet or it has just landed')).toBeVisible();
  expect(lookUps).toHaveLength(1);
});

test('a bag shows where it has been', async ({ page, airline, expectAccessible }) => {
  const { code } = await airline.booking('inTheAir');
  await page.goto(`/public-itinerary/trackingbag?pnr=${code}`);
  // With a list, `toHaveText` wants exactly these three entries in this order.
  await expect(page.locator('app-bag-card li .name')).toHaveText(
    ['Bag Drop', 'Security Screening', 'Aircraft Loading'],
    { useInnerText: true },
  );
  await expectAccessible();
  await button(page, 'Back').click();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);
});
