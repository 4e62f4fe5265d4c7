/*
 * Checks the lookup of result codes, and that the table and the texts of both languages agree. A
 * code that is added without its two texts fails here.
 */
import english from '../../../texts/en-US/errors.json';
import indonesian from '../../../texts/id-ID/errors.json';
import { ErrorCode, findErrorCode } from './error-codes';

it('recognises a code that arrives as a number or as text', () => {
  expect([71200, '71200', 71300, undefined].map((code) => ErrorCode[71200].matches(code))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(findErrorCode(71200)).toBe(ErrorCode[71200]);
  expect(findErrorCode('71200')).toBe(ErrorCode[71200]);
});

it('finds nothing for a code that it lacks', () => {
  // "071200" is the same number but other text, and every plain object inherits "constructor".
  for (const code of [99999, '071200', '', null, undefined, 'constructor']) {
    expect(findErrorCode(code), String(code)).toBeUndefined();
  }
});

it('reads as its code', () => {
  expect(`${ErrorCode[71910]}`).toBe('71910');
});

it('has a text in both languages, and none that names another code', () => {
  for (const outcome of Object.values(ErrorCode)) {
    for (const texts of [english, indonesian] as Record<string, string>[]) {
      const text = texts[outcome.translateCode];
      expect(text, outcome.translateCode).toBeDefined();
      // A text may quote five digits only if they are its own code; one without such digits falls
      // back to `key` and passes.
      expect(text?.match(/\d{5}/)?.[0] ?? outcome.key).toBe(outcome.key);
    }
  }
});
