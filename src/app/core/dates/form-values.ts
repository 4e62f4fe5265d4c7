import { ValidationRegex } from '../constants/validation-regex';

export function isValidEmail(text: string): boolean {
  return ValidationRegex.EMAIL_REGEX.test(text);
}

/** Replaces every match, also of a pattern that isn't global. A text is read as a regular expression. */
export function replaceAll(text: string, pattern: RegExp | string, replacement: string): string {
  const { source, flags } = new RegExp(pattern);
  return text.replace(new RegExp(source, `${flags.replace('g', '')}g`), () => replacement);
}

// Test data that fills the passenger forms in development builds.

/** Up to 16 digits, like the number of an Indonesian identity card. */
export function getRandomIdKTP(): string {
  return String(Math.floor(Math.random() * 1e16));
}

export function getRandomAlpha(count: number): string {
  const letters = 'abcdefghijklmnopqrstuvwxyz';
  return Array.from({ length: count }, () => letters[Math.floor(Math.random() * letters.length)]).join('');
}
