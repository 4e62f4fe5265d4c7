/*
 * Drives the whole page against a local airline and checks what a visitor sees, which requests go
 * out and what the next page is given. `open` builds the page for a guest or a member and returns
 * helpers that read the screen or tap a control. Whatever the page reads while it is built, such
 * as stored searches, faults or replaced answers, has to be prepared before `open`. Sheets aren't
 * shown: a spy on `Overlays` answers in their place, and is usually set after `open`, when the
 * instance can be injected.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import type { DestinationEntry } from 'contract/routes';
import { useAirline, watchRequests } from '../../../testing/airline';
import { useDoubleTapGuard } from '../../../testing/double-taps';
import { arrivesAt, entryState, provideAnyPage, startSession } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import { SystemBrowser } from '../../platform/system-browser';
import { QUICKBOOK_HANDOVER } from '../selection';
import { HomeQuickbookComponent } from './home-quickbook.component';
import { HomeQuickbookStore } from './home-quickbook.store';
import { guestQuickbookHome, memberQuickbookHome, provideQuickbookHome } from './quickbook-home';

useDoubleTapGuard();

const airline = useAirline();
const homes = { guest: guestQuickbookHome, member: memberQuickbookHome };

/**
 * Texts and session come before the component, whose constructor already asks for the lists and,
 * for a member, the welcome.
 */
async function open(who: keyof typeof homes = 'guest') {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), provideQuickbookHome(homes[who])],
  });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();
  await startSession(who);
  const fixture = TestBed.createComponent(HomeQuickbookComponent);
  // Ionic's router outlet would call this hook, but the component is created without one. The
  // recent searches are read in it.
  fixture.componentInstance.ionViewWillEnter();
  await fixture.whenStable();
  const all = (selector: string) => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
  ];
  return {
    fixture,
    all,
    store: fixture.debugElement.injector.get(HomeQuickbookStore),
    places: () => all('button.place').map(wordsOf),
    // Takes the first button containing the text, and fails if there is none. Waiting afterwards
    // lets requests and rendering settle before the next check.
    async tap(text: string) {
      all('button, ion-button')
        .find((button) => wordsOf(button).includes(text))!
        .click();
      await fixture.whenStable();
    },
  };
}

/**
 * Answers every later sheet until it is called again. A role other than `confirm` stands for a
 * sheet that was left without a choice.
 */
const answerSheet = (data: unknown, role = 'confirm') =>
  vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({ role, data });
const bag = () => TestBed.inject(PageStateService).storage;

/** Replaces the first page of the list, since the local airline has none of this length. */
function answerFirstDomesticPage(length: number): void {
  // Kept so that all other requests, including later domestic pages and the international list,
  // still reach the local airline.
  const send = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    typeof address === 'string' && address.endsWith('row=0&type=0')
      ? Response.json(Array.from({ length }, () => ({ code: 'DPS', name: 'Bali', imgPath: '' })))
      : send(address, init);
}

/**
 * Entries are stored in the order given, so the last argument is the newest search. Each gets the
 * same date unless its own fields replace it.
 */
function remember(key: string, ...searches: object[]): void {
  const entries = searches.map((search) => ({ requestBooking: { Date: '2027-03-05', ...search } }));
  localStorage.setItem(key, JSON.stringify(entries));
}

it.each([
  { who: 'guest', search: '/public/bookcustomer', banners: 'PWA_B2C', header: 'Login or Register' },
  { who: 'member', search: '/members/book', banners: 'PWA_MEMBER', header: 'TrailMiles' },
] as const)('leads a $who from a card into their own search', async ({ who, search, banners, header }) => {
  const requests = watchRequests();
  const { all, tap } = await open(who);
  expect(wordsOf(all('.hero')[0]!)).toContain(header);
  // Comparing the whole array also proves that the banners are requested just once.
  expect(requests(/GetBannerByCode/).map(({ address }) => address.split('=')[1])).toEqual([banners]);

  await tap('Denpasar');
  await arrivesAt(search);
  expect(entryState()).toMatchObject({
    departure: 'CGK',
    departDesc: 'Jakarta',
    arival: 'DPS',
    arrDesc: 'Denpasar',
  });
  // The page isn't inside a router outlet, so it outlives the first navigation and can be tapped
  // again.
  await tap('Set Flight Budget');
  await arrivesAt(`${search}?TypePage=DUO`);
});

