/*
 * Goes through the app by keyboard and checks where the focus lies after each step. A new page or
 * sheet puts it on its main heading, which is how a screen reader comes to say the title, and a
 * way back returns it to the control that was left. The helpers differ in who sets the focus:
 * enter and hold set it themselves, while enterAgain demands that the app has done so. Other tests
 * cover scrolling by key, and keys pressed while something still moves.
 */
import type { Locator, Page } from '@playwright/test';
import { button } from './support/controls.ts';
import { addBag, addExtra, answerSeatOffer, finish, goToHub, hub, tile } from './support/extras.ts';
import { typeBooking } from './support/lookup.ts';
import { method, payment } from './support/payment.ts';
import { searchFlights } from './support/search.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';
import { said } from './support/words.ts';

/**
 * The key goes to whatever has the focus, so the control is focused first. It must be enabled by
 * then, since a disabled button takes no focus.
 */
async function enter(page: Page, control: Locator): Promise<void> {
  await expect(control).toBeEnabled();
  await control.focus();
  await page.keyboard.press('Enter');
}

/** Keeps the enter key pressed until the control's page has gone. */
async function hold(page: Page, control: Locator): Promise<void> {
  await expect(control).toBeEnabled();
  await control.focus();
  // Pressing a key that is already down sends a repeated keydown, as a held key does. The loop
  // ends when the control is no longer visible, and the key is released only then, so the next
  // page may still receive some of it.
  while (await control.isVisible()) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
}

/** Presses the control to which a way back has led, once its page stands still and has loaded again. */
async function enterAgain(page: Page, control: Locator): Promise<void> {
  // Checked before and after the transition, because a page that loads again could lose the focus
  // in between. The control isn't focused from here, which would hide such a loss.
  await expect(control).toBeFocused();
  await transitionsEnd(page);
  await expect(control).toBeFocused();
  await page.keyboard.press('Enter');
}

test(
  'each new step is heard, and each way back leads to the control that was left',
  { tag: '@wide' },
  async ({ page }) => {
    const expectHeard = (title: string) =>
      expect(page.getByRole('heading', { level: 1, name: new RegExp(`^${said(title)}$`) })).toBeFocused();
    const flights = page.locator('app-schedule');
    // Looked up anew at each use, so the same locator presses the first fare of the departure list
    // and later that of the return list.
    const fare = button(flights.locator('app-journey-card'), /IDR/).first();
    const summary = page.locator('app-trip-summary');

    await page.goto('/public/bookcustomer');
    await searchFlights(page, 'CGK', 'DPS', 'Round Trip');
    await expectHeard('Select Departure Flight');
    // The second flight, so that a focus which merely falls on the first one doesn't pass for a
    // return.
    const details = button(flights, 'Flight details').nth(1);
    await enter(page, details);
    await expectHeard('Flight Detail');
    await enter(page, button(flights, /^Back$/));
    await expect(details).toBeFocused();
    await enter(page, fare);
    await expectHeard('Select Return Flight');
    await enter(page, fare);
    await expectHeard('Trip Summary');

    // The held key must not press anything on the passenger page: its heading still has to have
    // the focus afterwards.
    await hold(page, button(summary, 'Add Passenger Detail'));
    await expectHeard('Book Flight');
    await page.goBack();
    await enterAgain(page, button(summary, 'Add Passenger Detail'));
    await expectHeard('Book Flight');
    const missing = page.getByText(new RegExp(said('Please accept term and condition')));
    // The terms aren't accepted yet, so this press must bring up the message instead of leaving
    // the page. Ticking the box then has to remove it without another submit.
    await button(page, 'Submit').press('Enter');
    await expect(missing).toBeVisible();
    await page.locator('app-contact').getByRole('checkbox').press('Space');
    await expect(missing).toBeHidden();
    await enter(page, button(page, 'Submit'));
    await answerSeatOffer(page);
    await expectHeard('Manage Booking');

    await enter(page, button(hub(page), 'Payment'));
    await expectHeard('Select Payment Method');
    await page.goBack();
    await enterAgain(page, button(hub(page), 'Payment'));
    await expectHeard('Select Payment Method');
    await enter(page, method(page, 'Credit Card'));
    await expectHeard('Credit Card');
    // Escape is a way back here, and must return the focus just as the browser's own does above.
    await page.keyboard.press('Escape');
    await enterAgain(page, method(page, 'Credit Card'));
    await expectHeard('Credit Card');
    await payment(page).getByRole('checkbox').press('Space');
    const opened = page.waitForEvent('popup');
    await enter(page, method(page, 'Pay Now'));
    await expectHeard('Pending Transactions');
    await (await opened).close();
    await enter(page, button(page, 'Check Your payment'));
    await expectHeard('Your Balance Due');
  },
);

test(
  'a way back by the tab bar ends at the tab that was pressed, and the page stands where it stood',
  { tag: '@wide' },
  async ({ page }) => {
    // A low window makes the page long enough to scroll, while the width keeps the layout of the
    // device under test.
    await page.setViewportSize({ width: page.viewportSize()!.width, height: 500 });
    await page.goto('/public/bookcustomer');
    await page.getByRole('radio', { name: 'One Way' }).click();
    const end = page.getByText('Tanjung Pandan');
    await end.scrollIntoViewIfNeeded();
    // The box is measured from the top of the window, so an equal value after the way back means
    // an equal scroll position.
    const top = async () => (await end.boundingBox())!.y;
    const before = await top();
    for (const name of ['More', 'Check-In']) {
      const tab = page.getByRole('tab', { name });
      await tab.click();
      await expect(page.getByRole('heading', { level: 1, name })).toBeFocused();
      await page.goBack();
      await expect(tab).toBeFocused();
      expect(await top()).toBe(before);
    }
  },
);

