/*
 * Checks how a sheet is left: by a swipe from its handle, by the browser's “back” and by the
 * escape key. The tests open a sheet with its button, leave it, and then look at what remains: the
 * field, the address or the focused control. The “back” test runs once per entry of `arrivals`,
 * since the history below the app differs between them.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

test('a sheet closes on a swipe downward, and on no other', { tag: '@wide' }, async ({ page, hasTouch }) => {
  await page.goto('/public/bookcustomer');
  await page.getByRole('button', { name: 'Do you have a promo code?' }).click();
  const field = page.getByRole('textbox', { name: 'Promo code' });
  await expect(field).toBeFocused();
  // Measured once for all swipes, so a refused swipe has to leave the sheet where it was. The wait
  // at the end of `swipe` gives it time to slide back.
  const handle = (await page.locator('app-sheet-handle').boundingBox())!;
  const from = { x: handle.x + handle.width / 2, y: handle.y + handle.height / 2 };
  // Playwright's own touchscreen can only tap, so a moving finger needs the DevTools protocol,
  // which only Chromium offers.
  const screen = await page.context().newCDPSession(page);

  /** Swipes by touch events, which the browser might take for scrolling, or on a desktop by mouse. */
  async function swipe(right: number, down: number): Promise<void> {
    const to = { x: from.x + right, y: from.y + down };
    if (hasTouch) {
      await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
      await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [to] });
      // The list names the fingers still on the screen, so it is empty once the only one is
      // lifted.
      await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    } else {
      await page.mouse.move(from.x, from.y);
      await page.mouse.down();
      await page.mouse.move(to.x, to.y);
      await page.mouse.up();
    }
    await transitionsEnd(page);
  }

  // Neither of these may close the sheet: 8 pixels down are too few, and 120 to the right against
  // 40 down is a sideways move. The third swipe, 90 down and only 5 aside, has to.
  await swipe(0, 8);
  await swipe(120, 40);
  await expect(field).toBeVisible();
  await swipe(5, 90);
  await expect(field).toBeHidden();
});

/**
 * `before` is the page that lies below the app's first page in the history, and `goHome` leads
 * from there to the page with the sheet, by a tab inside the app or by a full load.
 */
const arrivals: { before: string; goHome: (page: Page) => Promise<unknown> }[] = [
  {
    before: '/public/mybookingcustomertab',
    goHome: (page) => page.getByRole('tab', { name: 'Home' }).click(),
  },
  // A page outside the app: a step back to it from the app's first page fires no `popstate` event.
  { before: '/demo', goHome: (page) => page.goto('/public/bookcustomer') },
];
for (const { before, goHome } of arrivals)
  test(`the browser’s “back” closes a sheet, and leads to ${before} only then`, async ({ page }) => {
    await page.goto(before);
    await goHome(page);
    const field = page.getByRole('textbox', { name: 'Promo code' });
    // The second round shows that a sheet can be opened and closed again after a step back. If
    // closing left an entry in the history or used up one too many, the last step back below would
    // not end at `before`.
    for (const _again of [1, 2]) {
      await page.getByRole('button', { name: 'Do you have a promo code?' }).click();
      await expect(field).toBeFocused();
      await page.goBack();
      await expect(field).toBeHidden();
      await expect(page).toHaveURL('/public/bookcustomer');
    }
    await page.goBack();
    await expect(page).toHaveURL(before);
  });

test(
  'the keyboard gets into a sheet, and by the escape key back to where it was',
  { tag: '@wide' },
  async ({ page, signInAs }) => {
    await page.goto('/public/mybookingcustomertab');
    const addTrip = page.getByRole('button', { name: 'Add Trip' });
    // `press` focuses the button before it sends the key, so there is a place for the focus to
    // return to.
    await addTrip.press('Enter');
    await expect(page.getByRole('dialog', { name: 'Add Trip' })).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(addTrip).toBeFocused();

    await signInAs('sari@skyvale.test');
    await page.goto('/members/account/profile');
    const opener = page.getByRole('button', { name: 'Change Contact Detail' });
    await opener.press('Enter');
    const sheet = page.getByRole('dialog', { name: 'Change Contact Detail' });
    await expect(sheet).toBeFocused();
    // Ionic opens the choices of an `ion-select` by itself.
    const province = page.locator('ion-modal').getByRole('button', { name: /^Province/ });
    await province.press('Enter');
    const choices = page.locator('ion-action-sheet');
    await expect(choices.getByRole('radio', { checked: true })).toBeFocused();
    // The layers close from the top: the first Escape returns the focus from the choices to
    // `province`, the second from the sheet to `opener`.
    for (const left of [province, opener]) {
      await page.keyboard.press('Escape');
      await expect(left).toBeFocused();
    }

    await opener.press('Enter');
    await province.press('Enter');
    await expect(choices).toBeVisible();
    // One step back may close only one layer, hence the look at what has to stay as well.
    for (const [closed, kept] of [
      [choices, sheet],
      [sheet, opener],
    ] as const) {
      await page.goBack();
      await expect(closed).toBeHidden();
      await expect(kept).toBeVisible();
    }
  },
);