it("forgets a link's promotion, and opens with the notice during maintenance", async () => {
  // Providers can be overridden only until the first injection, hence before `open`.
  TestBed.overrideProvider(APP_CONFIG, { useValue: { ...appConfig, isMaintenance: true } });
  // The constructor already opens the notice, too early for a spy on the injected instance. The
  // prototype is shared with the other tests, so the spy must be taken off again.
  const sheet = vi.spyOn(Overlays.prototype, 'sheet').mockResolvedValue({});
  onTestFinished(() => sheet.mockRestore());
  sessionStorage.setItem('StatusPromo', '1');
  await open();
  expect(sessionStorage.getItem('StatusPromo')).toBeNull();
  // The component doesn't wait for its notice, so `open` may return before the sheet is called.
  // The third argument holds the sheet's inputs.
  await vi.waitFor(() => expect(sheet.mock.lastCall?.[2]).toEqual({ Data: { type: 'UNDERMT' } }));
});

it('opens the travel regulations outside the app', async () => {
  const { tap } = await open();
  // The page holds the same instance as the injector, so a spy set after `open` still catches the
  // call.
  const opened = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockResolvedValue(true);
  await tap('Travel Regulations');
  expect(opened).toHaveBeenCalledWith(expect.stringMatching(/\/en\/skyvale-flight-regarding-covid-99$/));
});

it("shows a guest's recent searches, newest first, and clears only those", async () => {
  // The member's searches lie under a key of their own: they must neither show up for the guest
  // nor vanish with the guest's.
  remember('recent_flight_data_member', { Departure: 'KNO', Arival: 'BTH' });
  remember(
    'recent_flight_data',
    { Departure: 'SUB', DepartDesc: 'Surabaya (Juanda)', Arival: 'UPG', ArrDesc: 'Makassar' },
    { Departure: '', DepartDesc: 'Medan', Arival: 'PDG', ArrDesc: 'Padang' },
  );
  const { all, tap } = await open();
  expect(all('app-recent-searches .card').map(wordsOf)).toEqual([
    expect.stringMatching(/5 Mar.*PDG/),
    expect.stringMatching(/Surabaya Juanda.*SUB.*UPG/),
  ]);
  await tap('PDG');
  await arrivesAt('/public/bookcustomer');
  // Code and description fall back separately. The stored departure is empty and becomes the
  // origin's CGK, while the stored description Medan is kept.
  const route = { departure: 'CGK', departDesc: 'Medan', arival: 'PDG', arrDesc: 'Padang' };
  expect(entryState()).toMatchObject(route);

  await tap('Clear All');
  expect(all('app-recent-searches')).toEqual([]);
  expect(localStorage.getItem('recent_flight_data')).toBeNull();
  expect(localStorage.getItem('recent_flight_data_member')).toContain('KNO');
});

it('lists the destinations of a chosen origin, and keeps them when the choice is called off', async () => {
  const { fixture, all, store } = await open();
  // Watching starts after `open`, which leaves out the requests for the first origin.
  const requests = watchRequests();
  answerSheet({ code: 'HLP', name: 'Jakarta (Halim Perdana Kusuma)' });
  await store.showOrigin();
  answerSheet(null, 'cancel');
  await store.showOrigin();
  await fixture.whenStable();
  // The name is cut at " (", so "Jakarta (Halim Perdana Kusuma)" shows as "Jakarta".
  expect(wordsOf(all('.origin')[0]!)).toBe('Jakarta');
  // Three requests, not six: the choice of HLP restarts the three lists, and the cancelled one
  // restarts none.
  expect(requests().map(({ address }) => address.split('/').at(-1))).toEqual([
    'GetNewFeaturedDestination?dep=HLP&offset=1000&row=0',
    'GetNewAllDestination?dep=HLP&offset=1000&row=0&type=0',
    'GetNewAllDestination?dep=HLP&offset=1000&row=0&type=1',
  ]);
});

it('says that flights are to come only where all lists of the tab are empty', async () => {
  // Only the domestic list becomes empty, so the notice must go as soon as the tab includes the
  // international one.
  answerFirstDomesticPage(0);
  const { fixture, all, store, places, tap } = await open();
  await tap('See All');
  expect(all('app-empty-state').map(wordsOf)).toEqual(['These flights are coming soon']);
  store.curTab.set('all_destinations');
  await fixture.whenStable();
  expect(all('app-empty-state')).toEqual([]);
  expect(places()).toContain('Singapore');
});