test('the escape key calls off a sheet that is on its way', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  const passengers = button(page, 'Passengers');
  await passengers.press('Enter');
  // Waits until the sheet is in the document, not until it can be seen, so that Escape may come
  // before it has opened.
  await page.locator('ion-modal').waitFor({ state: 'attached' });
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(passengers).toBeFocused();
});

test('the keyboard scrolls a page or a sheet that has just opened', { tag: '@wide' }, async ({ page }) => {
  await page.setViewportSize({ width: page.viewportSize()!.width, height: 500 });
  await page.goto('/public/bookcustomer');
  await button(page, /^From\b/).press('Enter');
  const lastCity = page
    .locator('app-journey-book')
    .getByRole('button', { name: /\b[A-Z]{3}\b/ })
    .last();
  await expect(lastCity).toBeVisible();
  await transitionsEnd(page);
  // Visible doesn't mean within the window. Without this check, the End key would prove nothing on
  // a list that fits.
  await expect(lastCity).not.toBeInViewport();
  await page.keyboard.press('End');
  await expect(lastCity).toBeInViewport();
  await page.keyboard.press('Escape');

  // Slows the animations down, so that the page still slides in when the key is pressed.
  const browser = await page.context().newCDPSession(page);
  await searchFlights(page, 'CGK', 'DPS');
  await browser.send('Animation.enable');
  // At a tenth of the speed, an animation of 300 ms takes 3 seconds. It is set after the search,
  // which thus runs at full speed.
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0.1 });
  const flights = page.locator('app-schedule');
  const lastFare = button(flights.locator('app-journey-card'), /IDR/).last();
  await expect(lastFare).toBeVisible();
  await expect(flights.getByRole('heading', { level: 1 })).toBeFocused();
  // The list grows until its end is far below the window.
  await expect(flights.locator('app-list-end')).toHaveCount(0);
  // Again makes sure that there is something to scroll, now that the list has its full length.
  await expect(lastFare).not.toBeInViewport();
  await page.keyboard.press('End');
  await expect(lastFare).toBeInViewport();
});

test('a look-up that finds nothing leaves the focus where it was', { tag: '@wide' }, async ({ page }) => {
  // On a busy device, the airline answers before the next frame.
  await page.addInitScript(() => {
    const waiting: FrameRequestCallback[] = [];
    // Drawing is put off to the timer below, so there are at most about five frames a second. push
    // returns a number, as the replaced function does.
    window.requestAnimationFrame = (draw) => waiting.push(draw);
    // splice empties the queue before the callbacks run. One that asks for another frame therefore
    // waits for the next round and doesn't keep this one going.
    setInterval(() => waiting.splice(0).forEach((draw) => draw(performance.now())), 200);
  });
  await page.goto('/public/rapidtest');
  // With so few frames, the page can be filled in before it can be seen.
  await transitionsEnd(page);
  const find = button(page, 'Find My Booking');
  await typeBooking(page.locator('app-find-booking'), { code: 'QQQQQQ', lastName: 'Nobody' });
  await enter(page, find);
  // The message marks the answer's arrival. Checked any sooner, the focus would simply still be
  // where the key was pressed.
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(find).toBeFocused();
});

test('the keyboard stays at an extra that has been added', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, { from: 'CGK', to: 'DPS' });
  // Finds "10kg" and "10 kg" but not "110 kg", since \b needs the number to begin there.
  await addBag(page, /\b10 ?kg/i);
  await expect(button(tile(page, 'Baggage'), 'Edit')).toBeFocused();

  // Its flow fills the page, and is left like one.
  await addExtra(page, 'ZudaDaduvi');
  await page.getByRole('radio', { name: /PCR/ }).check();
  await finish(page, 'app-mmb-pcr-swab');
  await expect(button(tile(page, 'ZudaDaduvi'), 'Edit')).toBeFocused();
});

test('an extra’s next flight is heard, in a sheet and in a page', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, { from: 'CGK', to: 'DPS', trip: 'Round Trip' });
  // The flag tells whether the extra opens as a sheet. Both kinds must move the focus to the next
  // flight's heading, but only a sheet is a dialog that bears its name.
  for (const [extra, isSheet] of [
    ['Dine & Shop', true],
    ['Prebooked Lounge', true],
    ['ValeWrapping', false],
  ] as const) {
    await addExtra(page, extra);
    const heading = page.getByRole('heading', { level: 1, name: `${extra} DPS - CGK` });
    await enter(page, button(page, /^next/i));
    await expect(heading).toBeFocused();
    await expect(page.getByRole('dialog', { name: `${extra} DPS - CGK` })).toHaveCount(isSheet ? 1 : 0);
    await page.keyboard.press('Escape');
    // Waits until the extra has closed, so that the next one is opened from the hub.
    await expect(heading).toBeHidden();
  }
});

test('the enter key takes the day from a wheel that still turns', async ({ page }) => {
  await page.goto('/public/login');
  await button(page, 'Register here').click();
  await button(page, 'Date of Birth').click();
  const sheet = page.locator('app-date-sheet');
  // Focused before the wheel turns, so that Enter can follow at once when the year comes up.
  await button(sheet, 'OK').focus();
  // The mouse wheel acts where the pointer is, so it has to be over the year's column.
  await sheet.locator('ion-picker-column.year-column').hover();
  await page.mouse.wheel(0, 34);
  // Waits for the year to be marked, not for the wheel to stop. Enter must then take 1998 although
  // the column may still be moving.
  await sheet.locator('.option-active', { hasText: '1998' }).waitFor();
  await page.keyboard.press('Enter');
  await expect(button(page, 'Date of Birth')).toContainText('1998');
});
