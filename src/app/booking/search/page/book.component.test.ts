/*
 * Runs the search page on its real routes inside an Ionic outlet, with the simulated airline
 * behind it. Each test begins with `open`, which signs in, lets the test prepare something and
 * only then creates the outlet and navigates. From there the tests read the document through
 * `route`, `search` and `miles`, mostly within `vi.waitFor`, because names, prices and miles
 * arrive later than the page. Whether a search was handed over shows in the page state that `open`
 * returns: its `storage` stays undefined until then.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { holdAnswer, useAirline } from '../../../../testing/airline';
import { moment } from '../../../../testing/moment';
import { usePhone } from '../../../../testing/phone';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { provideCore } from '../../../core/provide-core';
import { OutsideLink } from '../../../core/outside-link';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { I18nService } from '../../../core/texts/i18n.service';
import type { ScheduleHandover, SearchEntryState } from '../../../travel/search/search-handover';
import { routes } from '../search.routes';
import { BookingSheets } from '../sheets/booking-sheets.service';

/**
 * An empty page for every address outside the search, so a test can end there without what a real
 * page would load.
 */
@Component({ template: '' })
class Schedule {}

@Component({ imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
class Root {}

const airline = useAirline();

/**
 * An address under `/members` signs the test member in, any other a guest. `state` travels with
 * the navigation, as it does when another page opens the search.
 */
async function open(address: string, state?: SearchEntryState, afterSignIn?: () => void) {
  // The router takes the first route that matches. With the schedule paths ahead of the two
  // branches, a search ends on the empty page whatever the branches hold.
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideRouter([
        { path: 'public/schedulecustomer', component: Schedule },
        { path: 'members/book/schedule', component: Schedule },
        { path: 'elsewhere', component: Schedule },
        { path: 'members', children: routes.members },
        { path: 'public', children: routes.public },
      ]),
    ],
  });
  const pageState = TestBed.inject(PageStateService);
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  const authentication = TestBed.inject(AuthenticationService);
  const { loginTestUser: username, loginTestPass: password } = airline().world.config;
  // Turns a failed sign-in into a failed test at once, instead of one that waits for a page.
  await new Promise((resolve, reject) =>
    (address.startsWith('/members')
      ? authentication.login({ username, password })
      : authentication.loginB2c()
    ).subscribe({ next: resolve, error: reject }),
  );
  // Faults set at this point spare the sign-in, yet are in place before the page sends its first
  // request.
  afterSignIn?.();
  TestBed.createComponent(Root);
  await TestBed.inject(Router).navigateByUrl(address, { state });
  return pageState;
}

/**
 * Code and city of each station in turn, without the label in `small`. A station that isn't chosen
 * yet adds nothing.
 */
const route = () => [...document.querySelectorAll('.station > :not(small)')].map((part) => part.textContent);
const search = () => document.querySelector<HTMLButtonElement>('button.search')!;

/**
 * Holds codes only, so a city on the page shows that the airline's stations have arrived.
 */
const teaser: SearchEntryState = { bestfare: { fromCode: 'CGK', toCode: 'DPS', trip: 'OneWay' } };

it('names the stations of a teaser, and leaves the search for the schedule page', async () => {
  const pageState = await open('/public/bookcustomer', teaser);
  await vi.waitFor(() => expect(route()).toEqual(['CGK', 'Jakarta', 'DPS', 'Denpasar, Bali']));

  search().click();
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/schedulecustomer'));
  // Exactly these six keys may be there, while `satisfies` lets the type check reject a name that
  // the hand-over doesn't have.
  expect(Object.keys(pageState.storage!).sort()).toEqual([
    'bundlingCode',
    'bundlingList',
    'isCanChangeDate',
    'requestBooking',
    'scheduleBooking',
    'ssrList',
  ] satisfies (keyof ScheduleHandover)[]);
  // The trip is one way, so the second list of prices, for the way back, is empty.
  expect(pageState.storage).toMatchObject({
    requestBooking: { Departure: 'CGK', Arival: 'DPS', Trip: 'OneWay', isRequestComplete: true },
    bundlingCode: 'REG',
    ssrList: [expect.arrayContaining([expect.objectContaining({ ssrCode: 'BPB' })]), []],
  });
  expect(pageState.storageReschedule).toBeNull();
});

