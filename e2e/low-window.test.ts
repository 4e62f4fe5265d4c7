/*
 * Checks that small, low and turned windows still let people reach what they need, by asking
 * whether an element is wholly inside the viewport and not merely on the page. Each test starts in
 * the low window set below, and some then choose a size of their own. Where reachability itself is
 * in question, they scroll with the wheel, as Playwright's clicks scroll to their target by
 * themselves and would hide the problem.
 */
import type { Locator, Page } from '@playwright/test';
import { button } from './support/controls.ts';
import { addExtra, freeSeats, goToHub, goToPayment, passengerTab, takeSeat } from './support/extras.ts';
import { method, payment } from './support/payment.ts';
import { searchFlights } from './support/search.ts';
import { expect, test } from './support/test.ts';

// Holds for each test here until it calls `setViewportSize`.
test.use({ viewport: { width: 568, height: 320 } });

test('a phone held sideways shows days to fly on, and a page at 400 % lets its reader pay', async ({
  page,
}) => {
  await page.goto('/public/bookcustomer');
  await button(page, /^Departure/).click();
  // The `\b` keeps 14 and 24 March from matching. With a ratio of 1, a cell that is partly cut off
  // fails.
  await expect(page.getByRole('gridcell', { name: /\b4 March 2027/ })).toBeInViewport({ ratio: 1 });
  await page.goBack();

  // A window of 1280 × 1024 at 400 % leaves 1280 / 4 = 320 by 1024 / 4 = 256 pixels.
  await page.setViewportSize({ width: 320, height: 256 });
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  await method(page, 'Credit Card').click();
  await expect(payment(page).getByRole('checkbox')).toBeVisible();
  // Scrolls with the wheel, since `click` would also reach a button to which nobody can scroll.
  await page.mouse.move(160, 128);
  // The wheel scrolls whatever is under the pointer, which is why the mouse was put in the middle
  // of the window before.
  await page.mouse.wheel(0, 2000);
  await expect(method(page, 'Pay Now')).toBeInViewport({ ratio: 1 });
  await payment(page).getByRole('checkbox').click();
  // The waiting starts together with the click, since a popup that opens before anyone listens
  // would be missed.
  await Promise.all([page.waitForEvent('popup'), method(page, 'Pay Now').click()]);
});

test('seats can be chosen one passenger after the other, without a way back to the top', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToHub(page, { from: 'CGK', to: 'DPS', companions: ['Adult'], aircraft: 'A330' });
  await addExtra(page, 'Seat Selection');
  await expect(page.locator('app-cabin-grid [role=group]:not(.closed) button.seat').first()).toBeInViewport({
    ratio: 1,
  });
  // The 41st free seat lies well down the cabin, so reaching it scrolls. The passengers' tabs must
  // be in view even then.
  await takeSeat(page, freeSeats(page).nth(40));
  await expect(passengerTab(page, 1)).toBeInViewport({ ratio: 1 });
});

test('on a laptop, all of the filter can be used without a way to the last flight', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 640 });
  await page.goto('/public/bookcustomer');
  await searchFlights(page, 'CGK', 'DPS');
  const flight = page.locator('app-journey-card');
  // Puts the pointer over the flights, so that the wheel turns there and not over the filter.
  await flight.nth(3).hover();
  await page.mouse.wheel(0, 400);
  await expect(page.locator('app-filter-choices').getByRole('checkbox').last()).toBeInViewport({ ratio: 1 });
  // Shows that the list hasn't been scrolled to its end, without which the check of the filter
  // would prove nothing.
  await expect(flight.last()).not.toBeInViewport();
});

test('a phone held sideways keeps every page beside its camera', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  const screen = await page.context().newCDPSession(page);
  // Stands for a camera notch of 47 pixels on either side. It goes through the DevTools protocol,
  // which only Chromium offers, and is set before the page loads.
  await screen.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: 47, right: 47 } });
  await page.goto('/public/bookcustomer');
  // The tabs are on the left, and the page reaches to the right.
  const tab = await page.getByRole('tab').first().boundingBox();
  const login = await page.getByText('Login or Register').boundingBox();
  expect(tab!.x).toBeGreaterThanOrEqual(47);
  expect(login!.x + login!.width).toBeLessThanOrEqual(844 - 47);

  // The choices of a field end where it ends.
  await page.goto('/public/homequickbook');
  await button(page, 'See All').click();
  const field = page.locator('ion-select');
  await field.click();
  const { x, width } = (await field.boundingBox())!;
  const choice = await page.getByRole('radio').last().boundingBox();
  expect(choice!.x + choice!.width).toBeLessThanOrEqual(x + width);
});

test('a phone that is turned keeps the place', async ({ page }) => {
  const upright = { width: 390, height: 844 };
  const sideways = { width: 844, height: 390 };
  /** Scrolls to something, and turns the phone there and back. */
  async function turn(page: Page, place: Locator): Promise<void> {
    await place.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    // `keepScrollPosition` notes the place once the scrolling has paused.
    await page.waitForTimeout(500);
    // Turns twice, since a place that drifts a little with each turn may still be in view after
    // the first.
    for (const size of [sideways, upright, sideways, upright]) {
      await page.setViewportSize(size);
      await expect(place).toBeInViewport({ ratio: 1 });
    }
  }

  await page.setViewportSize(upright);
  await page.goto('/public/bookcustomer');
  await button(page, /^Departure/).click();
  await page.getByRole('gridcell', { name: /\b4 March 2027/ }).focus();
  // Each PageDown moves the focus on by a month, so five of them lead from 4 March to 4 August.
  for (let month = 0; month < 5; month++) await page.keyboard.press('PageDown');
  await turn(page, page.getByRole('gridcell', { name: /\b4 August 2027/ }));
  await page.goBack();

  await searchFlights(page, 'CGK', 'DPS');
  const details = button(page, 'Flight details').nth(5);
  await details.hover();
  await turn(page, details);
  await details.click();
  await expect(details).toBeHidden();
  // The phone is turned while the details cover the list, so the list has to find its place again
  // on the way back.
  await page.setViewportSize(sideways);
  await button(page, 'Back').click();
  await expect(details).toBeInViewport({ ratio: 1 });
});
