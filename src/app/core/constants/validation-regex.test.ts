/*
 * Tries the shared patterns on texts that each must accept and texts that it must refuse. A row
 * holds the pattern's name, then the accepted texts, then the refused ones.
 */
import { ValidationRegex } from './validation-regex';

it.each<[keyof typeof ValidationRegex, string[], string[]]>([
  [
    'PASSWORD_REGEX',
    ['Abcdefg1', 'Abcdefg!', 'Abcdef g', 'Abcdefghijklmn12'],
    ['abcdefg1', 'ABCDEFG1', 'Abcdefgh', 'Abcdef1', 'Abcdefghijklmno12', '.Abcdef1'],
  ],
  [
    'URL_REGEX',
    ['http://skyvale.com/a?b=1', 'http://10.0.0.1:8080', 'ftp://sari:pw@files.skyvale.co.id'],
    ['https://skyvale.com', 'http://skyvale.xyz', 'http://256.0.0.1', 'skyvale.com'],
  ],
  ['NUMBER_REGEX', ['123', '-1.5', '2e-3', '1..2', '.'], ['1e', 'e5', '12a', '']],
  [
    'PHONE_NUMBER_REGEX',
    ['+628123456789', '628123456789', '08123456789', '8123456789'],
    ['+618123456789', '07123456789', '0812345'],
  ],
  ['PHONE_NUMBER_INTER_REGEX', ['+628123456789', '08123456789'], ['+0812345678', '12345678']],
  ['ALPHA_SPACE_REGEX', ['Sari Putri', ''], ['José', 'Anne-Marie', 'Sari2']],
])('%s', (name, accepted, refused) => {
  // None of the patterns has the `g` flag, so `test` remembers no position and one text can't
  // affect the next.
  const matches = (text: string) => ValidationRegex[name].test(text);
  expect(accepted.filter(matches)).toEqual(accepted);
  expect(refused.filter(matches)).toEqual([]);
});
