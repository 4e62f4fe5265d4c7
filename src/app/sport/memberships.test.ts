/*
 * Checks both edges of the renewal window, with and without grace.
 */
import { isRenewalDue } from './memberships';

// Without grace, 11:59 is just under 7.5 days after 13 December and rounds to 7; noon rounds to 8.
it.each<[grace: number, now: string, isDue: boolean]>([
  [3, '2026-12-12T23:00', false],
  [3, '2026-12-13T00:00', true],
  [3, '2026-12-20T18:00', true],
  [3, '2026-12-22T23:59', true],
  [3, '2026-12-23T00:00', false],
  [0, '2026-12-20T11:59', true],
  [0, '2026-12-20T12:00', false],
])('With %d days of grace after 20 December, a renewal is due at %s: %s', (grace, now, isDue) => {
  expect(isRenewalDue(new Date(2026, 11, 20), grace, new Date(now))).toBe(isDue);
});
