/*
 * Checks the boundary of a return trip: leaving at the minute of landing passes, one minute
 * earlier fails.
 */
import { isInTime } from './in-time';

it.each([
  { back: '2027-03-01T11:00:00', isFlown: true },
  { back: '2027-03-01T10:59:00', isFlown: false },
])('lets nobody leave before they arrive: $back', ({ back, isFlown }) => {
  const there = { std: '2027-03-01T09:00:00', sta: '2027-03-01T11:00:00' };
  expect(isInTime([there, { std: back, sta: '2027-03-01T23:00:00' }])).toBe(isFlown);
});
