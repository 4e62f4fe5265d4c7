/*
 * Tests the home page as guests and members meet it, by tapping buttons found by their words and
 * watching where the router arrives. `open` prepares everything a case needs: configuration,
 * texts, a session, the entry state and some earlier page state. Later groups cover the membership
 * programme, and the behaviour on a phone with its native calls recorded.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { usePhone } from '../../../testing/phone';
import { show } from '../../../testing/show';
import { arrivesAt, entryState, provideAnyPage, startSession } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { QrScanner } from '../../platform/qr-scanner';
import type { SignedInEntry } from '../../travel/member-entries';
import { HomeComponent } from './home.component';
import { customerHome, memberHome, SERVICE_HOME } from './homes';
import { MemberHomeStore } from './member-home.store';

const airline = useAirline();
/**
 * Stands for what an earlier page left behind. Tests compare with it to see whether a tap kept or
 * replaced the page state.
 */
const earlier = { recordLocator: 'ABC123' };
const bag = () => TestBed.inject(PageStateService).storage;
const signIn = (username: string) =>
  firstValueFrom(
    TestBed.inject(AuthenticationService).login({
      username,
      password: appConfig.loginTestPass,
    }),
  );

/** Opens the home of a guest, or of the demo member with that name right after the sign-in. */
async function open(who: string, { isMaintenance = false, isShowZVActivation = true } = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideAnyPage(),
      { provide: APP_CONFIG, useValue: { ...appConfig, isMaintenance } },
      { provide: SERVICE_HOME, useValue: who === 'guest' ? customerHome : memberHome },
    ],
  });
  const i18n = TestBed.inject(I18nService);
  i18n.init('en-US', appConfig.supportedLanguages);
  // Texts and overlays are loaded up front, because the tests look for English words and for
  // sheets that should open without delay.
  await Promise.all([i18n.complete(), TestBed.inject(Overlays).preload()]);
  // "guest" and "member" get a ready session, while other names go through the real login and so
  // carry that member's own data.
  await (who === 'guest' || who === 'member' ? startSession(who) : signIn(`${who}@skyvale.test`));
  // Imitates the navigation after a sign-in, whose state tells the home whether to offer the
  // activation.
  await TestBed.inject(Router).navigateByUrl('/home', {
    state: { isShowZVActivation } satisfies SignedInEntry,
  });
  // Set after the navigation and just before the page shows, so later differences come from the
  // home and not from the way to it.
  TestBed.inject(PageStateService).storage = earlier;
  return show(HomeComponent);
}

/**
 * Searches the whole document, because Ionic puts sheets and alerts outside the page's own
 * element.
 */
const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
/** An overlay is in the document before it shows, and ignores a tap until then. */
const find = (text: string, place = 'button, ion-button') =>
  vi.waitUntil(() =>
    all(place).find((element) => wordsOf(element) === text && !element.closest('.overlay-hidden')),
  );
const tap = async (text: string) => (await find(text)).click();

// The last column is the page state after the tap. Only the guest's check-in replaces it, and the
// other entries leave it untouched.
it.each([
  ['member', 'My Promo', '/mypromo', earlier],
  ['guest', 'My Promo', '/public/mypromo', earlier],
  ['guest', 'Shield', '/cargo', earlier],
  ['member', 'Check-In', '/members/checkinhome', earlier],
  ['guest', 'Check-In', '/public/checkin-customer', { isCheckin: true }],
])('a %s taps "%s"', async (who, label, address, left) => {
  await open(who);
  await tap(label);
  await arrivesAt(address);
  // Polled, so the state may still settle after the address has changed.
  await vi.waitFor(() => expect(bag()).toEqual(left));
});

it.each([
  ['member', '/members/book'],
  ['guest', '/public/bookcustomer'],
])('leads a %s to a search that begins with the health declaration', async (who, address) => {
  await open(who);
  await tap('Flight');
  await arrivesAt(address);
  // The wish for the declaration travels in the router's state, not in the address.
  expect(entryState()).toMatchObject({ triggerCovidPopUp: true });
});

it('waits for the page that was asked for first, whatever is tapped meanwhile', async () => {
  await open('guest');
  // All three buttons are found before the first click, so the clicks follow each other without a
  // pause and the later ones hit a navigation under way.
  for (const button of await Promise.all(['My Promo', 'Check-In', 'Shield'].map((label) => find(label))))
    button.click();
  await arrivesAt('/public/mypromo');
  // A check-in tap that got through would have left `{ isCheckin: true }` here, even if the
  // address were right.
  expect(bag()).toEqual(earlier);
});

it('ends the promotion of a link', async () => {
  // Both keys are stored before the home opens. The filter lists those that survived, so a failure
  // names them.
  sessionStorage.setItem('PromoPaymentCode', 'BNIPROMO');
  sessionStorage.setItem('StatusPromo', '1');
  await open('guest');
  expect(['PromoPaymentCode', 'StatusPromo'].filter((key) => key in sessionStorage)).toEqual([]);
});

it('names the company of a corporate member', async () => {
  const { read } = await open('andi');
  expect(read('h1')).toEqual(['Welcome Back, Andi Pratama PT Nusantara Karya Sejahtera']);
});

