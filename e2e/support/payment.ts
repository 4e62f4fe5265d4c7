import { expect, type Locator, type Page } from '@playwright/test';
import { button } from './controls.ts';
import { declineRating } from './itinerary.ts';

/** The payment hub, or the step that it shows in its place. */
export const payment = (page: Page) => page.locator('app-mmb-payment');

export const method = (page: Page, name: string): Locator => button(payment(page), name);

/** The total in the header, as it is written: "1,250,000". */
export const total = (page: Page) => payment(page).locator('app-header app-price b');

export async function enterVoucher(page: Page, number: string): Promise<void> {
  const sheet = page.locator('app-voucher-payment');
  if (!(await sheet.count())) await method(page, 'Get a discount').click();
  await sheet.getByLabel('Your Voucher').fill(number);
  await button(sheet, 'Redeem').click();
}

/** Chooses a way to pay, and accepts its terms. Resolves to the button that pays. */
export async function acceptTerms(page: Page, name: string): Promise<Locator> {
  await method(page, name).click();
  await payment(page).getByRole('checkbox').click();
  return method(page, 'Pay Now');
}

/** Pays the hub's total on the gateway's page, and returns by its link. */
async function payAtGateway(page: Page): Promise<Page> {
  const payNow = await acceptTerms(page, 'Credit Card');
  const amount = await total(page).innerText();
  const opened = page.waitForEvent('popup');
  await payNow.dblclick();
  const gateway = await opened;
  await gateway.getByRole('button', { name: new RegExp(`^Pay \\D+${amount}$`) }).click();
  await gateway.getByRole('link', { name: 'Back to Skyvale' }).click();
  return gateway;
}

/** Pays by card, and resolves to the booking's code. */
export async function payByCard(page: Page): Promise<string> {
  const gateway = await payAtGateway(page);
  const status = page.locator('app-payment-status');
  const code = await status.locator('.code').innerText();
  await button(status, 'Check Your payment').click();
  // The next payment would use the same window if it was still open.
  await gateway.close();
  return code;
}

/** Pays for a hotel by card. Its page notices by itself that the payer is back. */
export async function payHotelByCard(page: Page): Promise<string> {
  await payAtGateway(page);
  return arriveAtHotelItinerary(page);
}

export async function arriveAtHotelItinerary(page: Page): Promise<string> {
  await expect(page).toHaveURL(/\/public-itin-hotel\?pnr=\w{6}/);
  return new URL(page.url()).searchParams.get('pnr')!;
}

/** Waits for the itinerary after a payment, and resolves to the booking's code. */
export async function arriveAtItinerary(page: Page): Promise<string> {
  await expect(page).toHaveURL(/\/public-itinerary\?pnr=\w{6}/);
  await declineRating(page);
  return new URL(page.url()).searchParams.get('pnr')!;
}
