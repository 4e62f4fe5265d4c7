/*
 * Fills in the passengers' page for guests and for a member, and compares what the app sends with
 * what the airline holds afterwards. A test reaches the page through a search, opens the sheet of
 * one passenger at a time, saves it and submits the whole list. Submitting yields both the request
 * and the stored passengers, so that a mistake can show on either side. The other tests leave that
 * straight path: by going back, by closing the sheet unsaved, by a refused name and by a reload.
 */
import type { Locator, Page } from '@playwright/test';
import type { AddPassengerRequest } from '../contract/passengers.ts';
import type { BookingRecord } from '../contract/reservation.ts';
import { button } from './support/controls.ts';
import { answerSeatOffer } from './support/extras.ts';
import {
  chooseCountry,
  chooseLikelyDay,
  chooseOption,
  goToExtras,
  goToPassengers,
  openPassenger,
  passengerSheet,
  savePassenger,
  submitPassengers,
} from './support/passengers.ts';
import { expect, test } from './support/test.ts';

const field = (sheet: Locator, name: string) => sheet.getByRole('textbox', { name });
const terms = (sheet: Locator) => sheet.getByRole('checkbox', { name: 'By clicking submit' });

/**
 * Filling replaces what a field holds, so an empty string clears it, and a second call corrects an
 * earlier name.
 */
async function name(sheet: Locator, first: string, last: string): Promise<void> {
  await field(sheet, 'First Name').fill(first);
  await field(sheet, 'Last Name').fill(last);
}

/** Submits the page. Resolves to the request, and to the passengers that the airline has afterwards. */
async function submit(page: Page) {
  // Both waits start before the page is submitted, since a quick request or answer would otherwise
  // be over before anybody listened.
  const request = page.waitForRequest(/AddPassengerInfo/);
  const answer = page.waitForResponse(/GetBookingFromStateAll/);
  await submitPassengers(page);
  const { passengers } = ((await (await answer).json()) as BookingRecord).bookingInfo.booking;
  // The answer arrives before the page has changed. Waiting for the page to go keeps the caller's
  // next step from landing on it.
  await expect(page.locator('app-contact')).toBeHidden();
  return { sent: (await request).postDataJSON() as AddPassengerRequest, passengers };
}

test('a guest names a family with an infant', { tag: '@wide' }, async ({ page, expectAccessible }) => {
  await page.goto('/public/bookcustomer');
  // The companions come on top of the first adult, so the rows are 1 and 2 for the adults and 3
  // for the infant.
  await goToPassengers(page, { from: 'CGK', to: 'DPS', companions: ['Adult', 'Infant'] });
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await expectAccessible();

  const sheet = await openPassenger(page, 1);
  await chooseOption(page, 'Title', 'Mrs.');
  // The last name stays empty on purpose: saving must then move the focus to it.
  await name(sheet, 'Dewi', '');
  await field(sheet, 'Email Address').fill('dewi@example.test');
  // The hyphen is dropped while typing. The six digits that remain are too few, which brings up
  // the message about eight digits below.
  await field(sheet, 'Phone Number').fill('9123-45');
  await expect(field(sheet, 'Phone Number')).toHaveValue('912345');
  await chooseCountry(page, 'Country Code', 'Singapore');
  await sheet.getByRole('button', { name: 'Save' }).click();
  await expect(field(sheet, 'Last Name')).toBeFocused();
  await expect(sheet.getByText('Have at least 8 digit number')).toBeVisible();
  await expectAccessible();

  // Typed on the keyboard and not filled in, so it only arrives if the focus really is in the last
  // name. The tags must show up as plain characters in the list.
  await page.keyboard.type('<b>Lestari</b>');
  await expect(sheet.getByText('Please fill enter lastname')).toBeHidden();
  await field(sheet, 'Phone Number').fill('91234567');
  await terms(sheet).click();
  await sheet.getByRole('checkbox', { name: 'Skyvale Airlines' }).click();
  await savePassenger(page);
  await expect(page.getByText('1. Mrs. Dewi <b>Lestari</b>')).toBeVisible();

  await openPassenger(page, 2);
  await name(sheet, 'Sutrisno', '');
  // With this box ticked, the single name serves as both names: the parent's option below reads
  // "Mr. Sutrisno Sutrisno", and the airline holds it as the last name.
  await sheet.getByRole('checkbox', { name: 'no family name' }).click();
  await sheet.getByRole('button', { name: 'Save' }).click();
  await expect(terms(sheet)).toBeFocused();
  await terms(sheet).click();
  await savePassenger(page);

  await openPassenger(page, 3);
  await chooseOption(page, 'Sex', 'Female');
  await name(sheet, 'Sinta', 'Lestari');
  await chooseLikelyDay(page, 'Birthday');
  // Ties the infant to the second adult, which decides where the airline's answer has to show it.
  await chooseOption(page, 'Parent', 'Mr. Sutrisno Sutrisno');
  await terms(sheet).click();
  await savePassenger(page);

  const { sent, passengers } = await submit(page);
  await expect(page).toHaveURL('/public/mmbcustomer');
  expect(sent).toMatchObject({
    isSpam: true,
    PaxContact: { Email: 'dewi@example.test', PhoneNoCode: '65', Phone: '91234567' },
  });
  // The array must match in length too: three people were named, but the infant is stored within
  // the second adult and not as a third passenger.
  expect(passengers).toMatchObject([
    { names: [{ title: 'MRS', firstName: 'Dewi' }] },
    { names: [{ lastName: 'Sutrisno' }], infant: { names: [{ firstName: 'Sinta' }] } },
  ]);
});