it('learns which flights a member has ahead', async () => {
  const { fixture } = await open('member');
  // Taken from the component's injector, so this is the very store that the page uses.
  const { noSchedule, upcomingSchedules } = fixture.debugElement.injector.get(MemberHomeStore);
  await vi.waitFor(() => expect(noSchedule()).toBe(false));
  expect(upcomingSchedules()[0]).toHaveProperty('recordLocator');
});

// `click()` reaches a button even beneath a card, which lets the second tap try to open another.
it('stays under a coming-soon card that was asked for twice, and then leads to the search', async () => {
  await open('guest');
  await tap('Explore');
  await tap('Explore');
  const home = await find('Home', 'app-comingsoon ion-button');
  // One card and an unchanged address show that the second tap added nothing and that the home is
  // still the page below.
  expect([TestBed.inject(Router).url, all('app-comingsoon').length]).toEqual(['/home', 1]);
  home.click();
  await arrivesAt('/public/bookcustomer');
});

describe('the membership programme', () => {
  // The member is signed out after the success, and only a new login returns the changed status.
  it('is activated, and the next sign-in knows of it', async () => {
    const requests = watchRequests();
    await open('budi');
    await tap('Activate Now');
    await find('Activation is Successful', 'ion-alert h2');
    await tap('OK');
    await arrivesAt('/public/login');
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(false);
    expect((await signIn('budi@skyvale.test')).is_my_skyvale).toBe('true');
    // Watched from before the first sign-in, so the upcoming flights are requested once in the
    // whole course, activation and second login included.
    expect(requests(/GetUpcomingFlight/)).toHaveLength(1);
  });

  it('says when it was not, and keeps the member signed in', async () => {
    // Makes the activation request fail with a 500. The member must then stay signed in, since
    // nothing has changed that a new login would have to fetch.
    airline().faults.add({ path: 'Activate', status: 500 });
    await open('budi');
    await tap('Activate Now');
    await find('Activation Error', 'ion-alert h2');
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(true);
  });

  // Sheets are listed in document order, where the later one lies on top. With the offer on, the
  // activation therefore covers the notice.
  it.each([
    [true, ['UNDERMT', 'ZV_ACTIVATE']],
    [false, ['UNDERMT']],
  ])(
    'is offered once, over the maintenance notice, after a sign-in: %j',
    async (isShowZVActivation, sheets) => {
      await open('budi', { isMaintenance: true, isShowZVActivation });
      await find('Website Maintenance', 'h1');
      // Waits for the content: a sheet that is still empty would be filled after the test.
      const shown = () => all('app-home-modal').map((content) => content.closest('ion-modal')!.id);
      await vi.waitFor(() => expect(shown()).toEqual(sheets));
      // Shows the home again without a new navigation, so the entry state is the same. The notice
      // comes back, the offer doesn't.
      await show(HomeComponent);
      await vi.waitFor(() => expect(shown()).toEqual([...sheets, 'UNDERMT']));
    },
  );
});

describe('on a phone', () => {
  const phone = usePhone();

  it('leads from a closed banner to the search', async () => {
    const home = await open('guest');
    // The banners arrive after the page has been shown, so their button has to be waited for.
    (await vi.waitUntil(() => home.all('#slide-1 button')[0])).click();
    await vi.waitFor(() =>
      expect(phone().callsOf('InAppBrowser.openWebView')).toMatchObject([
        { url: 'https://www.skyvale.test/islands' },
      ]),
    );
    // The search is reached only once the phone reports that the web view was closed.
    phone().tell('InAppBrowser.closeEvent');
    await arrivesAt('/public/bookcustomer');
  });

  it('ends the app by the back button while the maintenance notice shows, and no longer', async () => {
    await open('guest', { isMaintenance: true });
    await find('Website Maintenance', 'h1');
    phone().tell('App.backButton');
    const notice = document.querySelector('ion-modal')!;
    // `dismiss` resolves to false as long as the sheet can't be closed yet, so it is repeated
    // until it succeeds.
    await vi.waitUntil(() => notice.dismiss());
    await vi.waitUntil(() => !all('app-home-modal').length);
    phone().tell('App.backButton');
    // The button is pressed twice, once over the notice and once after it has gone. Only the first
    // press may end the app.
    expect(phone().callsOf('App.exitApp')).toHaveLength(1);
  });

  // Replaces the camera and the reading of the code, so that `text` arrives as if it had been
  // scanned. The stream has no tracks, which leaves nothing to stop afterwards.
  async function scan(text: string): Promise<void> {
    await open('member');
    const scanner = TestBed.inject(QrScanner);
    vi.spyOn(scanner, 'prepare').mockResolvedValue({ getTracks: () => [] } as unknown as MediaStream);
    vi.spyOn(scanner, 'scan').mockResolvedValue(text);
    await tap('My Scan');
  }

  // The text isn't cut down to the address found in it: "see " is passed on to the web view as
  // well.
  it('opens a scanned address with all that stands before it', async () => {
    await scan('see https://x.id');
    await vi.waitFor(() =>
      expect(phone().callsOf('InAppBrowser.openWebView')).toMatchObject([{ url: 'see https://x.id' }]),
    );
  });

  // "ABC<b>" would lose its tag if the alert rendered it as HTML, and then `find` would never
  // match.
  it.each(['ABC<b>', 'greeting'])('shows the scanned text %j as it is', async (text) => {
    await scan(text);
    await find(text, 'ion-alert .alert-sub-title');
    await find('is not a website URL', 'ion-alert .alert-message');
  });
});
