/*
 * Follows the ValeSport membership from the community page through registration and payment to the
 * card, for a new member, for one who still owes the money, and for a guest who ends at the
 * sign-in. `openCommunity` is the members' way in, and is repeated after a full load to see what
 * the payment has changed. The booking code links the steps: the code that `payByCard` resolves to
 * has to appear in the itinerary's address.
 */
import type { Page } from '@playwright/test';
import { demoSportMembers } from '../backend/demo/community.ts';
import { button, press } from './support/controls.ts';
import { payByCard, payment, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

const community = (page: Page) => page.locator('app-valesport');

/** Opens the community from the "More" menu, as every member can. */
async function openCommunity(page: Page): Promise<void> {
  const more = page.getByRole('tab', { name: 'More' });
  // After a sign-in, the guests' tabs are there a moment longer.
  await expect(more).toHaveCount(1);
  await more.click();
  await page.locator('app-more-menus').getByText('Community').click();
  // Callers go on to check that things are absent. Without this wait, such a check would pass on a
  // page that is still empty.
  await expect(community(page).getByRole('heading', { name: 'Event', exact: true })).toBeVisible();
}

test(
  'a member joins, pays and sees the card',
  { tag: '@wide' },
  async ({ page, signInAs, expectAccessible }) => {
    await signInAs('sari@skyvale.test');
    await openCommunity(page);
    await expectAccessible();

    await button(community(page), /Join Now/).click();
    await press(page.locator('app-valesport-detail'), 'Join Now');
    const registration = page.locator('app-valesport-register');
    await expect(registration).toBeVisible();
    // After this step back, the way starts again at the community's own button and passes through
    // the detail a second time.
    await page.goBack();
    await button(community(page), /Join Now/).click();
    await press(page.locator('app-valesport-detail'), 'Join Now');
    // No hobby is chosen yet, so this has to end in a message instead of the payment.
    await press(registration, 'Join Now');
    await expect(page.getByText('please fill your hobby')).toBeVisible();
    await expectAccessible();

    // Chooses a sport in the selection that the registration opens. Its confirming button is also
    // called “Join Now”, so the press is confined to `sports`. The last wait keeps the next step
    // from submitting the form before the choice has arrived there.
    const choose = async (hobby: string) => {
      await button(registration, 'Your Hobby').click();
      const sports = page.locator('app-valesport-program-select');
      await sports.getByRole('radio', { name: hobby }).click();
      await press(sports, 'Join Now');
      await expect(button(registration, 'Your Hobby')).toContainText(hobby);
    };
    await choose('Cycling');
    await press(registration, 'Join Now');
    await expect(total(page)).toHaveText('180,000');

    // Back from the payment, the form has to keep its choice.
    await page.goBack();
    await expect(button(registration, 'Your Hobby')).toContainText('Cycling');
    // The community knows the member by now, and takes no other number.
    await expect(registration.getByLabel('Phone Number')).toBeDisabled();
    await choose('Badminton');
    // "Forward" must not lead to the payment for the other sport.
    await page.goForward();
    // Works only if the registration is still on the screen, so it fails if “forward” has opened
    // the old payment.
    await press(registration, 'Join Now');
    const code = await payByCard(page);
    await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);

    await page.goto('/members/book');
    await openCommunity(page);
    await expect(community(page).getByText('Program ValeSport')).toHaveCount(0);
    await button(community(page), 'VALESPORT').click();
    const account = page.locator('app-valesport-account');
    // The `s` flag lets `.*` run across line breaks between the name and the number.
    // “VS12345678/Valid Thru March 05, 2030” would match, but a day with a single digit would not.
    await expect(account).toContainText(/Sari Wulandari.*VS\d{8}\/Valid Thru \w+ \d\d, \d{4}/s);
    await expectAccessible();
  },
);

test('a membership that was left unpaid is paid later, after a look at something else', async ({
  page,
  signInAs,
  expectAccessible,
}) => {
  await signInAs(demoSportMembers.hasToPay);
  await openCommunity(page);
  const pending = community(page).getByText(/Booking Code: \w{6}/);
  // Relies on the text ending with the code: “Booking Code: ABC123” gives “ABC123”. It is compared
  // below to show that the later payment settles this booking and doesn't make a new one.
  const code = (await pending.innerText()).slice(-6);

  await button(community(page), 'Pending Payment').click();
  const ways = page.locator('app-valesport-payment');
  await expect(button(ways, /^Indomart.*Not available right now/)).toBeDisabled();
  await expectAccessible();
  const summary = page.locator('app-valesport-payment-summary');
  await button(ways, /^OVO/).click();
  // Takes back the first choice, so that the summary and the payment page have to follow the
  // second one.
  await press(summary, 'Change Payment');
  await button(ways, /^ShopeePay/).click();
  await expect(summary).toContainText(/ShopeePay.*Rp 180,000/s);
  await expectAccessible();
  await press(summary, 'Pay Now');
  await expect(payment(page).locator('app-wp-term')).toContainText('ShopeePay');
  await expect(total(page)).toHaveText('180,000');

  // Leaves the payment page without paying; the community has to offer the payment again.
  await page.goto('/members/book');
  await openCommunity(page);
  await community(page).locator('ion-button', { hasText: 'Pay Now' }).click();
  expect(await payByCard(page)).toBe(code);
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);

  await page.goto('/members/book');
  await openCommunity(page);
  // `pending` is looked up anew at this point, so it can be used across page loads.
  await expect(pending).toHaveCount(0);
  await expect(button(community(page), 'VALESPORT')).toBeVisible();
});

test('a guest reads about an event, finds the way back, and is led to the sign-in', async ({ page }) => {
  await page.goto('/valesport');
  const event = page.locator('app-valesport-feed');
  // The page of an event is left like any other, although its address doesn't name the event.
  for (const leave of [() => button(event, 'Back').click(), () => page.goBack()]) {
    await button(community(page), 'Bromo Trail Weekend').click();
    await expect(event.getByRole('heading', { name: 'Bromo Trail Weekend' })).toBeVisible();
    await leave();
    await expect(event).toHaveCount(0);
    // The address is the same with the event open or closed, so only the check before this one
    // shows that the event was left.
    await expect(page).toHaveURL('/valesport');
  }

  // A pattern is used as it stands, while a string would match anywhere in a name and in upper or
  // lower case.
  await button(community(page), /^ValeSport/).click();
  await press(page.locator('app-valesport-landing-page'), 'Continue');
  await expect(page).toHaveURL('/public/login?redirect=%2Fvalesport');
});