test(
  'who is corrected after a look at the extras flies under the new name',
  { tag: '@wide' },
  async ({ page }) => {
    await page.goto('/public/bookcustomer');
    await goToExtras(page, { from: 'CGK', to: 'DPS', companions: ['Adult'] });
    const sheet = passengerSheet(page);
    // However the sheet is closed, it keeps what was typed.
    const ways = {
      // Each key is the first name to type, and its function the way to close the sheet
      // afterwards. Only this way saves, so only here are the terms accepted.
      Agus: async () => {
        await terms(sheet).click();
        await savePassenger(page);
      },
      Bayu: () => page.goBack(),
      Citra: () => page.keyboard.press('Escape'),
    };
    // The entries come in the order in which they are written, so Citra is the name that remains
    // after the last round.
    for (const [firstName, close] of Object.entries(ways)) {
      await answerSeatOffer(page);
      // Each round starts at the extras, where the submission of the round before has led, and
      // steps back to the passengers.
      await page.goBack();
      await openPassenger(page, 2);
      await field(sheet, 'First Name').fill(firstName);
      await close();
      await expect(sheet).toHaveCount(0);
      await expect(page.getByText(`2. Mr. ${firstName}`)).toBeVisible();
      await page.goForward();
      // Going forward must not skip to the extras, because the airline would then still have the
      // old name. The list has to be submitted again.
      await expect(page).toHaveURL('/public/contactcustomer');
      const { passengers } = await submit(page);
      // Index 1 is the companion in row 2.
      expect(passengers[1]?.names).toMatchObject([{ firstName }]);
    }
    await answerSeatOffer(page);
    await button(page, 'View Trip Summary').click();
    await expect(page).toHaveURL(/trip-summary/);
    // The three rounds must not have piled up in the history: one step back leads to the extras,
    // the next to the passengers, and a third to the summary before them.
    for (const address of ['/public/mmbcustomer', '/public/contactcustomer']) {
      await page.goBack();
      await expect(page).toHaveURL(address);
    }
    await expect(page.getByText('2. Mr. Citra')).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL('/public/trip-summary');
  },
);

