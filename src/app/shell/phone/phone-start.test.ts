/*
 * Drives the phone's start through `PhoneStart.run`, while the `phone()` helper answers native
 * calls, sends native events and records what was called. A test sets the answers first, then
 * calls `start`, then sends events or looks at the outcome: stored values, the router's address,
 * overlays in the document or recorded calls. `run` waits neither for the version check nor for
 * the system's tracking status, so their results are polled with `vi.waitFor` or `vi.waitUntil`.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { provideHttpClient } from '@angular/common/http';
import { moment } from '../../../testing/moment';
import { usePhone } from '../../../testing/phone';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { PhoneStart } from './phone-start';

/**
 * An empty page for the catch-all route, so that navigation succeeds whatever the address, and
 * `Router.url` tells where a link led.
 */
@Component({ template: '' })
class Page {}

describe('The start on a phone', () => {
  const phone = usePhone();

  beforeEach(() => {
    // The tests below rely on both values: 3.2.0 is what the store's version is compared with, and
    // the host decides whether a push message opens in the app.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslateService(),
        provideRouter([{ path: '**', component: Page }]),
        {
          provide: APP_CONFIG,
          useValue: { ...appConfig, version: '3.2.0', memberWebHost: 'm.skyvale.test' },
        },
      ],
    });
  });
  afterEach(() => {
    clock.reset();
    // Overlays hang in the document and not in a fixture, so one left open would be found by the
    // selectors of the next test.
    document.querySelectorAll('ion-alert, ion-modal, ion-toast').forEach((overlay) => overlay.remove());
  });

  const start = async () => {
    // Fetches everything before, so that the tests needn't wait for it.
    await Promise.all([TestBed.inject(Overlays).preload(), TestBed.inject(I18nService).complete()]);
    // Registers the listeners for links, push messages and the back button, so a test has to send
    // its events after this.
    await TestBed.inject(PhoneStart).run();
  };
  /** The update prompt, once it is on screen. */
  const prompt = () => document.querySelector<HTMLIonAlertElement>('ion-alert:not(.overlay-hidden)');

  describe('consent to tracking', () => {
    // 14.4.2 is below 14.5 (4 - 5 = -1), so that system isn't asked and consent is true, as on
    // Android. 14.5 itself gives 0 and counts as asking. The last row has no status, and then
    // nothing is stored.
    it.each([
      { system: 'android' as const, consent: 'true' },
      { system: 'ios' as const, version: '14.4.2', consent: 'true' },
      { system: 'ios' as const, version: '14.5', status: 'authorized', consent: 'true' },
      { system: 'ios' as const, version: '17.0.1', status: 'denied', consent: 'false' },
      { system: 'ios' as const, version: '17.0.1', status: 'restricted', consent: 'false' },
      { system: 'ios' as const, version: '17.0.1', consent: null },
    ])(
      'is $consent on $system $version, which says "$status"',
      async ({ system, version, status, consent }) => {
        phone().system = system;
        phone().answers['Device.getInfo'] = { osVersion: version };
        phone().answers['AppTrackingTransparency.getStatus'] = { status };
        await start();
        // Where the system asks, the status is stored in the background, possibly after `start`
        // has resolved.
        await vi.waitFor(() => expect(localStorage.getItem('allowTracking')).toBe(consent));
      },
    );

    it('is asked for in the app first, and is the answer to the system', async () => {
      phone().system = 'ios';
      phone().answers['Device.getInfo'] = { osVersion: '17.0.1' };
      phone().answers['AppTrackingTransparency.getStatus'] = { status: 'notDetermined' };
      phone().answers['AppTrackingTransparency.requestPermission'] = { status: 'denied' };
      await start();
      const button = await vi.waitUntil(() =>
        document.querySelector<HTMLElement>('ion-modal:not(.overlay-hidden) ion-button'),
      );
      // Opening the sheet decides nothing yet: consent is stored only once the button has led to
      // the system's answer.
      expect(localStorage.getItem('allowTracking')).toBeNull();
      button.click();
      await vi.waitFor(() => expect(localStorage.getItem('allowTracking')).toBe('false'));
    });

    it('lets the first start sign up for messages where the system asks nothing', async () => {
      await start();
      expect(phone().callsOf('Messaging.register')).toHaveLength(1);
    });

    // `check` reads the stored consent before it looks up the status. The first start finds none
    // and doesn't register, but stores true in the background; the second start reads that. The
    // calls add up over both starts, hence 0 and then 1.
    it('lets an iPhone sign up for messages from the next start on', async () => {
      phone().system = 'ios';
      phone().answers['Device.getInfo'] = { osVersion: '17.0.1' };
      phone().answers['AppTrackingTransparency.getStatus'] = { status: 'authorized' };
      await start();
      expect(phone().callsOf('Messaging.register')).toHaveLength(0);
      await start();
      expect(phone().callsOf('Messaging.register')).toHaveLength(1);
    });
  });

  describe('a newer version in the store', () => {
    // 3.10.0 is newer than 3.2.0 because the parts are compared as numbers, 10 - 2 = 8; as text it
    // would come first. For undefined, `JSON.stringify` drops the key, so the file names no
    // version.
    it.each([
      { newest: '3.10.0', alerts: true },
      { newest: '4.0.0', alerts: true },
      { newest: '3.2.0', alerts: false },
      { newest: '2.5.0', alerts: false },
      { newest: undefined, alerts: false },
    ])('$newest: $alerts', async ({ newest, alerts }) => {
      phone().answers['CapacitorHttp.get'] = { data: JSON.stringify({ version: newest }) };
      await start();
      await vi.waitFor(() => expect(phone().callsOf('CapacitorHttp.get')).toHaveLength(1));
      // There is nothing to wait for when no alert is due, so these rows allow a moment in which a
      // wrong one could appear.
      if (alerts) await vi.waitUntil(prompt);
      else await moment();
      expect(!!prompt()).toBe(alerts);
      await prompt()?.dismiss();
    });

    it('is told once a day', async () => {
      phone().answers['CapacitorHttp.get'] = { data: { version: '4.0.0' } };
      clock.set('2026-03-01T10:00:00');
      await start();
      await (await vi.waitUntil(prompt)).dismiss();
      // Day before month: the first of March.
      expect(localStorage.getItem('isShownThisDay')).toBe('01/03/2026');
      await start();
      await moment();
      expect(prompt()).toBeNull();
      // Only 14 hours and a minute after the first alert, but past midnight: the calendar day
      // counts, not a span of 24 hours.
      clock.set('2026-03-02T00:01:00');
      await start();
      await (await vi.waitUntil(prompt)).dismiss();
    });

    it('leads to the store of this phone', async () => {
      phone().system = 'ios';
      phone().answers['CapacitorHttp.get'] = { data: { version: '4.0.0' } };
      await start();
      const alert = await vi.waitUntil(prompt);
      // The second argument is the role, here that of the update button; the first would be data.
      await alert.dismiss(undefined, 'confirm');
      await vi.waitFor(() =>
        expect(phone().callsOf('AppLauncher.openUrl')).toEqual([{ url: appConfig.storePages.ios }]),
      );
    });
  });

  describe('links into the app', () => {
    const base = 'https://m.skyvale.test';

    // The address keeps only the parameters listed for its page, in the order of that list: `utm`
    // is dropped, and `type` moves behind `to`. A page without a list loses its whole query.
    // `/members/account` has no entry among the link targets, so the router stays at the start.
    it.each([
      {
        link: '/public/bookcustomer?from=CGK&to=DPS&trip=OneWay&utm=x',
        url: '/public/bookcustomer?from=CGK&to=DPS&trip=OneWay',
        mark: 'schedule-deeplink',
      },
      {
        link: '/valeapplink?type=BOOK&to=DPS',
        url: '/valeapplink?to=DPS&type=BOOK',
        mark: 'vale-schedule-deeplink',
      },
      { link: '/public/checkin-customer?x=1', url: '/public/checkin-customer' },
      { link: '/activation?userId=7&token=abc', url: '/activation?userId=7&token=abc' },
      { link: '/promobnv?x=1', url: '/promobnv' },
      { link: '/members/account', url: '/' },
    ])('$link', async ({ link, url, mark }) => {
      await start();
      phone().tell('App.appUrlOpen', { url: base + link });
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
      if (mark) expect(localStorage.getItem(mark)).toBe('true');
    });

    it.each([
      ['/public/checkin-customer', '/members/checkinhome'],
      ['/public/bookcustomer', '/members/book'],
    ])('%s leads a member to %s', async (link, url) => {
      // `open` asks this when a link arrives, and takes the members' address of the page if the
      // answer is true.
      vi.spyOn(TestBed.inject(CredentialsService), 'isAuthenticated').mockReturnValue(true);
      await start();
      phone().tell('App.appUrlOpen', { url: base + link });
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
    });
  });

  describe('a tap on a push message', () => {
    // `pages` counts what the in-app browser opened. On the members' host, a page without an entry
    // among the link targets keeps its whole query, as `pnr` shows, while the fragment is dropped.
    // Another host goes to the browser, and text that is no address, or no address at all, opens
    // nothing.
    it.each([
      {
        address: 'https://m.skyvale.test/inbox/inbox-detail?id=7#x',
        url: '/inbox/inbox-detail?id=7',
        pages: 0,
      },
      { address: 'https://m.skyvale.test/public-itinerary?pnr=A', url: '/public-itinerary?pnr=A', pages: 0 },
      { address: 'https://promo.skyvale.test/a?b=1', url: '/', pages: 1 },
      { address: 'nothing', url: '/', pages: 0 },
      { address: undefined, url: '/', pages: 0 },
    ])('$address', async ({ address, url, pages }) => {
      await start();
      phone().tell('Messaging.pushTap', { gcm_webUrl: address });
      await vi.waitFor(() => {
        expect(TestBed.inject(Router).url).toBe(url);
        expect(phone().callsOf('InAppBrowser.openWebView')).toHaveLength(pages);
      });
    });
  });

  describe('the back button', () => {
    const press = async () => {
      phone().tell('App.backButton');
      await moment();
    };
    const exits = () => phone().callsOf('App.exitApp').length;

    it.each([
      '/members/book',
      // Where the app's own start leads a guest.
      '/public/bookcustomer?redirect=%2Fmembers%2Fbook',
    ])('leaves the app with a second press on %s, within two seconds', async (home) => {
      await start();
      await TestBed.inject(Router).navigateByUrl(home);
      // Presses come at 0, 2000 and 3999 milliseconds. The second is exactly two seconds after the
      // first, which is too late to leave, but it starts a new span. The third follows it by 1999
      // and leaves.
      const at = (time: string) => clock.set(`2026-03-01T10:00:${time}`);
      at('00.000');
      await press();
      at('02.000');
      await press();
      expect(exits()).toBe(0);
      at('03.999');
      await press();
      expect(exits()).toBe(1);
    });

    it('does nothing on another page', async () => {
      await start();
      await TestBed.inject(Router).navigateByUrl('/members/account');
      await press();
      await press();
      expect(exits()).toBe(0);
    });

    it('only closes what lies over the page, also if that is closing already', async () => {
      phone().answers['CapacitorHttp.get'] = { data: { version: '4.0.0' } };
      await start();
      await TestBed.inject(Router).navigateByUrl('/members/book');
      await vi.waitUntil(prompt);
      // Sent without a pause before the next press, so that one meets a prompt that is still
      // closing. Neither may count towards leaving: the press after them is the first that does,
      // and one alone doesn't exit.
      phone().tell('App.backButton');
      await press();
      expect(prompt()).toBeNull();
      await press();
      expect(exits()).toBe(0);
    });
  });
});
