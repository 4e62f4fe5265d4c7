/*
 * Checks the calendar grid and the fares shown in it. The month cases pin length, row count and
 * leading blanks together.
 */
import { lowestFares, monthAfter } from './month';

// The day of the month plays no part: 30 November plus three months gives February, not a date
// rolled into March. July 2028 starts on a Saturday, so 6 blanks and 31 days make 37 cells, which
// need a sixth week.
it.each([
  { months: 0, first: '2027-11-01', last: '2027-11-30', weeks: 5, blanks: 1 },
  { months: 3, first: '2028-02-01', last: '2028-02-29', weeks: 5, blanks: 2 },
  { months: 6, first: '2028-05-01', last: '2028-05-31', weeks: 5, blanks: 1 },
  { months: 8, first: '2028-07-01', last: '2028-07-31', weeks: 6, blanks: 6 },
])('lays out the month from $first to $last', ({ months, first, last, weeks, blanks }) => {
  const month = monthAfter('2027-11-30', months);
  expect(month).toMatchObject({ first, last });
  expect(month.weeks).toHaveLength(weeks);
  expect(month.weeks.every((week) => week.length === 7)).toBe(true);
  expect(month.weeks.flat().indexOf(first)).toBe(blanks);
});

it('takes the first fare of a day that has one', () => {
  const fares = lowestFares([
    { date: '2026-05-01T00:00:00', price: 0 },
    { date: '2026-05-01T00:00:00', price: 400 },
    { date: '2026-05-01', price: 350 },
    { date: '2026-05-02', price: 0 },
  ]);
  // The zero is skipped, 400 becomes 400,000, and the later 350 is ignored although it is lower. 2
  // May has only a zero, so it gets no entry.
  expect([...fares]).toEqual([['2026-05-01', 400_000]]);
});
