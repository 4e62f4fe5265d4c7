/*
 * Checks which language the app starts in, when a choice is stored, and that a language is used
 * only once its texts are there. Each test builds its service through `start`, which sets up
 * storage and browser first, because `init` reads both.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { I18nService } from './i18n.service';

describe('I18nService', () => {
  function start({ stored = '', browser = 'en-US' } = {}): I18nService {
    localStorage.clear();
    if (stored) localStorage.setItem('language', stored);
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue([browser]);
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(browser);
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const i18n = TestBed.inject(I18nService);
    i18n.init('en-US', ['en-US', 'id-ID']);
    return i18n;
  }

  afterEach(() => vi.restoreAllMocks());

  // "en-GB" is cut to "en", which "en-US" begins with. No supported code begins with "in" or "fr",
  // so those get the default. A stored choice goes before the browser's language.
  it.each([
    { browser: 'en-GB', language: 'en-US' },
    { browser: 'id', language: 'id-ID' },
    { browser: 'in-ID', language: 'en-US' },
    { browser: 'fr-FR', language: 'en-US' },
    { browser: 'en-US', stored: 'id-ID', language: 'id-ID' },
  ])('starts in $language for a browser of $browser', ({ language, ...circumstances }) => {
    expect(start(circumstances).language).toBe(language);
  });

  // `init` subscribes to language changes only after its own choice, so that one isn't stored.
  it('remembers only a language that was chosen', () => {
    const i18n = start();
    expect(localStorage.getItem('language')).toBeNull();
    i18n.language = 'id-ID';
    expect(localStorage.getItem('language')).toBe('id-ID');
  });

  it('finds texts whose names hold dots, and shows a key that has none', async () => {
    const i18n = start();
    // From here on, the service wants all texts, so the choice below has to wait for them.
    await i18n.complete();
    const translate = TestBed.inject(TranslateService);
    i18n.language = 'id-ID';
    // The new language isn't used before its texts are there.
    expect(i18n.language).toBe('en-US');
    await i18n.complete();
    const keys = ['en-US', 'en-US.symbol', 'id-ID.symbol', 'Credit card number'];
    expect(keys.map((key) => translate.instant(key))).toEqual(['English', 'EN', 'ID', 'Credit card number']);
    expect(translate.instant('validation.required', { input: 'Email' })).toBe('Email harus diisi');
  });
});
