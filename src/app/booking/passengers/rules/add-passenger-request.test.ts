/*
 * Pins down the request that adds passengers, as it looks after serialising, and the text that
 * lists their last trips. Most tests call `sent`, which builds a search with one infant, fills
 * guest entries with the typed values and returns the parsed JSON.
 */
import type { Booking } from 'contract/reservation';
import { clock } from '../../../core/dates/clock';
import { emptySearch, type Trip } from '../../../travel/search/flight-search-request';
import { addPassengerRequest, lastTripText } from './add-passenger-request';
import { guestContact, guestEntries } from './guest-start';
import { blankEntry, type PassengerEntry } from './passenger-entry';

// Some tests set a fixed day, which would otherwise leak into the next ones.
afterEach(() => clock.reset());

/** As it goes over the wire. */
function sent(Trip: Trip, typed: Partial<PassengerEntry> = {}) {
  const search = { ...emptySearch(), Trip, Infant: 1, Departure: 'CGK' };
  // The typed values go over adult and infant alike.
  const entries = guestEntries(search).map((entry) => ({ ...entry, ...typed }));
  const journeys = [{ journeykey: 'there' }, { journeykey: 'back' }];
  const contact = { ...guestContact, PhoneNoCode: '62', PhoneNo: '0812-3456-7890' };
  const list = { search, journeys, entries, contact, username: 'a@b.test', wantsNews: false };
  // Serialising drops undefined fields and keeps null, which the `not.toHaveProperty` checks rely
  // on.
  return JSON.parse(JSON.stringify(addPassengerRequest(list)));
}

it.each<[Trip, string, string]>([
  ['OneWay', 'there', 'there'],
  ['RoundTrip', 'there.back', 'there^back'],
])('names the journeys of a %s', (trip, JourneySellKey, SegmentSellKey) => {
  // `sent` passes two journeys each time, so the one-way row also shows that the second is left
  // out.
  expect(sent(trip)).toMatchObject({ JourneySellKey, SegmentSellKey });
});

it('gives dates to who has no passport, and keeps null apart from what was never set', () => {
  // Month 0 is January. The expected expiry is 600 days after this day, and the date of issue 200
  // days before it.
  clock.set(new Date(2025, 0, 15, 12));
  const [adult] = sent('OneWay').AdultPassenger;
  expect(adult).toMatchObject({
    PassportExpDate: '2026-09-07',
    PassportIssuedDate: '2024-06-29',
    PassportBirthCountry: null,
    ResidentCountry: null,
    CompanyName: '',
    DepStation: 'CGK',
  });
  for (const field of ['FullAddress', 'TripPurpose', 'IsUpdate', 'Sex'])
    expect(adult).not.toHaveProperty(field);
});

it.each([
  ['P', { PassportIssuedByCode: 'SG', ResidentCountry: 'SG', PassportExpDate: '2025-03-31' }],
  ['KTP', { PassportIssuedByCode: null, ResidentCountry: null, PassportExpDate: '2026-09-07' }],
])('sends the details of a passport only with it, and not with a %s chosen since', (DoctypeId, expected) => {
  clock.set(new Date(2025, 0, 15, 12));
  const typed = { DoctypeId, DocIssue: 'SG', DocExp: '2025-03-31' };
  const { AdultPassenger, InfantPassenger } = sent('OneWay', typed);
  // Arrays must match in length too, so this expects exactly one adult and one infant.
  expect([...AdultPassenger, ...InfantPassenger]).toMatchObject([expected, expected]);
});

// Adult 0 is a real choice and must not turn into null. Nor may null be simply converted, as
// `Number(null)` is 0.
it.each([
  [null, null],
  ['0', 0],
  ['1', 1],
])('puts the infant of adult %s on lap %s', (chosen, InfantWith) => {
  const [infant] = sent('OneWay', { AdtNumber: chosen }).InfantPassenger;
  expect(infant).toMatchObject({ InfantWith, Dob: '' });
  expect(infant).not.toHaveProperty('Title');
});

it('sends a number as it follows the country code', () => {
  // From '0812-3456-7890' the hyphens and the leading 0 go, as '62' stands before it.
  expect(sent('OneWay').PaxContact).toMatchObject({ PhoneNo: '81234567890', Phone: '81234567890' });
});

it('finds the last trips of passengers by type and first name', () => {
  const booked = (paxType: string, passengerNumber: number) => ({
    passengerNumber,
    passengerTypeInfo: { paxType },
    names: [{ firstName: 'SARI' }],
  });
  // `map` passes the index as `passengerNumber`, so the adult has 0 and the child of the same name
  // 1.
  const passengers = ['ADT', 'CHD'].map(booked) as Booking['passengers'];
  const sari = { ...blankEntry('ADT'), FirstName: 'Sari' };
  // An entry without a trip still gets its place, as `1~`, while a blank entry matches nobody and
  // adds nothing.
  expect(lastTripText(passengers, [{ ...sari, LastTrip: 'Bandung' }, sari])).toBe('LastTrip#1~Bandung^1~');
  expect(lastTripText(passengers, [blankEntry('ADT')])).toBe('LastTrip#');
});
