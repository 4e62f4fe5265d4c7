/*
 * Checks the reading, formatting and reckoning of dates against two pieces of shared state: the
 * app's clock, which a test can stop at an instant, and the TZ variable, which sets the time zone
 * of the device. Both are put back after each test, so the tests don't depend on their order.
 * Expected values made by `new Date(year, month, …)` are local times with months from 0, so 11 is
 * December.
 */
import { clock } from './clock';
import * as DateUtils from './date-utils';

const { dateTostring, toDate, toDateFromString } = DateUtils;

afterEach(() => {
  clock.reset();
  vi.unstubAllEnvs();
});

const inZone = (zone: string) => vi.stubEnv('TZ', zone);

it('writes now with the offset of the device', () => {
  inZone('Asia/Jakarta');
  clock.set('2021-08-01T03:00:00.250Z');
  expect(DateUtils.getNow()).toBe('2021-08-01T10:00:00+07:00');
  expect(DateUtils.getNowTime()).toBe('10:00');
  expect(toDate()).toEqual(new Date('2021-08-01T03:00:00.250Z'));
  inZone('America/St_Johns');
  // Behind UTC the sign is written apart from the digits: 03:00 less 2:30 is 00:30.
  expect(DateUtils.getNow()).toBe('2021-08-01T00:30:00-02:30');
});

it('keeps the digits of a station time, and shows an instant on the clock of the device', () => {
  inZone('Europe/Berlin');
  // Berlin's clocks skip this half hour.
  expect(dateTostring('2026-03-29T02:30:00', 'DD MMM HH:mm', 'en')).toBe('29 Mar 02:30');
  // 19:30 UTC on the 28th, before the change to summer time, so Berlin is one hour ahead.
  expect(dateTostring('2026-03-29T02:30:00+07:00', 'DD MMM HH:mm', 'en')).toBe('28 Mar 20:30');
  expect(dateTostring(new Date('2026-03-28T23:30:00Z'))).toBe('2026-03-29');
});

it.each(['Asia/Makassar', 'Europe/Berlin'])('writes the airline’s day for a device in %s', (zone) => {
  inZone(zone);
  // 17:30 UTC is 00:30 on 3 May in Jakarta. The texts without an offset keep their digits, and the
  // "-03" of a bare date must not pass for an offset.
  for (const end of ['2027-05-02T17:30:00Z', '2027-05-03', '2027-05-03T00:00:00', '2027-05-03T23:59:59'])
    expect(DateUtils.airlineTime(end, 'D MMM')).toBe('3 May');
});

it('names days and months in the language that is asked for', () => {
  expect(dateTostring('2026-05-20', 'ddd, DD MMMM YYYY', 'en')).toBe('Wed, 20 May 2026');
  expect(dateTostring('2026-05-20', 'ddd, DD MMMM YYYY', 'id-ID')).toBe('Rab, 20 Mei 2026');

  clock.set('2026-05-20T12:00:00Z');
  expect(DateUtils.getTimeAgo('2026-05-20T10:00:00Z')).toBe('2 hours ago');
  expect(DateUtils.getTimeAgo('2026-05-20T10:00:00Z', 'id-ID')).toBe('2 jam yang lalu');
});

it('reads texts by a pattern', () => {
  expect(toDateFromString(' 20/12/2026 05:30 ', 'DD/MM/YYYY HH:mm')).toEqual(new Date(2026, 11, 20, 5, 30));
  expect(toDateFromString('2026-12-20T05:30:15', 'YYYY-MM-DDTHH:mm:ss')).toEqual(
    new Date(2026, 11, 20, 5, 30, 15),
  );
  expect(toDateFromString('2026-12-20T05:30:15', 'YYYY-MM-DD')).toEqual(new Date(2026, 11, 20));
  // parseInt finds no digits and gives NaN, so the result is an invalid Date, not an exception.
  for (const text of ['', 'tomorrow at noon']) {
    expect(toDateFromString(text, 'YYYY-MM-DD HH:mm').getTime()).toBeNaN();
  }
});

it('moves dates by the calendar', () => {
  expect(toDate(2024, 2, 0)).toEqual(new Date(2024, 1, 29));
  expect(DateUtils.dateAddDay('2026-03-01', -1)).toEqual(new Date(2026, 1, 28));
  // 2025 has no 29 February, so the day is cut to the last of the month.
  expect(DateUtils.dateAdd('2024-02-29', 1, 'years')).toEqual(new Date(2025, 1, 28));
  const halfAnHourEarlier = new Date(2026, 11, 19, 23, 50);
  for (const unit of ['m', 'minutes'] as const) {
    expect(DateUtils.dateAdd('2026-12-20T00:20:00', -30, unit)).toEqual(halfAnHourEarlier);
  }
});

it('counts whole units, cut toward zero', () => {
  // −59 minutes is cut to 0 hours; rounding down would give −1.
  expect(DateUtils.hoursCompare('2026-01-01T10:00', '2026-01-01T10:59')).toBe(0);
  expect(DateUtils.minutesCompare('2026-01-01T10:00:00', '2026-01-01T10:16:59')).toBe(-16);
  expect(DateUtils.dayCompare('2026-01-03T23:00', '2026-01-01')).toBe(2);
  expect(DateUtils.monthCompare('2026-03-14', '2024-03-15')).toBe(23);
  expect(DateUtils.dateDiff('2026-01-01T10:00:00', '2026-01-01T10:00:01')).toBe(1000);
  expect(DateUtils.IsSameDate('2026-01-01T10:00', '2026-01-01T11:00')).toBe(false);
});

it('tells the age of a traveller, and no age without a birthday', () => {
  clock.set(new Date(2026, 6, 1));
  expect(DateUtils.getMonthAge('2024-07-02')).toBe(23);
  expect(DateUtils.getAge('2008-01-01')).toBeCloseTo(18.5);
  // undefined isn't among these, since it stands for now and would give the age 0.
  for (const missing of ['', null, 'unknown']) {
    expect(DateUtils.getMonthAge(missing)).toBeNaN();
    expect(DateUtils.getAge(missing)).toBeNaN();
  }
});

it('leaves the ends out of a range, or takes them in', () => {
  const week = ['2026-01-01', '2026-01-07'] as const;
  const table = [
    ['2026-01-01', false, true],
    ['2026-01-01T00:00:01', true, true],
    ['2026-01-07', false, true],
    ['2026-01-07T00:00:01', false, false],
    ['', false, false],
  ] as const;
  for (const [date, within, withEnds] of table) {
    expect(DateUtils.isDateInRange(date, ...week), date).toBe(within);
    expect(DateUtils.isDateInRangeAndEquals(date, ...week), date).toBe(withEnds);
  }
  // An undefined end leaves the range open, but null is an invalid date, whose difference is NaN,
  // so the comparison fails.
  expect(DateUtils.isDateInRange('2026-01-02', '2026-01-01', undefined)).toBe(true);
  expect(DateUtils.isDateInRange('2026-01-02', '2026-01-01', null)).toBe(false);
});

it('marks Sundays for the calendars', () => {
  expect(['2021-08-01', '2021-08-02'].map(DateUtils.IsDateMonday)).toEqual([true, false]);
});

it('shows an instant at an offset in minutes or hours', () => {
  // 7 is below 16 and taken as hours, 420 as minutes.
  for (const offset of [7, 420]) {
    expect(DateUtils.getTimeUtc('2026-12-19T22:30:00Z', offset)).toBe('2026-12-20 05:30');
  }
});
