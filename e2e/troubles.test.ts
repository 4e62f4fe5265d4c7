/*
 * Disturbs the app at awkward moments, and checks that the traveller is told and can go on. The
 * first group breaks the loading of the app's own files through `page.route` or by going offline,
 * with service workers blocked. The later tests end or fail sessions, in another tab or through
 * `airline.fail`, which makes the airline answer a given path with an error or late. In both kinds
 * the order matters: a fault is set up just before the step that should meet it, and is often
 * lifted again to show that the same step then works.
 */
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { button, press } from './support/controls.ts';
import { fakePhone, tell } from './support/fake-phone.ts';
import { answerSeatOffer, goToHub, leaveForPayment, tile } from './support/extras.ts';
import { itinerary, openItinerary } from './support/itinerary.ts';
import { goToPassengers, submitPassengers } from './support/passengers.ts';
import { acceptTerms, arriveAtItinerary } from './support/payment.ts';
import { searchFlights } from './support/search.ts';
import { submitSignIn } from './support/session.ts';
import { expect, test } from './support/test.ts';

/** Keeps the app from preloading its pages: once the toast's code is loaded, the browser is never idle. */
async function openWithoutPagesAhead(page: Page, address: string): Promise<void> {
  // Fetches each script itself to read it first. As the script is handed on only after `evaluate`,
  // the replacement is in place before the toast's code can run.
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    if ((await response.text()).includes('ionToastDidPresent'))
      await page.evaluate(() => {
        // Accepts the request but doesn't call back, so work that waits for an idle moment stays
        // undone. The mark on the body shows that such work has been asked for.
        window.requestIdleCallback = () => {
          document.body.dataset['waitsInVain'] = '';
          return 0;
        };
      });
    await route.fulfill({ response });
  });
  await page.goto(address);
  // From here on, the toast can be shown without the network, while pages not yet loaded still
  // need it.
  await page.locator('body[data-waits-in-vain]').waitFor({ state: 'attached' });
  // Waits for handlers that are still running, so that none of them meddles with the routes a test
  // sets up next.
  await page.unrouteAll({ behavior: 'wait' });
}