test('a member flies abroad, with a passport for everybody', async ({ page, signInAs, expectAccessible }) => {
  await signInAs('sari@skyvale.test');
  await goToPassengers(page, { from: 'CGK', to: 'SIN', trip: 'Round Trip', companions: ['Adult'] });
  // Submitted untouched: the member is already named from the account, but the passport that a
  // trip abroad needs is missing.
  await submitPassengers(page);
  await expect(page.getByRole('alertdialog')).toContainText(
    'Mrs. Sari Wulandari Passport issued country empty',
  );
  await page.getByRole('button', { name: 'OK' }).click();

  const sheet = passengerSheet(page);
  // Serves whichever sheet is open, as the locator of the sheet isn't bound to one passenger.
  async function showPassport(number: string): Promise<void> {
    await field(sheet, 'Passport').fill(number);
    await chooseCountry(page, 'Issued Country', 'Indonesia');
    await chooseLikelyDay(page, 'Passport Expired Date');
  }

  await openPassenger(page, 1);
  // For the member, the first name is a disabled button and not a text box, so the account's name
  // can't be changed here.
  await expect(sheet.getByRole('button', { name: 'First Name' })).toBeDisabled();
  await showPassport('X1234567');
  await expectAccessible();
  await savePassenger(page);
  // Only the member's own sheet asks this after saving; the companion's below is saved without it.
  await page.getByRole('button', { name: 'Yes, save data' }).click();

  await openPassenger(page, 2);
  await name(sheet, 'Agus', 'Setiawan');
  await showPassport('Y7654321');
  await savePassenger(page);

  const { sent, passengers } = await submit(page);
  // The empty object stands for a first document whose content doesn't matter here. The passport
  // must come second for both passengers, and only the member's entry is checked for being an
  // update.
  expect(sent.AdultPassenger).toMatchObject([
    { IsUpdate: true, PassportIssuedByCode: 'ID', TravelDocs: [{}, { DocType: 'P', DocNumber: 'X1234567' }] },
    { TravelDocs: [{}, { DocType: 'P', DocNumber: 'Y7654321' }] },
  ]);
  expect(passengers.map(({ names }) => names[0]?.firstName)).toEqual(['Sari', 'Agus']);
});

test('a list that is refused loses nothing that was typed', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToPassengers(page, { from: 'SUB', to: 'CGK', companions: ['Infant'] });
  const sheet = await openPassenger(page, 1);
  await name(sheet, 'Zorvex', 'Quubblyx');
  await terms(sheet).click();
  await sheet.getByRole('button', { name: 'Save' }).click();
  // Being visible isn't enough: the message has to be scrolled to where the traveller sees it.
  await expect(sheet.getByText('Can not add passenger')).toBeInViewport();
  await name(sheet, 'Dewi', 'Lestari');
  // The terms aren't ticked again, so the refusal must have left them accepted.
  await savePassenger(page);

  // A sheet that is closed without saving keeps what it hasn't checked.
  await openPassenger(page, 2);
  await name(sheet, 'Sinta', '');
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  // The infant still lacks a last name, so the list is stopped with an alert and both rows are
  // kept.
  await submitPassengers(page);
  await expect(page.getByRole('alertdialog')).toContainText('Please fill the passenger name');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('1. Mr. Dewi Lestari')).toBeVisible();

  await openPassenger(page, 2);
  await expect(field(sheet, 'First Name')).toHaveValue('Sinta');
  await field(sheet, 'Last Name').fill('Lestari');
  await terms(sheet).click();
  await savePassenger(page);
  // Passengers can't be changed while they are sent.
  const tapRow = () => page.getByText('1. Mr. Dewi Lestari').click({ force: true });
  // Holds the request back until the row has been tapped, so the tap surely falls into the
  // sending. The forced click skips the checks that would otherwise wait for whatever covers the
  // row.
  await page.route(/AddPassengerInfo/, (sending) => tapRow().then(() => sending.continue()));
  const { passengers } = await submit(page);
  await expect(sheet).toHaveCount(0);
  // No parent was chosen for this infant, who belongs to the one adult there is.
  expect(passengers[0]?.infant?.names).toMatchObject([{ firstName: 'Sinta', lastName: 'Lestari' }]);
});

test('a reload leads to the search, and the next booking has passengers of its own', async ({ page }) => {
  await page.goto('/public/bookcustomer');
  await goToPassengers(page, { from: 'CGK', to: 'DPS', companions: ['Child'] });
  await page.reload();
  await expect(page).toHaveURL('/public/bookcustomer');
  // No companion this time: the child of the trip before the reload must not be asked for again,
  // or the extras would stay out of reach.
  await goToExtras(page, { from: 'SUB', to: 'UPG' });
  await expect(page).toHaveURL('/public/mmbcustomer');
});
