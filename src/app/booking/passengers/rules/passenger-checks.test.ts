/*
 * Checks what keeps passengers from being sent: missing details, passports that expire too soon
 * after the trip, and infants who are too old. The message keys are cut to their last word, so
 * that the expected faults stay short.
 */
import type { TripType } from 'contract/wire';
import { clock } from '../../../core/dates/clock';
import { type CheckManner, firstRefusal, overgrownInfant, validationPax } from './passenger-checks';
import { blankEntry, type PassengerEntry } from './passenger-entry';

// The clock is shared, so a date set by one test would otherwise carry over into the next.
afterEach(() => clock.reset());

const strict: CheckManner = { needsBirthday: 'always', passportExpiring: 'expiring' };
const budi = {
  ...blankEntry('ADT'),
  Title: 'Mr.',
  FirstName: 'Budi',
  LastName: 'Santoso',
  Dob: '1984-09-02',
};
const passport = { DoctypeId: 'P', DocNumberId: 'X123', DocIssue: 'ID' };
const trip = (TripInfo: TripType, ReturnDate = '2024-06-10', Date = '2024-06-01') => ({
  ...{ TripInfo, Date, ReturnDate },
});
const lastWord = (key: string) => key.split('.').at(-1)!;

// The trip ends on 10 June, so a passport has to last until 10 December: the 9th is refused and
// the 10th passes. At home the expiry date matters only for a passport, which is why the old card
// is accepted. A missing date is reported as missing and not also as expiring.
it.each<[TripType, Partial<PassengerEntry>, string[]]>([
  ['Domestic', { DoctypeId: 'KTP', DocExp: '2020-01-01' }, []],
  ['Domestic', { DoctypeId: 'P' }, ['passport_expiry']],
  ['Domestic', { ...passport, DocExp: '2024-12-09' }, ['expiring']],
  ['International', { ...passport, DocExp: '2024-12-09' }, ['expiring']],
  ['International', { ...passport, DocExp: '2024-12-10' }, []],
  ['International', { Dob: null }, ['birthday', 'passport_number', 'passport_country', 'passport_expiry']],
])('on a %s trip %j lacks %j', (where, details, faults) => {
  expect(validationPax({ ...budi, ...details }, trip(where), strict).map(lastWord)).toEqual(faults);
});

// The empty return date sorts before the departure, so the six months run from 10 June again, with
// the same boundary.
it('counts from the departure of a trip without a return', () => {
  const faults = (DocExp: string) =>
    validationPax({ ...budi, ...passport, DocExp }, trip('International', '', '2024-06-10'), strict);
  expect([faults('2024-12-09'), faults('2024-12-10')]).toEqual([['expiring'], []]);
});

it('asks for a birthday at home only where the step wants it', () => {
  const faults = (needsBirthday: CheckManner['needsBirthday']) =>
    validationPax({ ...budi, Dob: '' }, trip('Domestic'), { ...strict, needsBirthday }).length;
  expect([faults('always'), faults('abroad')]).toEqual([1, 0]);
});

// Checking stops at the first passenger with a fault, so the blank child at the end is never
// mentioned. A missing name hides that passenger's other faults, since the sentences would have no
// name to begin with. Eka is a girl and an infant, so her title is left out.
it('speaks of the first passenger who fails, and of a missing name alone', () => {
  const refusal = (...entries: PassengerEntry[]) => firstRefusal(entries, trip('Domestic'), strict, lastWord);
  const incomplete = { ...budi, Dob: null, DoctypeId: 'P' };
  const eka = { ...budi, ...passport, PaxType: 'INF' as const, FirstName: 'Eka', Sex: 'F' };
  expect(refusal(budi, { ...eka, DocExp: '2024-12-10' })).toBeUndefined();
  expect(refusal(budi, { ...eka, DocExp: '2024-12-09' })).toBe('Eka Santoso expiring');
  expect(refusal(budi, eka)).toBe('Eka Santoso passport_expiry');
  expect(refusal(budi, { ...blankEntry('INF'), DoctypeId: 'P' })).toBe('name');
  expect(refusal({ ...incomplete, LastName: '' }, incomplete)).toBe('name');
  expect(refusal(budi, incomplete, blankEntry('CHD'))).toBe(
    'Mr. Budi Santoso birthday,Mr. Budi Santoso passport_expiry',
  );
});

// On that day a child born on 16 December 2022 is 24 whole months old and still allowed, while one
// born a day earlier has reached 25. An unknown birthday is not reported.
it.each([
  ['2022-12-16', false],
  ['2022-12-15', true],
  ['', false],
])('an infant born on "%s" is too old on 15 January 2025: %s', (Dob, isTooOld) => {
  clock.set(new Date(2025, 0, 15, 12));
  expect(!!overgrownInfant([budi, { ...blankEntry('INF'), Dob }])).toBe(isTooOld);
});
