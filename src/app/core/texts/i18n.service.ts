import { inject, Injectable } from '@angular/core';
import { type TranslationObject, TranslateService } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import startEnglish from '../../../texts/en-US/start.json';
import startIndonesian from '../../../texts/id-ID/start.json';
import { Logger } from '../log/logger';
import { languageFor, storedLanguage } from './language';

const log = new Logger('I18nService');

/** The languages of the app's own texts. */
export type Language = 'en-US' | 'id-ID';

/** `itinerary` has the texts of that page alone, which links open. `rest` has all but the start's. */
export type TextPart = 'rest' | 'itinerary';

const parts: Record<Language, Record<TextPart, () => Promise<{ default: TranslationObject }>>> = {
  'en-US': {
    rest: () => import('../../../texts/en-US/rest.generated'),
    itinerary: () => import('../../../texts/en-US/itinerary.json'),
  },
  'id-ID': {
    rest: () => import('../../../texts/id-ID/rest.generated'),
    itinerary: () => import('../../../texts/id-ID/itinerary.json'),
  },
};

/**
 * The app's language. The texts of the first screens are there from the start; all others of a language come in
 * one piece, with the first page that asks for them (see `complete`) or when the language is chosen later.
 */
@Injectable({ providedIn: 'root' })
export class I18nService {
  readonly #translate = inject(TranslateService);
  #defaultLanguage = '';
  #supported: readonly string[] = [];
  /** Chosen last; in use as soon as its texts are there. */
  #wanted?: Language;
  #needsAll = false;
  readonly #whole = new Set<Language>();
  #switches?: Subscription;

  constructor() {
    this.#translate.setTranslation('en-US', startEnglish);
    this.#translate.setTranslation('id-ID', startIndonesian);
  }

  /** Chooses the start language. Only what the traveller chooses later is remembered. */
  init(defaultLanguage: string, supportedLanguages: readonly string[]): void {
    this.#defaultLanguage = defaultLanguage;
    this.#supported = supportedLanguages;
    this.language = '';
    this.#switches = this.#translate.onLangChange.subscribe(({ lang }) => storedLanguage.set(lang));
  }

  destroy(): void {
    this.#switches?.unsubscribe();
  }

  get supportedLanguages(): readonly string[] {
    return this.#supported;
  }

  get language(): Language {
    return this.#translate.currentLang() as Language;
  }

  /** Takes a language code, or an empty text for the remembered language or the browser's. */
  set language(code: string) {
    const language = languageFor(code, this.#supported, this.#defaultLanguage) as Language;
    log.debug(`Language set to ${language}`);
    this.#wanted = language;
    if (this.#needsAll && !this.#whole.has(language)) void this.complete();
    else this.#use(language);
  }

  /** Resolves when all texts of the app's language are loaded, or those of one part. */
  async complete(part: TextPart = 'rest'): Promise<void> {
    this.#needsAll = true;
    const language = this.#wanted ?? 'en-US';
    await this.#fetch(language, part);
    // Another may have been chosen meanwhile.
    if (language === this.#wanted) this.#use(language);
  }

  /** Has all languages ready, so that choosing one neither waits nor needs a connection. */
  preload(): Promise<unknown> {
    return Promise.all((Object.keys(parts) as Language[]).map((language) => this.#fetch(language, 'rest')));
  }

  async #fetch(language: Language, part: TextPart): Promise<void> {
    const { default: texts } = await parts[language][part]();
    if (this.#whole.has(language)) return;
    if (part === 'rest') this.#whole.add(language);
    this.#translate.setTranslation(language, texts, true);
  }

  #use(language: Language): void {
    if (language === this.#translate.currentLang()) return;
    this.#translate.use(language);
    document.documentElement.lang = language;
  }
}
