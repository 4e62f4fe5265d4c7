// Tests the controls of the airline. If one of these fails, journeys pass or fail for the wrong reason.
import type { Page } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import type { CalendarPriceEntry } from '../contract/routes.ts';
import { expect, test } from './support/test.ts';

const { loginTestUser, source } = readConfig();

/** Requests a password mail in the browser. Resolves to the status, or to "broken" without an answer. */
function askForMail(page: Page, token: string): Promise<number | 'broken'> {
  return page.evaluate(
    async ({ token, body }) => {
      try {
        const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
        const answer = await fetch('/api/v2.0/account/reset-password', { method: 'POST', headers, body });
        await answer.json();
        return answer.status;
      } catch {
        return 'broken';
      }
    },
    { token, body: JSON.stringify({ Email: loginTestUser, Source: source }) },
  );
}

test('a call takes effect although its answer is lost', async ({ page, airline }) => {
  await page.goto('/public/login');
  const token = await airline.guestToken();
  await airline.fail({ path: 'reset-password', losesAnswer: true });
  // Had the browser repeated the request by itself, the second one would have been answered.
  expect(await askForMail(page, token)).toBe('broken');
  expect((await airline.mailTo(loginTestUser)).link).toContain('reset-password');
  expect(await askForMail(page, token)).toBe(200);
});

test.describe('one after the other, with the same airline', () => {
  test.describe.configure({ mode: 'serial' });
  const fares = '/api/booking/GetNewCalendarPrice?dep=CGK&arr=DPS&st=2040-03-01&ed=2040-03-31';

  test('a journey sets the clock, and leaves a fault behind', async ({ airline }) => {
    await airline.setClock('2040-03-20T00:00:00+07:00');
    const [first] = await airline.ask<CalendarPriceEntry[]>(fares);
    expect(first?.date).toBe('2040-03-20T00:00:00');
    await airline.fail({ path: 'GetNewCalendarPrice', status: 500 });
  });

  test('the next one finds neither', async ({ airline }) => {
    expect(await airline.ask<CalendarPriceEntry[]>(fares)).toEqual([]);
  });
});
