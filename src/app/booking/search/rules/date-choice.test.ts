/*
 * Follows the calendar's choice through series of taps, then checks how the days of a finished
 * trip are marked.
 */
import { type DateChoice, isComplete, markOf, pickDay } from './date-choice';

/**
 * Passed in as a fixed day, so that the results don't depend on the clock.
 */
const today = '2026-05-10';
/**
 * Starts without dates and feeds each day to pickDay with the choice that the last tap left.
 */
const tap = (Type: DateChoice['Type'], ...days: string[]) =>
  days.reduce<DateChoice>((choice, day) => pickDay(choice, day, today), { Type });

// A tap that can't be taken leaves the choice as it was: after 20 May, a tap on 19 May is ignored.
// Once both days are set, the next tap starts over, so 12 May drops 20 May and 2 June.
it.each<{ type?: DateChoice['Type']; taps: string[]; dates: (string | undefined)[]; isDone: boolean }>([
  { taps: ['2026-05-09'], dates: [undefined, undefined], isDone: false },
  { taps: [today], dates: [today, undefined], isDone: false },
  // Nobody flies back today.
  { taps: [today, today], dates: [today, undefined], isDone: false },
  { taps: [today, '2026-05-11'], dates: [today, '2026-05-11'], isDone: true },
  { taps: ['2026-05-20', '2026-05-20'], dates: ['2026-05-20', '2026-05-20'], isDone: true },
  { taps: ['2026-05-20', '2026-05-19'], dates: ['2026-05-20', undefined], isDone: false },
  { taps: ['2026-05-20', '2026-06-02', '2026-05-12'], dates: ['2026-05-12', undefined], isDone: false },
  { type: 'OneWay', taps: ['2026-05-20', '2026-05-12'], dates: ['2026-05-12', undefined], isDone: true },
  { type: 'MultiCity', taps: ['2026-05-20'], dates: ['2026-05-20', undefined], isDone: true },
])('makes $dates of taps on $taps', ({ type = 'RoundTrip', taps, dates, isDone }) => {
  const choice = tap(type, ...taps);
  expect([choice.DepartureDate, choice.ReturnDate]).toEqual(dates);
  expect(isComplete(choice)).toBe(isDone);
});

// The trip crosses the end of a month, where comparing days as texts must still keep their order.
it('marks the days of a trip from the first to the last', () => {
  const trip = tap('RoundTrip', '2026-05-30', '2026-06-01');
  const days = ['2026-05-29', '2026-05-30', '2026-05-31', '2026-06-01', '2026-06-02'];
  expect(days.map((day) => markOf(trip, day))).toEqual([undefined, 'first', 'within', 'last', undefined]);
});
