/*
 * Checks that one refused end is enough, in either place and in small letters.
 */
import { isNotAllowedStation } from './travel-rules';

it('refuses a journey that begins or ends at a closed station', () => {
  expect(isNotAllowedStation('cgk', 'KNO')).toBe(true);
  expect(isNotAllowedStation('KNO', 'MDC')).toBe(true);
  expect(isNotAllowedStation('KNO', 'SIN')).toBe(false);
});