test.describe('before the browser has kept the app', () => {
  // A service worker could answer from its cache, and its requests would pass by `page.route`.
  test.use({ serviceWorkers: 'block' });

  test('a moment without a connection is told, and locks no page for good', async ({ context }) => {
    // Not the test's own page, for which uncaught errors count: offline, failed requests cause some.
    const page = await context.newPage();
    await openWithoutPagesAhead(page, '/public/bookcustomer');

    const bookings = page.getByRole('tab', { name: 'My Booking' });
    await context.setOffline(true);
    await bookings.click();
    const message = page.getByText('The internet connection appears to be offline');
    await expect(message).toBeVisible();
    await expect(page).toHaveURL(/bookcustomer$/);
    expect(await message.count(), 'messages on top of each other').toBe(1);

    await context.setOffline(false);
    // Clicks anew in each round and gives the page a second to open, so one click that still fails
    // doesn't end the test.
    await expect(async () => {
      await bookings.click();
      await expect(page).toHaveURL(/mybookingcustomertab$/, { timeout: 1_000 });
    }).toPass();
  });

  test('a weak connection never puts the error page of the browser in place of the app', async ({
    context,
  }) => {
    // Not the test's own page, for which uncaught errors count.
    const page = await context.newPage();
    // Nothing is loaded ahead, not even the toasts.
    await page.addInitScript(() => {
      // Idle from the very start, unlike in `openWithoutPagesAhead`, which lets the toast's code
      // load first.
      window.requestIdleCallback = () => 0;
    });
    await page.goto('/public/bookcustomer');
    await expect(button(page, 'Search')).toBeVisible();
    // The browser still takes itself to be online.
    await page.route('**/*', (route) => route.abort());
    await page.getByRole('tab', { name: 'My Booking' }).click();
    // There is no message to wait for. The pause gives a wrong navigation the time to happen,
    // since the check below would otherwise pass at once on the old page.
    await page.waitForTimeout(1_000);
    await expect(button(page, 'Search')).toBeVisible();
  });

  test('who misses a file that a new release has taken away is offered the new one', async ({ context }) => {
    // Not the test's own page, for which uncaught errors count.
    const page = await context.newPage();
    await openWithoutPagesAhead(page, '/public/bookcustomer');
    // Scripts that are already loaded keep working. Only a page that needs a further chunk meets
    // the 404.
    await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
    const bookings = page.getByRole('tab', { name: 'My Booking' });
    // The message doesn't wait for a server that no longer answers.
    await page.route('/index.html?*', () => undefined);
    await bookings.click();
    const message = page.getByText('Something bad happened, please try again later');
    await expect(message).toBeVisible({ timeout: 4_000 });
    // Now the server's real index.html arrives, which still belongs to the running release.
    await page.unroute('/index.html?*');
    // A reload doesn't help while the server has this release, and costs what was typed.
    await bookings.click();
    await expect(message).toBeVisible();
    await expect(button(page, 'Update')).toBeHidden();

    // An index.html that names another main script plays the new release, so this time the update
    // is offered.
    await page.route('/index.html?*', (route) => route.fulfill({ body: '<script src="main-new.js">' }));
    await bookings.click();
    await expect(page.getByText('New Version is available')).toBeVisible();
    await page.unrouteAll();
    // Begins to wait before the click, since the page could otherwise have loaded before anybody
    // listened. The routes are gone by then, so the reload gets real files.
    await Promise.all([page.waitForEvent('load'), button(page, 'Update').click()]);
    await bookings.click();
    await expect(page).toHaveURL(/mybookingcustomertab$/);
  });

  test('who chooses a flight stays with the flights while the next page can not be fetched', async ({
    context,
  }) => {
    const page = await context.newPage();
    await openWithoutPagesAhead(page, '/public/bookcustomer');
    await searchFlights(page, 'CGK', 'DPS');
    const flight = button(page.locator('app-journey-card'), /IDR/).first();
    // The flights must be on the page before the chunks fail, or the fault would hit the wrong
    // step.
    await flight.waitFor();
    await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
    await flight.click();
    await expect(page.getByText('Something bad happened, please try again later')).toBeVisible();
    await page.unrouteAll();
    // Clicks the same card without a reload: the failed attempt must leave the list usable and
    // mustn't be remembered as final.
    await flight.click();
    await expect(button(page, 'Add Passenger Detail')).toBeVisible();
  });

  test('who misses a part of a page is told so, and gets it with the next look', async ({
    context,
    airline,
  }) => {
    const page = await context.newPage();
    await page.route('**/*.js', async (route) => {
      const response = await route.fetch();
      // Finds the file by the component's selector in its text. The dot stands for whichever
      // quotation mark the build has used.
      const isMissing = /selectors:\[\[.app-how-to-pay/.test(await response.text());
      await route.fulfill(isMissing ? { status: 404 } : { response });
    });
    await page.goto(`/public-itinerary?pnr=${(await airline.booking('held')).code}`);
    await expect(page.getByText('Something bad happened, please try again later')).toBeVisible();
    // Handlers may still be at work here, and what they throw after the removal mustn't fail the
    // test.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // Stands for the traveller's return to the window. Nothing is clicked or reloaded, so the
    // missing part has to be fetched because of this event.
    await page.evaluate(() => dispatchEvent(new Event('focus')));
    await expect(button(page, 'ATM')).toBeVisible();
  });

  test('who opens a release that is gone gets the new one, not an empty page', async ({ context }) => {
    const page = await context.newPage();
    // The tests' clock hides how a visit began.
    await page.addInitScript(() => {
      // An init script runs in each new document, so the second load reports `navigate` as well.
      performance.getEntriesByType = () => [{ type: 'navigate' } as PerformanceNavigationTiming];
    });
    await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
    // The second time, it is the new release that is loaded.
    page.on('request', (request) => {
      // `opened++` gives the count before this request: 0 for the first, which keeps the 404s, and
      // 1 for the second, which lifts them.
      if (request.isNavigationRequest() && opened++) void page.unrouteAll();
    });
    // The listener above uses this variable, but is first called by the `goto` below, when it has
    // its value.
    let opened = 0;
    await page.goto('/public/bookcustomer');
    await expect(button(page, 'Search')).toBeVisible();
    // One load by the test and one by the app. A higher number would mean that it goes on
    // reloading.
    expect(opened).toBe(2);
  });

  test('an app whose files are gone with a new release stops asking for them', async ({ context }) => {
    // Not the test's own page, for which uncaught errors count.
    const page = await context.newPage();
    await page.goto('/public/bookcustomer');
    let missing = 0;
    await page.route('**/*.js', (route) => {
      missing++;
      return route.fulfill({ status: 404 });
    });
    // Without a first failed request, the silence checked below would prove nothing.
    await expect.poll(() => missing).toBeGreaterThan(0);
    // Passes once half a second goes by without a new request: if 7 were missing before the pause,
    // 7 must be missing after it.
    await expect(async () => {
      const before = missing;
      await page.waitForTimeout(500);
      expect(missing).toBe(before);
    }).toPass();
  });
});

test('who signs out in one tab is signed out in all, and leaves no booking open', async ({
  page,
  airline,
  context,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  // Both tabs belong to one context and so share `localStorage`, through which the sign-out can
  // reach this one.
  const other = await context.newPage();
  await openItinerary(other, (await airline.booking('return')).code);
  await page.goto('/members/settings');
  await page.getByRole('button', { name: 'Logout' }).click();
  // Nobody touches the other tab after the logout, so it has to leave the itinerary by itself.
  await expect(other).toHaveURL(/public\/bookcustomer/);
});

test('a page that "back" restores after a sign-out shows nothing of the member', async ({
  page,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await expect(page.getByText('Sari Wulandari')).toBeVisible();
  // The test's browser restores no pages, as Safari does. The tab that signs out gets no event for it.
  await page.evaluate(() => {
    // Makes the state that a sign-out elsewhere leaves behind while this page is kept in memory.
    // `persisted: true` then tells the page that it was restored rather than loaded.
    localStorage.removeItem('credentials');
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await expect(page).toHaveURL(/public\/bookcustomer/);
  await expect(page.getByText('Sari Wulandari')).toHaveCount(0);
});

test('who signs in a second time, in another tab, loses nothing in the first', async ({
  page,
  context,
  signInAs,
}) => {
  const other = await context.newPage();
  // Opens the login form before the first tab signs in, so that it can still be submitted when a
  // session already exists.
  await other.goto('/public/login');
  await page.bringToFront();
  await signInAs('sari@skyvale.test');
  // The first tab now holds a booking that has been begun, which the second sign-in could spoil.
  await goToPassengers(page, { from: 'CGK', to: 'DPS' });
  await other.bringToFront();
  await submitSignIn(other, 'sari@skyvale.test', readConfig().loginTestPass);
  await page.bringToFront();
  // Goes on from the passenger step without a reload, so it needs both the first tab's booking and
  // a session that works.
  await submitPassengers(page);
  await answerSeatOffer(page);
  await expect(tile(page, 'Seat Selection')).toBeVisible();
});

test('a booking stays open, and can be loaded again, while the airline opens no guest session', async ({
  page,
  context,
  airline,
  now,
}) => {
  await fakePhone(context);
  // Opens a link of the app as if a push message had been tapped. This is not the `follow` of the
  // itinerary's helpers.
  const follow = (link: string) =>
    tell(page, 'Messaging.pushTap', { gcm_webUrl: `https://${readConfig().memberWebHost}${link}` });
  await page.goto('/public/bookcustomer');
  // The guest session must be stored before the restart, so that the app holds one which the
  // airline no longer knows.
  await page.waitForFunction(() => localStorage.getItem('credentialsB2C'));
  await page.goto('/cargo/insurance-cargo');
  // No session outlives the airline's restart.
  await airline.restart(now);
  // Enough failures for every attempt up to `mend`, however often the app asks for a token.
  await airline.fail({ path: '/oauth/v2.0/token', status: 400, times: 99 });
  const { code } = await airline.booking('return');
  await follow(`/public-itinerary?pnr=${code}`);
  const tryAgain = button(itinerary(page), 'Try again');
  await tryAgain.click();
  // The second attempt fails like the first, and must offer a third instead of leaving the page
  // empty.
  await expect(tryAgain).toBeVisible();

  await follow('/hotel/booking-hotel');
  // This page isn't opened without a session. The app goes to the start and keeps the wanted
  // address, with its slash encoded as `%2F`.
  await expect(page).toHaveURL(/bookcustomer\?redirect=%2Fhotel/);
  await press(page, 'OK');
  // Must come before the step back, since the itinerary can load only when a token is to be had.
  await airline.mend();
  await page.goBack();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);
  await expect(itinerary(page)).toContainText(code);
  // One more step back reaches the page from before the first link, so the failed attempts have
  // left no entries of their own in the history.
  await page.goBack();
  await expect(page).toHaveURL('/cargo/insurance-cargo');
});

test('a session is renewed in the middle of a booking; one that can not be leaves nothing to the next member', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await goToPassengers(page, { from: 'CGK', to: 'DPS' });
  // A 401 says that the session is over. The token path still works, so the app can renew the
  // session and the passengers are accepted after all.
  await airline.fail({ path: 'AddPassengerInfo', status: 401 });
  await submitPassengers(page);
  await answerSeatOffer(page);
  await expect(tile(page, 'Seat Selection')).toBeVisible();

  await leaveForPayment(page);
  const payNow = await acceptTerms(page, 'ATM BNI');
  // Now the renewal is refused too, so the payment can't go on and the app has to ask for a new
  // login.
  await airline.fail({ path: 'BookingCommitPWA', status: 401 });
  await airline.fail({ path: '/oauth/token', status: 400, body: { error: 'invalid_grant' } });
  await payNow.click();
  await press(page, 'Relogin');
  await expect(page).toHaveURL('/public/bookcustomer');
  // Puts both storages into one text, keys included, so a trace of the member or the route is
  // found wherever it is kept.
  const left = () => page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  expect(await left()).not.toMatch(/sari|CGK/i);
  // The history still has the member's pages, and stepping back mustn't show them.
  await page.goBack();
  await expect(page).toHaveURL(/public\/bookcustomer/);

  await signInAs('budi@skyvale.test');
  // Opens the payment directly. Without a booking left over from the member before, it leads to
  // the search.
  await page.goto('/members/book/payment');
  await expect(page).toHaveURL('/members/book');
});

test('who has to sign in again in the middle of a payment sees what it has booked', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await goToHub(page, { from: 'CGK', to: 'DPS' });
  // The refusal comes 3 seconds late, so that it can arrive while the payment is already under
  // way.
  await airline.fail({ path: 'RetrieveCreditShel', status: 401, delay: 3000 });
  await airline.fail({ path: '/oauth/token', status: 400, body: { error: 'invalid_grant' }, times: 9 });
  await leaveForPayment(page);
  const payNow = await acceptTerms(page, 'ATM BNI');
  // Has a delay but no status, and the booking does succeed. Its answer takes 6 seconds, so the
  // session ends before the app learns the code.
  await airline.fail({ path: 'BookingCommitPWA', delay: 6000 });
  await payNow.click();
  await press(page, 'Relogin');
  const code = await arriveAtItinerary(page);
  await expect(page.locator('app-public-itinerary')).toContainText(code);
  // The itinerary was reached without a new login: the member's session is gone, and the booking
  // is shown all the same.
  expect(await page.evaluate(() => localStorage.getItem('credentials'))).toBeNull();
});

test('who signs out in one tab still sees what another was paying for', async ({
  page,
  airline,
  context,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await goToHub(page, { from: 'CGK', to: 'DPS' });
  await leaveForPayment(page);
  const payNow = await acceptTerms(page, 'ATM BNI');
  // Opened before the payment starts, so that the settings are ready and the logout fits into the
  // delay below.
  const other = await context.newPage();
  await other.goto('/members/settings');
  // Holds the answer back for 6 seconds, in which the other tab signs out.
  await airline.fail({ path: 'BookingCommitPWA', delay: 6000 });
  await page.bringToFront();
  await payNow.click();
  await other.bringToFront();
  await press(other, 'Logout');
  await expect(other).toHaveURL(/public\/bookcustomer/);
  // The paying tab must still take in the late answer and go to its booking, though its session
  // ended meanwhile.
  const code = await arriveAtItinerary(page);
  await expect(page.locator('app-public-itinerary')).toContainText(code);
  expect(await page.evaluate(() => localStorage.getItem('credentials'))).toBeNull();
});

test('who has to sign in again right after a payment keeps the account to pay into', async ({
  page,
  airline,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await goToHub(page, { from: 'CGK', to: 'DPS' });
  await leaveForPayment(page);
  const payNow = await acceptTerms(page, 'BCA Virtual Account');
  // The commit itself isn't disturbed, so the booking exists when this later request is refused.
  await airline.fail({ path: 'AddComment', status: 401 });
  await airline.fail({ path: '/oauth/token', status: 400, body: { error: 'invalid_grant' }, times: 9 });
  await payNow.click();
  await press(page, 'Relogin');
  // Polls, because the credentials may go only some time after the button is pressed.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('credentials'))).toBeNull();
  const code = await arriveAtItinerary(page);
  // Wants an account number of at least 11 digits and, somewhere after it, the booking's code. The
  // flag `s` lets the dot run across line breaks.
  await expect(page.locator('app-order-status')).toContainText(
    new RegExp(`Virtual Account\\s*\\d{11,}.*${code}`, 's'),
  );
});

test('journeys notice an error that nobody catches', async ({ page, uncaught }) => {
  await page.goto('/public/bookcustomer');
  // The tab shows that the app runs, so its own error handler is there to meet the error.
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.evaluate(() => reportError(new Error('on purpose')));
  // `splice(0)` empties the list while reading it. Otherwise the `page` fixture, which wants it
  // empty at the end, would fail this test for the error made on purpose.
  await expect.poll(() => uncaught.splice(0)).toEqual([expect.stringContaining('on purpose')]);
});
