import type { Page } from '@playwright/test';
import { press } from './support/controls.ts';
import { expect, test } from './support/test.ts';

/** Takes a flight of the open direction, by way of its details. */
async function takeFlight(page: Page): Promise<void> {
  await page.locator('app-journey-card').getByRole('button', { name: /IDR/ }).first().click();
  await press(page, 'Select');
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

test('the winner of a festival ticket claims it and chooses the flights', async ({
  page,
  expectAccessible,
}) => {
  await page.goto('/promobnv');
  await expectAccessible();
  await page.getByRole('textbox', { name: 'Email' }).fill('wahyu@festival.test');
  await page.getByRole('textbox', { name: 'Full Name' }).fill('Wahyu Nugroho');
  await press(page, 'Claim');

  await expect(page.getByRole('button', { name: /^From CGK Jakarta/ })).toBeVisible();
  await expectAccessible();
  await press(page, 'Search');

  const directions = page.getByRole('heading', { level: 2 }).getByRole('button');
  await expect(directions).toHaveText([/Jakarta - Surabaya/, /Surabaya - Jakarta/]);
  await expectAccessible();
  await press(page, 'Next');
  await expect(page.getByText('Please choose flight first')).toBeVisible();
  await takeFlight(page);
  await expect(directions.last()).toHaveAttribute('aria-expanded', 'true');
  await takeFlight(page);

  await press(page, 'Next');
  await expect(page.getByRole('heading', { name: 'Passenger List' })).toBeVisible();
  await expect(page.getByText('Wahyu Nugroho').first()).toBeVisible();
});
