import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';

const on = (page: Page, screen: string) => page.locator(`.ion-page:not(.ion-page-hidden):is(${screen})`);

/** The hotel pages open by their address for whoever has a session: a guest gets one on the first page. */
async function openHotels(page: Page): Promise<void> {
  const signedIn = page.waitForResponse(/oauth/);
  await page.goto('/public/bookcustomer');
  await signedIn;
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('credentialsB2C')), 'a guest session')
    .toBeTruthy();
  await page.goto('/hotel');
}

test('a guest finds a hotel in another city and chooses a room', async ({
  page,
  airline,
  expectAccessible,
}) => {
  // Near a month's end, so that the stay lies across two.
  await airline.setClock('2027-03-20T03:00:00Z');
  await page.clock.setSystemTime('2027-03-20T03:00:00Z');
  await openHotels(page);
  const search = on(page, 'app-booking-hotel');
  await expectAccessible();

  await search.getByRole('button', { name: 'BALI' }).click();
  await page.getByRole('searchbox').fill('sle');
  await page.getByRole('button', { name: 'SLEMAN' }).click();
  await search.getByRole('button', { name: 'Check-In' }).click();
  const calendar = page.locator('app-calendar-hotel');
  await calendar.getByRole('button', { name: '30 March 2027' }).click();
  await calendar.getByRole('button', { name: 'Next' }).click();
  await calendar.getByRole('button', { name: '02 April 2027' }).click();
  await expect(search).toContainText('3 Days');
  await search.getByRole('button', { name: 'Search Hotel' }).click();

  const list = on(page, 'app-list-hotel');
  await expect(list).toContainText('30 Mar');
  await expect(list.locator('app-picture').first()).toBeVisible();
  await expectAccessible();

  // Two more friends come along.
  await list.getByRole('button', { name: 'Change' }).click();
  const modify = page.locator('app-popup-hotel');
  await modify.getByRole('button', { name: '2 Guest, 1 Room' }).click();
  const guests = page.locator('app-guest-option');
  for (const what of ['Guest', 'Guest', 'Room'])
    await guests.getByRole('group', { name: what }).getByRole('button', { name: 'One more' }).click();
  await guests.getByRole('button', { name: 'Save' }).click();
  await modify.getByRole('button', { name: 'Search Hotel' }).click();
  await expect(list).toContainText('4 Guest');

  await list.getByRole('button', { name: 'Pendopo Jati Sleman' }).click();
  const detail = on(page, 'app-detail-hotel');
  await detail.getByRole('button', { name: 'Show All Facilities' }).click();
  await expect(page.locator('app-hotel-facilities')).toContainText('Airport transfer');
  await page.locator('app-popup-hotel').getByRole('button', { name: 'Back' }).click();
  await expectAccessible();
  await detail.getByRole('button', { name: 'Select Room' }).click();

  const rooms = on(page, 'app-choose-room');
  await rooms.getByRole('button', { name: 'Deluxe King' }).first().click();
  const room = on(page, 'app-room-detail');
  await room.getByRole('tab', { name: 'Price Detail' }).click();
  await expect(room.getByRole('tabpanel', { name: 'Price Detail' })).toContainText('3 Night x 2 Room');
  await expectAccessible();
  await room.getByRole('button', { name: 'Select Room' }).click();
  await expect(page).toHaveTitle(/Preview/);
});
