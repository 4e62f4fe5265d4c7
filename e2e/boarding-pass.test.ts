/*
 * Checks in travellers and compares their boarding passes with what the airline knows: the
 * barcodes as a decoder reads them from a screenshot, and the times as text. The first test covers
 * the screen, the print and the way back to the list; the second covers times and large text on a
 * phone far from the airports. Both go from the booking through the conditions to the list of
 * passes, and open a pass from there. Expected values come from the ticket in sight or from the
 * airline's answer, not from fixed dates.
 */
import { readFileSync } from 'node:fs';
import type { Page, PageScreenshotOptions } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import type { StationDetailsResponse } from '../contract/reservation.ts';
import { acceptConditions, choice, findBooking, startPage } from './support/check-in.ts';
import { button, press } from './support/controls.ts';
import { itinerary, openItinerary } from './support/itinerary.ts';
import { expect, test } from './support/test.ts';
import { transitionsEnd } from './support/transitions.ts';

const list = (page: Page) => page.locator('app-boarding-pass');
const passes = (page: Page) => page.locator('app-flight-boarding-pass-print-boarding');

/** Reads the barcodes in sight, as a gate would. The decoder is independent of the airline's encoder. */
async function scan(page: Page, options?: PageScreenshotOptions): Promise<string[]> {
  // Hands the decoder's binary over from the installed package; by default the library would fetch
  // it over the network. The copy into a new Uint8Array gives it a buffer of exactly its own size,
  // which the buffer behind a Node Buffer needn't have.
  const decoder = readFileSync(new URL(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm')));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(decoder).buffer } });
  // In the middle of a transition, the screenshot could show a barcode that is moving or half
  // covered.
  await transitionsEnd(page);
  const found = await readBarcodes(await page.screenshot(options), { formats: ['PDF417'] });
  return found.map(({ text }) => text);
}

test.describe('On a small phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('a gate reads name, code, flight and seat off the pass', async ({
    page,
    airline,
    expectAccessible,
  }) => {
    const booking = await airline.booking('family');
    await page.goto('/public/checkin-customer');
    await findBooking(page, booking);
    await acceptConditions(page);
    await choice(page).getByRole('checkbox').first().click();
    // Listens before Done is pressed and is awaited before the pass is opened, so that the seat
    // has been assigned by the time it is read.
    const seated = page.waitForResponse(/AssignSeatAtCheckinPassenger/);
    await press(choice(page), 'Done');
    await press(page, 'See Boarding Pass');
    await seated;
    await press(page, 'OK, Got It');
    // An impatient double tap has to open the passes once. A second copy of the page would bring
    // more than the two barcodes expected below.
    await button(list(page), /Ayu Wijaya/).dblclick();

    const barcodes = passes(page).getByRole('img', { name: 'Barcode for the gate' });
    await expect(barcodes).toHaveCount(2);
    const ticket = passes(page).locator('app-ticket').first();
    // The barcode has fields of fixed width: a flight shown as ZV417 is expected as 0417, and a
    // seat 12A as 012A. The name is filled up to 20 characters, so WIJAYA/AYU is followed by ten
    // spaces.
    const number = (await ticket.getByText(/^ZV\d+$/).innerText()).slice(2).padStart(4, '0');
    const seat = (await ticket.locator('.holder dd').innerText()).padStart(4, '0');
    const read = (name: string, place: string) =>
      expect.stringMatching(`^M1${name.padEnd(20)}E${booking.code} CGKDPSZV ${number} \\d{3}Y${place}`);

    // The first barcode is completely visible without scrolling.
    await expect(barcodes.first()).toBeInViewport({ ratio: 1 });
    // The comparison is with a list of one: a second barcode in sight would fail it, as a gate's
    // reader could pick the wrong one.
    expect(await scan(page)).toEqual([read('WIJAYA/AYU', seat)]);
    await expectAccessible();
    await barcodes.last().scrollIntoViewIfNeeded();
    expect(await scan(page)).toEqual([read('WIJAYA/NARA', 'INF')]);

    // A print has the whole page.
    await page.emulateMedia({ media: 'print' });
    const both = [read('WIJAYA/AYU', seat), read('WIJAYA/NARA', 'INF')];
    expect(await scan(page, { fullPage: true })).toEqual(both);
    await page.emulateMedia({ media: null });

    // Back on the list, the notice isn't shown again, and the others can still be checked in.
    await button(passes(page), 'Back').dblclick();
    await expect(passes(page)).toHaveCount(0);
    await button(list(page), /Hendra Wijaya/).click();
    await expect(button(startPage(page), 'Next')).toBeVisible();
  });
});

test.describe('On a phone in another time zone', () => {
  // Los Angeles is 14 or 15 hours behind Jakarta, so a time converted to the phone's zone would
  // differ clearly from the airport's.
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('a member reads the times of the airports', async ({ page, airline, signInAs }) => {
    const booking = await airline.booking('checkedIn');
    await signInAs('sari@skyvale.test');
    await page.goto('/members/checkinhome');
    await findBooking(page, booking);
    await acceptConditions(page);
    const told = page.waitForResponse(/GetStationDetails/);
    await press(choice(page), 'Boarding Pass');
    const [stations] = (await (await told).json()) as StationDetailsResponse;
    const { std, sta } = stations!.journeyStationDetail[0]!.segmentStationDetail[0]!;
    // Cuts hours and minutes out of the text, 14:05 from 2040-03-01T14:05:00. No Date is involved,
    // so no time zone can shift the expected values.
    const [leaves, arrives] = [std.slice(11, 16), sta.slice(11, 16)];
    // Boarding starts 30 minutes before departure. The Z makes both parsing and printing use UTC,
    // so the zone of the computer cancels out: 14:05 becomes 13:35.
    const boards = new Date(Date.parse(`${std}Z`) - 30 * 60_000).toISOString().slice(11, 16);
    const day = std.slice(8, 10);
    // The itinerary writes a dot between hours and minutes.
    const line = new RegExp(`^${leaves}DPS${day} .*${arrives}CGK$`.replaceAll(':', '[:.]'));

    await press(page, 'OK, Got It');
    await expect(list(page).locator('app-route-line')).toHaveText(line);

    await button(list(page), /Sari/).click();
    await expect(passes(page).locator('.times')).toHaveText(`Departs ${leaves} Arrives ${arrives}`);
    await expect(passes(page).locator('.band dd').first()).toHaveText(new RegExp(`${day} .*, ${boards}`));
    // Large text doesn't push the seat over the ticket's edge.
    await page.setViewportSize({ width: 390, height: 1600 });
    // Doubles the text size on a narrow screen. The height of 1600 leaves room downwards, so a
    // seat that isn't fully in view has been pushed out sideways.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expect(passes(page).locator('.holder .figure')).toBeInViewport({ ratio: 1 });

    // The itinerary has to show the same line as the list of passes, so the two can't disagree
    // about the zone.
    await openItinerary(page, booking.code);
    await expect(itinerary(page).locator('app-route-line').first()).toHaveText(line);
  });
});
