/*
 * Holds the campaign windows to their first and last days, for dates that are passed in and for
 * the day on the stopped clock.
 */
import * as DateUtils from './date-utils';
import { clock } from './clock';

afterEach(() => clock.reset());

it.each([
  ['isEventEffectiveDOI', '2021-09-09', '2021-09-13'],
  ['isEventEffectiveDOT', '2021-09-09', '2021-10-31'],
  ['isPandemicTime', '2000-07-07', '2021-10-23'],
  ['isIdulAdha1442', '2021-07-19', '2021-07-25'],
  ['isDateKV05Travel', '2022-01-01', '2022-06-30'],
] as const)('%s holds from %s to %s', (campaign, first, last) => {
  const holds = (date: DateUtils.DateInput) => DateUtils[campaign](date);
  expect([first, last].map(holds)).toEqual([true, true]);
  // Both neighbours are the limits themselves: 8 and 14 September for a window that holds from the
  // 9th to the 13th.
  expect([DateUtils.dateAddDay(first, -1), DateUtils.dateAddDay(last, 1)].map(holds)).toEqual([false, false]);
});

it('tests today for the campaigns that go by the day of booking', () => {
  const table = [
    [new Date(2021, 11, 31, 18), false],
    [new Date(2022, 0, 1), true],
    [new Date(2022, 5, 30, 23, 59), true],
    [new Date(2022, 6, 1), false],
  ] as const;
  // Only the day of the clock counts: 18:00 on 31 December becomes that day's midnight, which is
  // the limit and so outside.
  for (const [now, holds] of table) {
    clock.set(now);
    expect(DateUtils.isDateKV05Isued(), String(now)).toBe(holds);
  }
  clock.set(new Date(2021, 6, 20));
  expect(DateUtils.isIdulAdha1442()).toBe(true);
});

it('counts the days of the lounge code', () => {
  clock.set(new Date(2021, 6, 31, 20));
  // 20 hours make no whole day.
  expect(DateUtils.isReadyLkrv()).toBe(0);
  clock.set(new Date(2021, 7, 2));
  expect(DateUtils.isReadyLkrv()).toBe(2);
});
