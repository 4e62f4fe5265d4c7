import type { Page } from '@playwright/test';
import { Airline } from '../e2e/support/airline.ts';
import { goToPayment } from '../e2e/support/extras.ts';
import { follow } from '../e2e/support/itinerary.ts';
import { arriveAtItinerary, payByCard } from '../e2e/support/payment.ts';
import { networkRests, phone, startAsGuest, startBrowser } from './rounds.ts';

/** After so many bookings, the heap no longer grows by code that the browser compiles on its first use. */
const settled = 10;
const bookings = 20;
const most = 1.05;

/** Makes many bookings in one visit, of which nothing may stay in memory. Resolves to the goal if missed. */
export async function measureMemory(): Promise<string[]> {
  const airline = await Airline.start();
  const browser = await startBrowser();
  try {
    const page = await (await browser.newContext(phone)).newPage();
    page.setDefaultTimeout(60_000);
    // The steps come from the end-to-end tests, which skip waiting times by setting the clock.
    await page.clock.install();
    await startAsGuest(page, airline.address);
    // Waits for the other pages, which load in the background and stay: a booking doesn't leave them behind.
    await networkRests(page, 5_000);
    let before = 0;
    for (let booking = 1; booking <= bookings; booking++) {
      await goToPayment(page, { from: 'CGK', to: 'DPS' });
      await payByCard(page);
      await arriveAtItinerary(page);
      if (booking === settled) before = await heap(page);
      if (booking < bookings) await follow(page, '/public/bookcustomer');
    }
    const after = await heap(page);
    const growth = after / before;
    const [then, now] = [before, after].map((bytes) => (bytes / 1e6).toFixed(1));
    console.log(`\nThe heap of one visit\n`);
    console.log(`after ${settled} bookings ${then} MB, after ${bookings} ${now} MB: ${growth.toFixed(2)} ×`);
    return growth > most ? [`memory: over ${most} × after ${bookings} bookings`] : [];
  } finally {
    await browser.close();
    await airline.end();
  }
}

async function heap(page: Page): Promise<number> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await tools.send('Runtime.getHeapUsage');
  await tools.detach();
  return usedSize;
}
