/**
 * For the attribute `translate` of an element that shows either a code or words: browsers must not translate
 * "ZV 106" or "12F". Only words have small letters.
 */
export function keepCode(text = ''): 'no' | null {
  return /[a-z]/.test(text) ? null : 'no';
}
