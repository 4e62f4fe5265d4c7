/*
 * Runs the More menu against its real services, with an empty page behind the router's addresses.
 * `open` prepares the visitor, the language and the currency, creates the menu and goes to a start
 * page; `tap` then presses what a traveller would see. The tests read the outcome from the
 * router's address, the history state, the calls to `window.open` and the count of `childEvent`.
 * They poll for it, because the menu starts its navigations and overlays without handing back a
 * promise.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { usePhone } from '../../../testing/phone';
import { entryState } from '../../../testing/visitor';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { I18nService } from '../../core/texts/i18n.service';
import { MoreMenusComponent } from './more-menus.component';

@Component({ template: '' })
class Page {}

describe('The More menu', () => {
  const hands = { isCanChangeDate: true };
  const closes = vi.fn();

  beforeEach(() => {
    closes.mockClear();
    // A request through `fetch` stays pending: it brings neither an answer nor an error that could
    // reach a test midway.
    vi.stubGlobal('fetch', () => new Promise(() => {}));
    vi.stubGlobal('open', vi.fn());
  });
  afterEach(() => vi.unstubAllGlobals());

  async function open({ isMember = false, language = 'en-US' } = {}): Promise<void> {
    // Stored before the first injection, so that a service which reads the storage when it is
    // created already finds the member.
    if (isMember) localStorage.setItem('credentials', '{"access_token":"member"}');
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslateService(),
        provideRouter([{ path: '**', component: Page }]),
      ],
    });
    const i18n = TestBed.inject(I18nService);
    i18n.init(language, appConfig.supportedLanguages);
    i18n.language = language;
    await Promise.all([i18n.complete(), TestBed.inject(Overlays).preload()]);
    TestBed.inject(CurrencyService).init('IDR', appConfig.supportedCurrencies);
    TestBed.inject(PageStateService).storage = hands;
    const menu = TestBed.createComponent(MoreMenusComponent);
    menu.componentInstance.childEvent.subscribe(closes);
    await menu.whenStable();
    // The query stands for a page that a guest wanted before. The rows for guests expect it again,
    // unchanged, behind the login address.
    await TestBed.inject(Router).navigateByUrl('/public/bookcustomer?redirect=%2Fmembers%2Finbox');
  }

  async function tap(text: string, place = 'button'): Promise<void> {
    // Polls, since a button in an overlay appears some time after the tap that opens it. The whole
    // text must match, apart from spaces around it.
    const button = await vi.waitUntil(() =>
      [...document.querySelectorAll<HTMLElement>(place)].find((button) => button.textContent.trim() === text),
    );
    button.click();
  }

  it.each([
    { entry: 'TrailMiles', isMember: false, url: '/public/login?redirect=%2Fmembers%2Finbox' },
    { entry: 'TrailMiles', isMember: true, url: '/members/account', state: { currentSegment: 'miles' } },
    { entry: 'Vale Treats', isMember: false, url: '/public/login?redirect=%2Fmembers%2Finbox' },
    { entry: 'Vale Treats', isMember: true, url: '/my-scan' },
    { entry: 'Checkin / Boarding Pass', isMember: false, url: '/public/checkin-customer' },
    { entry: 'Checkin / Boarding Pass', isMember: true, url: '/members/checkinhome' },
  ])('$entry, member: $isMember', async ({ entry, isMember, url, state = {} }) => {
    await open({ isMember });
    await tap(entry);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
    // A row without `state` compares with an empty object, so only the row for a member's miles
    // checks a value here.
    expect(entryState()).toMatchObject(state);
    // `toBe` compares identity: the menu must leave the very object in place, not an equal copy.
    expect(TestBed.inject(PageStateService).storage).toBe(hands);
    expect(closes).toHaveBeenCalledOnce();
  });

  it('leads home after a service that is still to come', async () => {
    await open();
    await tap('Multi-Pay');
    await vi.waitUntil(() => document.querySelector('ion-modal:not(.overlay-hidden)'));
    await tap('Home', 'ion-modal ion-button');
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/bookcustomer'));
    // The way home changes the page under the menu and keeps the menu open, so no event may go
    // out.
    expect(closes).not.toHaveBeenCalled();
  });

  describe('on a phone', () => {
    const phone = usePhone();

    it("leads home when the traveller is back from the system's browser", async () => {
      await open();
      await tap('Group Booking');
      await vi.waitUntil(() => phone().callsOf('AppLauncher.openUrl').length);
      const router = TestBed.inject(Router);
      // While the system's browser is in front, nothing may have moved yet. Only `App.resume` lets
      // the menu go home.
      expect(router.currentNavigation()).toBeNull();
      expect(router.url).toContain('redirect');
      phone().tell('App.resume');
      await vi.waitFor(() => expect(router.url).toBe('/public/bookcustomer'));
    });
  });

  it('opens the questions and answers in the language of the app', async () => {
    await open({ language: 'id-ID' });
    await tap('Bantuan Skyvale Care');
    expect(window.open).toHaveBeenCalledWith(
      TestBed.inject(APP_CONFIG).webPages.faqIndonesian,
      '_system',
      undefined,
    );
  });

  it('changes the currency of all prices', async () => {
    await open();
    await tap('Settings');
    const currency = TestBed.inject(CurrencyService);
    await vi.waitUntil(() => document.querySelector('[name=cash-outline]'));
    document.querySelector<HTMLElement>('[name=cash-outline]')!.closest('button')!.click();
    await vi.waitUntil(() => document.querySelector('ion-alert:not(.overlay-hidden)'));
    await tap('Dollar America');
    await tap('Ok');
    await vi.waitFor(() => expect(currency.currency).toBe('USD'));
  });
});
