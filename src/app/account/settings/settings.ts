/*
 * Wraps the language and the currency in one common shape, so that a single page can show either.
 * Reads and writes go straight to the service behind it, and no choice is kept here. Both
 * functions call `inject`, so they must run in an injection context, such as a provider's factory.
 */
import { inject, InjectionToken } from '@angular/core';
import { CurrencyService } from '../../core/money/currency.service';
import { I18nService } from '../../core/texts/i18n.service';

/** A setting with a list of options. A choice takes effect at once. */
export interface Setting {
  title: string;
  options: readonly string[];
  readonly current: string | undefined;
  choose(option: string): void;
  /** Each a text, or its key. */
  symbolOf(option: string): string;
  nameOf(option: string): string;
}

/** The setting that `ChoicesComponent` shows. */
export const SETTING = new InjectionToken<Setting>('setting');

export function languageSetting(): Setting {
  const i18n = inject(I18nService);
  return {
    title: 'page.language.label.title',
    options: i18n.supportedLanguages,
    // A getter, since a plain property would keep the language from when the object was made.
    get current() {
      return i18n.language;
    },
    choose: (code) => (i18n.language = code),
    symbolOf: (code) => `${code}.symbol`,
    nameOf: (code) => code,
  };
}

export function currencySetting(): Setting {
  const currency = inject(CurrencyService);
  return {
    title: 'page.currency.label.title',
    options: currency.supportedCurrencies,
    get current() {
      return currency.currency;
    },
    choose: (code) => (currency.currency = code),
    // The reverse of the language: the code is itself the symbol, and the name has the longer key,
    // as in "USD" and "USD.name".
    symbolOf: (code) => code,
    nameOf: (code) => `${code}.name`,
  };
}