it.each([
  { origin: 'MED', says: ['These flights are coming soon'] },
  { origin: 'SUB', says: [] },
])('has the notice $says under the favourites from $origin', async ({ origin, says }) => {
  const { fixture, all, store } = await open();
  answerSheet({ code: origin, name: origin });
  await store.showOrigin();
  await fixture.whenStable();
  expect(all('app-empty-state').map(wordsOf)).toEqual(says);
});

it('opens no destination with the second half of a double click on "See All"', async () => {
  const { fixture, all, tap } = await open();
  await tap('See All');
  // `detail` is the browser's count of clicks, so 2 marks the second half of a double click. It
  // must bubble to reach listeners further up.
  all('button.place')[0]!.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
  await fixture.whenStable();
  await tap('Surabaya');
  await arrivesAt('/public/bookcustomer');
  expect(entryState()).toMatchObject({ arival: 'SUB' });
});

it('pages the list of its tab, and none under "All Destinations"', async () => {
  // A full page leaves the list open for more. With fewer than 1000 rows it would be complete, and
  // `next` would ask for nothing.
  answerFirstDomesticPage(1000);
  const requests = watchRequests();
  const { fixture, store } = await open();
  // The pattern passes over first pages, whose row is 0, and finds `row=1000`.
  const further = () => requests(/row=[1-9]/).map(({ address }) => address.split('?')[1]);
  for (const tab of ['all_destinations', 'international', 'domestic'] as const) {
    // Checked at the start of each round, this covers the tab before it: "All Destinations" asks
    // for nothing, nor does the international list, which is already complete. The domestic tab is
    // checked after the loop.
    expect(further()).toEqual([]);
    store.curTab.set(tab);
    store.continueTab();
    await fixture.whenStable();
  }
  expect(further()).toEqual(['dep=CGK&offset=1000&row=1000&type=0']);
});

it("doesn't pass a failed list off as one without flights", async () => {
  // Set before `open`, so that it meets the first request for the favourites. The retry succeeds
  // without the fault being removed, so the test relies on it striking once.
  airline().faults.add({ path: 'GetNewFeaturedDestination', status: 500 });
  const { fixture, all, places } = await open();
  expect(wordsOf(all('app-destination-lists')[0]!)).not.toContain('coming soon');
  fixture.debugElement.query(By.css('app-load-failed')).triggerEventHandler('retry');
  await fixture.whenStable();
  expect(places()).toContain('Denpasar');
  expect(all('app-load-failed')).toEqual([]);
});

describe('the quick road', () => {
  const singapore: DestinationEntry = {
    code: 'SIN',
    name: 'Singapore',
    displayName: 'Singapore',
    imgPath: '/sin.png',
    tripType: 'International',
  };

  it('hands the confirmed selection to the checkout, with the kind of its trip', async () => {
    const { fixture } = await open();
    // Confirms the sheet with the very selection it was given, so the handover below shows the
    // defaults of a new selection.
    const sheet = vi
      .spyOn(TestBed.inject(Overlays), 'sheet')
      .mockImplementation((_opener, _sheet, inputs) =>
        Promise.resolve({ role: 'confirm', data: inputs['FlightData'] }),
      );
    // Two calls at once stand for a hasty double tap. The second must not open another sheet.
    await Promise.all([1, 2].map(() => fixture.componentInstance.showCalendar(singapore)));
    expect(sheet).toHaveBeenCalledOnce();
    await arrivesAt('/quicbook/bestprice');
    expect(TestBed.inject(PageStateService).read(QUICKBOOK_HANDOVER)?.quickbookData).toMatchObject({
      departStation: 'CGK',
      arrivalStation: 'SIN',
      DataPax: { pax: { Elderly: 0, Child: 0, Adult: 1, Infant: 0 }, RequestType: 'Swivo' },
      classType: 'Regular Economy',
      tripType: 'International',
    });
  });

  it('hands nothing over when the sheet is closed, and shows the page again', async () => {
    const { fixture, places } = await open();
    // Closing by the backdrop yields no selection, so the store returns before it writes the
    // handover or navigates.
    answerSheet(null, 'backdrop');
    await fixture.componentInstance.showCalendar(singapore);
    await fixture.whenStable();
    expect(bag()).toBeUndefined();
    expect(places()).toContain('Denpasar');
  });
});