describe('A teaser that comes together with other stations', () => {
  const entry = { ...teaser, departure: 'SUB', departDesc: 'Surabaya', arival: 'UPG', arrDesc: 'Makassar' };

  it('has its own names', async () => {
    await open('/public/bookcustomer', entry);
    await vi.waitFor(() => expect(route()).toEqual(['CGK', 'Jakarta', 'DPS', 'Denpasar, Bali']));
  });

  it("has none when they don't arrive", async () => {
    airline().faults.add({ path: 'GetOriginRoute', status: 500 });
    await open('/public/bookcustomer', entry);
    // An empty name is right here: with `departDesc` as a substitute, 'Surabaya' would stand
    // beside CGK.
    await vi.waitFor(() => expect(route()).toEqual(['CGK', '', 'DPS', '']));
  });
});

it('keeps to what its opener has said for that visit, and asks for the health declaration only once', async () => {
  // The sheets are provided by the page, not by the root, so the spy sits on the prototype and has
  // to be there before the page opens. It's restored because later tests share that prototype.
  const declaration = vi.spyOn(BookingSheets.prototype, 'healthDeclaration').mockResolvedValue(false);
  onTestFinished(() => declaration.mockRestore());
  await open('/public/bookcustomer', { ...teaser, triggerCovidPopUp: true });
  await vi.waitFor(() => expect(route()).toContain('Jakarta'));
  const router = TestBed.inject(Router);
  // `open` navigates by itself, without the router's initial navigation, so the router has to be
  // told to listen for steps back in the history.
  router.setUpLocationChangeListener();

  await router.navigateByUrl('/elsewhere');
  // A new visit without a state: the teaser belongs to the first visit and mustn't show up here.
  await router.navigateByUrl('/public/bookcustomer');
  await vi.waitFor(() => expect(route()).not.toContain('Jakarta'));
  // Two steps back lead over '/elsewhere' to the first visit. Each has to arrive before the next
  // begins.
  for (const address of ['/elsewhere', '/public/bookcustomer']) {
    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe(address));
  }
  await vi.waitFor(() => expect(route()).toContain('Jakarta'));
  expect(declaration).toHaveBeenCalledOnce();
});

it('stays with the form when the airline fails', async () => {
  const pageState = await open('/public/bookcustomer', teaser);
  airline().faults.add({ path: 'GetTripAvailabilityWithSsr', status: 500 });
  // A click on a disabled button does nothing, so the test waits until the form can be sent.
  await vi.waitFor(() => expect(search().disabled).toBe(false));
  search().click();
  await vi.waitFor(() => expect(document.querySelector('ion-toast')).not.toBeNull());
  // A running search marks the button with `aria-disabled`; without the mark, the traveller can
  // try again.
  expect(search().getAttribute('aria-disabled')).toBeNull();
  expect(pageState.storage).toBeUndefined();
});

it('leaves in peace whoever has gone elsewhere before the airline answers', async () => {
  const pageState = await open('/public/bookcustomer', teaser);
  // Holds the answer until `answer()` is called, so the search is sure to be still running when
  // the traveller leaves.
  const answer = holdAnswer('GetTripAvailabilityWithSsr');
  await vi.waitFor(() => expect(search().disabled).toBe(false));
  search().click();
  await vi.waitFor(() => expect(search().getAttribute('aria-disabled')).toBe('true'));
  await TestBed.inject(Router).navigateByUrl('/elsewhere');
  answer();
  // Gives the late answer time to take effect. Without this pause, the checks below would pass
  // before anything could go wrong.
  await moment();
  expect(TestBed.inject(Router).url).toBe('/elsewhere');
  expect(pageState.storage).toBeUndefined();
});

