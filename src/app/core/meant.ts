/**
 * What a traveller means by a typed text, by its kind. Phone keyboards add a blank behind each suggested word and
 * curl apostrophes; numbers and codes are typed and copied in groups.
 */
export const meant = {
  /** A name, an e-mail address, or any other words. */
  text: (typed: string) => typed.replace(/[‘’]/g, "'").replace(/\s+/g, ' ').trim(),
  /** The number of a phone or a card. */
  number: (typed: string) => typed.replace(/[^+\d]/g, ''),
  /** An amount in rupiah, without a fraction. Indonesians write it as 1.500.000 or 1.500.000,00. */
  amount: (typed: string) => typed.replace(/[.,]\d\d?(?=\D*$)|\D/g, ''),
  /** A promo code, or the number of a voucher or a document. Some contain dashes. */
  code: (typed: string) => typed.replace(/\s/g, ''),
  bookingCode: (typed: string) => typed.replace(/[^a-z\d]/gi, ''),
  password: (typed: string) => typed,
};
export type TypedKind = keyof typeof meant;

/** The codes of countries where a phone number keeps its 0 when it is called from abroad. */
const keepZero = ['39', '225', '226', '229', '241', '242'];

/** Returns a phone number as it follows its country's code: without that code, and without the 0 used at home. */
export function nationalNumber(typed: string, countryCode: string | null): string {
  const number = meant.number(typed);
  const code = countryCode?.replace(/\D/g, '');
  if (!code) return number;
  // Without "+" or "00", only the length tells whether the code is there: a number that itself begins with these
  // digits has up to 10, and in Singapore (65) 8.
  const withoutCode = number.replace(new RegExp(`^(\\+|00|(?=\\d{11}|65\\d{8}))${code}`), '');
  return keepZero.includes(code) ? withoutCode : withoutCode.replace(/^0/, '');
}
