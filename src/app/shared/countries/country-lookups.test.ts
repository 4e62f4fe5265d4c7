/*
 * Checks the properties of the country table that the lookups rely on, then the lookups. As they
 * take the first matching row, the table's order decides who answers for a shared dialling code:
 * Canada for 1, Guernsey for 44.
 */
import { CountryList } from './country-list';
import { getCountryName, getCountryNameCode, getDialCode, searchCountry } from './country-lookups';

it('holds 241 countries, each once, in the order of their code points', () => {
  const names = CountryList.map(({ name }) => name);
  expect(new Set(CountryList.map(({ code }) => code)).size).toBe(241);
  expect(names).toEqual([...names].sort());
  expect(CountryList.filter(({ dial_code }) => dial_code?.includes(' '))).toHaveLength(21);
  expect(CountryList.filter(({ dial_code }) => !dial_code)).toMatchObject([
    { code: 'AQ', dial_code: null },
    { code: 'AX', dial_code: '' },
  ]);
});

it.each([
  [getCountryName, 'id', 'Indonesia'],
  [getCountryName, 'XX', ''],
  [getCountryNameCode, '1', 'Canada (+1)'],
  [getCountryNameCode, '44', 'Guernsey (+44)'],
  [getCountryNameCode, '+62', ''],
  [getCountryNameCode, '', ''],
  [getCountryNameCode, null, ''],
  [getDialCode, 'ID', '62'],
  [getDialCode, 'id', ''],
])('looks up case %#', (lookup, key, answer) => {
  expect(lookup(key)).toBe(answer);
});

// Case is ignored, accents are not. "gb" is found by its code, since no name contains it.
it.each([
  ['UNITED s', ['US']],
  ['gb', ['GB']],
  ['réunion', ['RE']],
  ['reunion', []],
])('finds "%s"', (text, codes) => {
  expect(searchCountry(text).map(({ code }) => code)).toEqual(codes);
});
