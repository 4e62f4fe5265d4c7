/*
 * Checks the helpers that clean, test and make up form values.
 */
import { ValidationRegex } from '../constants/validation-regex';
import { getRandomAlpha, getRandomIdKTP, isValidEmail, replaceAll } from './form-values';

afterEach(() => vi.restoreAllMocks());

it('cleans a name by a pattern that keeps its own flags', () => {
  expect(replaceAll('Anne-Marie 2 van D', ValidationRegex.NO_ALPHA_SPACE_REGEX, '')).toBe('AnneMarie  van D');
  // The text is read as a regular expression, but "$&" in the replacement stays as it is instead
  // of standing for the match.
  expect(replaceAll('a1b22', '\\d+', '$&')).toBe('a$&b$&');
});

it('tells e-mail addresses', () => {
  const addresses = ['sari@skyvale.test', '"sari putri"@skyvale.test', 'sari@[10.0.0.1]'];
  const others = ['sari..putri@skyvale.test', 'sari@skyvale', 'sari@skyvale.t', 'sari skyvale.test', ''];
  expect(addresses.filter(isValidEmail)).toEqual(addresses);
  expect(others.filter(isValidEmail)).toEqual([]);
});

it('makes up values for the forms of a development build', () => {
  // The first value is the largest that Math.random can give: times 1e16 it must still have 16
  // digits.
  vi.spyOn(Math, 'random')
    .mockReturnValueOnce(1 - 2 ** -53)
    .mockReturnValueOnce(0.05);
  expect(getRandomIdKTP()).toMatch(/^9{15}\d$/);
  // 0.05 × 1e16 has only 15 digits, since nothing is padded.
  expect(getRandomIdKTP()).toBe('500000000000000');
  expect(getRandomAlpha(4)).toMatch(/^[a-z]{4}$/);
});
