import { storedText } from '../storage/stored';

/** Chosen by the traveller. */
export const storedLanguage = storedText('language');

/**
 * Finds the supported language for a code, or if that is empty, for the remembered language or the browser's. Falls
 * back to a supported variant of the same language: "en-GB" gives "en-US".
 */
export function languageFor(code: string, supported: readonly string[], defaultLanguage: string): string {
  const wanted = code || storedLanguage.get() || navigator.language;
  if (supported.includes(wanted)) return wanted;
  return supported.find((one) => one.startsWith(wanted.split('-')[0]!)) ?? defaultLanguage;
}
