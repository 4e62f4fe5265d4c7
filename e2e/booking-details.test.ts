/*
 * Walks a guest through a booking with a connecting flight: first the dialog that asks for a
 * rating, then the details of the trip, and from there the passengers of both legs. The rating is
 * checked in the request that the page sends, the rest on the screen. Each round of the loop has
 * to end on the list of flights, because the next round starts from there.
 */
import { button } from './support/controls.ts';
import { itinerary } from './support/itinerary.ts';
import { expect, test } from './support/test.ts';

test('a guest rates the app, and looks at who has what on each leg', async ({
  page,
  airline,
  expectAccessible,
}) => {
  const { code, lastName } = await airline.booking('connecting');
  await page.goto(`/public-itinerary?pnr=${code}`);

  const rating = page.locator('app-rating-app-modal');
  await button(rating, /^happy$/).click();
  await rating.getByRole('radio', { name: '4 of 5 stars' }).check();
  await rating.getByRole('textbox', { name: 'Tell us what made you satisfied?' }).fill('Quick');
  await expectAccessible();
  // Listens before the click, since waitForRequest sees only what is sent after it has been
  // called. The promise is awaited once the button has been pressed.
  const sent = page.waitForRequest('**/common/RatingApps');
  await button(rating, 'Submit Your Rating').click();
  expect((await sent).postDataJSON()).toMatchObject({
    PNR: code,
    Satisfaction: 'happy',
    Star: 4,
    Comment: 'Quick',
  });

  await itinerary(page).locator('app-trip-detail button').first().click();
  await button(itinerary(page), /^Details/).click();
  const flights = page.locator('app-flight-itinerary-flight-detail');
  const passengers = page.locator('app-flight-itinerary-passenger-detail');
  await expect(flights).toContainText(/Transit [A-Z]{3} - \d+h \d+m/);
  await expectAccessible();

  // The flights are still there on return, although the passengers' hand-over has replaced theirs.
  for (const [leg, route] of [/CGK-[A-Z]{3} \| ZV\d+/, /[A-Z]{3}-DPS \| ZV\d+/].entries()) {
    // The index from entries() picks the button: leg 0 must show a route that starts at CGK, leg 1
    // one that ends at DPS.
    await button(flights, /^Passenger/)
      .nth(leg)
      .click();
    await expect(passengers).toContainText(route);
    await button(passengers, new RegExp(lastName)).click();
    await expect(passengers.getByText('Adult')).toBeVisible();
    if (leg === 0) await expectAccessible();
    // A double tap must not reach the "Back" of the flights, which is in the same place.
    await (leg === 0 ? page.goBack() : button(passengers, 'Back').dblclick());
    // Whichever way back was taken, the passengers must be gone and the address must be that of
    // the flights, not of the itinerary one step further.
    await expect(passengers).toHaveCount(0);
    await expect(flights).toBeVisible();
    await expect(page).toHaveURL(`/itinerary/flight-detail?pnr=${code}`);
  }
  await button(flights, 'Back').click();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);
  await expect(itinerary(page).getByText(code)).toBeVisible();
});
