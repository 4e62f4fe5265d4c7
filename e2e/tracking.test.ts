import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';

async function askFor(page: Page, { code, lastName }: { code: string; lastName: string }): Promise<void> {
  const sheet = page.locator('app-activity-modal');
  await sheet.getByLabel('Booking Code').fill(code.toLowerCase());
  await sheet.getByLabel('Last Name').fill(lastName);
  await sheet.getByLabel('Last Name').press('Enter');
}

test('a flight in the air is found, shared, and followed on a new device in another time zone', async ({
  page,
  airline,
  browser,
  expectAccessible,
}) => {
  const booking = await airline.booking('inTheAir');
  await page.goto('/tracking/main?code=U2FsdGVk');
  await page.getByRole('button', { name: 'Find another' }).click();
  await askFor(page, booking);
  const card = page.getByRole('button', { name: /ZV 980/ });
  await expect(page.getByRole('heading', { name: booking.code })).toBeVisible();
  await expectAccessible();
  const times = await card.innerText();

  await page.evaluate(() => {
    window.open = (address) => {
      document.body.dataset['opened'] = String(address);
      return null;
    };
  });
  await page.getByRole('button', { name: 'Share this flight' }).click();
  await page.getByRole('button', { name: 'Facebook' }).click();
  const opened = await page.locator('body[data-opened]').getAttribute('data-opened');

  const abroad = await browser.newContext({ timezoneId: 'Europe/Amsterdam' });
  const friend = await abroad.newPage();
  await friend.goto(new URL(opened!).searchParams.get('u')!);
  const sameCard = friend.getByRole('button', { name: /ZV 980/ });
  await expect(sameCard).toHaveText(times, { useInnerText: true });
  await sameCard.click();
  await expect(friend.getByRole('button', { name: 'Live Tracking' })).toBeVisible();
  await expect(friend.locator('app-detail-tracking li')).toContainText([booking.lastName]);
  await friend.locator('app-detail-tracking').getByRole('button', { name: 'Back' }).click();
  await expect(sameCard).toBeVisible();
  await abroad.close();
});

test('a link that was cut off leads on to another booking, each asked for once', async ({
  page,
  airline,
}) => {
  const lookUps: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/GetBookingByRecordLocator')) lookUps.push(request.url());
  });
  const booking = await airline.booking('leavesIn10Days');
  await page.goto('/tracking/main?code=U2FsdGVk');
  await page.getByRole('button', { name: 'Find another' }).click();
  await askFor(page, booking);

  await page.getByRole('button', { name: /Tracking/ }).click();
  await expect(page.getByText('This flight has not take off yet or it has just landed')).toBeVisible();
  expect(lookUps).toHaveLength(1);
});

test('a bag shows where it has been', async ({ page, airline, expectAccessible }) => {
  const { code } = await airline.booking('inTheAir');
  await page.goto(`/public-itinerary/trackingbag?pnr=${code}`);
  await expect(page.locator('app-bag-card li .name')).toHaveText(
    ['Bag Drop', 'Security Screening', 'Aircraft Loading'],
    { useInnerText: true },
  );
  await expectAccessible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(`/public-itinerary?pnr=${code}`);
});