it('takes no promo code for Her Journey, which has its own', async () => {
  await open('/members/book', { promoData: { type: 'Hjn', code: '' } });
  // Waits for the member's options first, or the promo code might be missing only because the page
  // isn't drawn yet.
  await vi.waitFor(() => expect(document.querySelector('app-member-options')).not.toBeNull());
  expect(document.querySelector('app-promo-code')).toBeNull();
});

const miles = () => document.querySelector('app-member-welcome .end')?.textContent.trim();

it.each([
  { card: 'arrives', fault: { delay: 1 }, shown: /[1-9][\d,]* TrailMiles$/ },
  { card: 'fails', fault: { status: 500 }, shown: /^-\s*- TrailMiles$/ },
])('greets a member with $shown when the card $card', async ({ fault, shown }) => {
  // The first pattern wants a number that doesn't start with zero, the second a dash in place of
  // each value, so a failed card can't pass for an empty account.
  await open('/members/book', undefined, () => airline().faults.add({ path: 'profileorvane/all', ...fault }));
  await vi.waitFor(() => expect(miles()).toMatch(shown));
});

it('tells a member who comes back how many miles are left', async () => {
  await open('/members/book');
  // The old balance has to be on the page before miles are spent. 24,650 less 4,650 leaves the
  // 20,000 expected below, which the page can show only if it asks again on return.
  await vi.waitFor(() => expect(miles()).toContain('24,650'));
  const { identity, miles: book, config } = airline().world;
  const spent = { at: 0, kind: 'REDEMPTION', comment: '', miles: -4650 } as const;
  book.add(identity.accounts.find(config.loginTestUser)!, 'trailMiles', spent);
  for (const address of ['/elsewhere', '/members/book']) await TestBed.inject(Router).navigateByUrl(address);
  await vi.waitFor(() => expect(miles()).toContain('20,000'));
});

describe('On a phone', () => {
  usePhone();

  it('starts the search of a chat link by itself, once its stations are known', async () => {
    localStorage.setItem(StorageKeys.scheduleDeeplink, 'true');
    // The link brings codes but no names. `ArrDesc` in the hand-over therefore shows that the
    // search waited for the stations, and `Adult` that '2' became a number.
    const link = 'from=SUB&to=DPS&trip=OneWay&paxAdt=2&source=chatbot';
    const pageState = await open(`/public/bookcustomer?${link}`);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/schedulecustomer'));
    expect(pageState.storage).toMatchObject({
      requestBooking: {
        Departure: 'SUB',
        Arival: 'DPS',
        ArrDesc: expect.stringContaining('Denpasar'),
        Adult: 2,
      },
    });
    // The mark is used up by the link, so a later visit doesn't start a search by itself.
    expect(localStorage.getItem(StorageKeys.scheduleDeeplink)).toBeNull();
  });

  it.each(['/public/bookcustomer', '/elsewhere'])('follows a link that arrives at %s', async (address) => {
    await open('/public/bookcustomer', teaser);
    await vi.waitFor(() => expect(route()).toContain('Jakarta'));
    const router = TestBed.inject(Router);
    // The router ignores its current address by default. In the first case the link thus meets the
    // open search page, in the second it comes from another one.
    await router.navigateByUrl(address);

    localStorage.setItem(StorageKeys.scheduleDeeplink, 'true');
    const link = '/public/bookcustomer?from=SUB&to=CGK';
    // `info` belongs to this one navigation and, unlike `state`, isn't kept in the history.
    await router.navigateByUrl(link, { info: new OutsideLink(link) });
    await vi.waitFor(() => expect(route()).toEqual(['SUB', 'Surabaya', 'CGK', 'Jakarta']));
  });

  it('follows the link that starts the app, although the home opens first', async () => {
    // The mark is already set when the home opens without a query, and the link follows as a
    // second navigation. Its stations must still reach the form.
    await open('/members/book', undefined, () => localStorage.setItem(StorageKeys.scheduleDeeplink, 'true'));
    const link = '/members/book?from=SUB&to=CGK';
    await TestBed.inject(Router).navigateByUrl(link, { info: new OutsideLink(link) });
    await vi.waitFor(() => expect(route()).toEqual(['SUB', 'Surabaya', 'CGK', 'Jakarta']));
  });
});
