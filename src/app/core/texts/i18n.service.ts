import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import startEnglish from '../../../texts/en-US/start.json';
import startIndonesian from '../../../texts/id-ID/start.json';
import { StorageKeys } from '../constants/storage-keys';
import { Logger } from '../log/logger';
import { storedText } from '../storage/stored';

const log = new Logger('I18nService');
const storedLanguage = storedText(StorageKeys.language);

/** The languages of the app's own texts. */
export type Language = 'en-US' | 'id-ID';

/**
 * The app's language. The texts of the first screens are there from the start; all others come in one piece
 * with the first page that isn't (see `complete`), in both languages, so that switching never waits.
 */
@Injectable({ providedIn: 'root' })
export class I18nService {
  readonly #translate = inject(TranslateService);
  #defaultLanguage = '';
  #supported: readonly string[] = [];
  #isComplete = false;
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
    const language = this.#resolve(code || storedLanguage.get() || this.#translate.getBrowserCultureLang());
    log.debug(`Language set to ${language}`);
    if (language === this.#translate.currentLang()) return;
    this.#translate.use(language);
    document.documentElement.lang = language;
  }

  /** Resolves when every text of the app is there. */
  async complete(): Promise<void> {
    const { english, indonesian } = await import('../../../texts/rest.generated');
    if (this.#isComplete) return;
    this.#isComplete = true;
    this.#translate.setTranslation('en-US', english, true);
    this.#translate.setTranslation('id-ID', indonesian, true);
  }

  /** A language is taken for its relative: "en-GB" gives "en-US". */
  #resolve(code = ''): string {
    if (this.#supported.includes(code)) return code;
    const [relative] = code.split('-');
    return (relative && this.#supported.find((one) => one.startsWith(relative))) || this.#defaultLanguage;
  }
}
