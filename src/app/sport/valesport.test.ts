/*
 * Drives the membership pages against a simulated airline and checks what they show and what they
 * hand over to the payment. signIn builds the test module, loads texts and overlays, starts the
 * session and goes to /valesport, so it comes first in every test. openHome then draws the home
 * and waits for its skeletons to go, while the other pages are drawn with show. Faults and
 * payments change the airline between these steps, and payment() reads the handover that a page
 * has left in the page state.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { SetMembershipRequest, SportProgramme, SportProgrammeCategory } from 'contract/sport';
import { firstValueFrom } from 'rxjs';
import { demoSportMembers } from '../../../backend/demo/community';
import { useAirline, watchRequests } from '../../testing/airline';
import { show } from '../../testing/show';
import { arrivesAt, provideAnyPage, startSession } from '../../testing/visitor';
import { wordsOf } from '../../testing/words';
import { appConfig } from '../core/config/config';
import { Overlays } from '../core/overlays/overlays.service';
import { clock } from '../core/dates/clock';
import { PageStateService } from '../core/page-state/page-state.service';
import { provideCore } from '../core/provide-core';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import { I18nService } from '../core/texts/i18n.service';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../travel/payment/membership-handover';
import { ValeSportComponent } from './home/valesport.component';
import { prefilled } from './join/registration';
import { ValeSportRegisterComponent } from './join/valesport-register.component';
import { ValeSportRegisterStore } from './join/valesport-register.store';
import { ValeSportPaymentSummaryComponent } from './payment/valesport-payment-summary.component';

const airline = useAirline();
/**
 * Both are functions because the injector belongs to the running test: it can be asked only after
 * signIn has configured the module.
 */
const pageState = () => TestBed.inject(PageStateService);
const payment = () => pageState().read(MEMBERSHIP_HANDOVER);

/**
 * The order matters. The first inject creates the test module, after which configureTestingModule
 * throws, and the language is set before its texts are awaited. The navigation comes last, with
 * the session already there.
 */
async function signIn(username: string): Promise<void> {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  const i18n = TestBed.inject(I18nService);
  i18n.init('en-US', appConfig.supportedLanguages);
  await Promise.all([i18n.complete(), TestBed.inject(Overlays).preload()]);
  const password = appConfig.loginTestPass;
  // A guest gets a session without logging in. Any other name goes through the real login with the
  // common test password, and a failed login rejects here instead of later in a page.
  await (username === 'guest'
    ? startSession('guest')
    : firstValueFrom(TestBed.inject(AuthenticationService).login({ username, password })));
  await TestBed.inject(Router).navigateByUrl('/valesport');
}

// The clock is imported and not injected, so a new test module wouldn't undo a time that a test
// has set.
afterEach(() => clock.reset());

/**
 * Ionic's outlet would call ionViewWillEnter. The page is drawn without it here, so the hook is
 * called by hand.
 */
async function openHome() {
  const page = await show(ValeSportComponent);
  page.fixture.componentInstance.ionViewWillEnter();
  await vi.waitFor(() => expect(page.all('app-skeleton')).toEqual([]));
  return page;
}

// toEqual compares the whole list in order, so each row also says what must be absent. A member
// who has to pay sees "Pending Payment" where one who hasn't joined sees neither it nor the
// community, and the last two rows have no programme to offer.
it.each([
  ['guest', ['ValeSport Community', 'Program ValeSport', 'Event', 'Feed']],
  ['sari@skyvale.test', ['ValeSport Community', 'Program ValeSport', 'Event', 'Feed']],
  [demoSportMembers.hasNotJoined, ['Program ValeSport', 'Event', 'Feed']],
  [demoSportMembers.hasToPay, ['Pending Payment', 'Program ValeSport', 'Event', 'Feed']],
  [demoSportMembers.renews, ['Event', 'Feed']],
  [demoSportMembers.isHonorary, ['Event', 'Feed']],
])('The home shows %s %j', async (who, headings) => {
  await signIn(who);
  const home = await openHome();
  expect(home.read('h2')).toEqual(headings);
  expect(home.all('.renewal')).toHaveLength(who === demoSportMembers.renews ? 1 : 0);
});

it('shows what is to be paid also while the community lets nobody in', async () => {
  await signIn(demoSportMembers.hasToPay);
  // Added after signing in, so the fault meets the requests of the home and not those of the
  // login.
  airline().faults.add({ path: 'LoginPacely', status: 500 });
  const home = await openHome();
  expect(home.read('h2')).toContain('Pending Payment');
});

it('takes the membership away when the time to pay it runs out', async () => {
  const { community, identity, reservations } = airline().world;
  await signIn(demoSportMembers.hasToPay);
  const [code] = community.pending(identity.accounts.find(demoSportMembers.hasToPay)!);
  // The clock stands 90 seconds before the hold ends. Only 30 seconds of interval time are played
  // below, so the heading has to go before the hold itself is over.
  clock.set(new Date(reservations.find(code!.trim()).holdUntil! - 90_000));
  // Only intervals are faked, so timeouts and dates keep running as usual. An interval started
  // earlier would stay real, which is why this precedes openHome.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const home = await openHome();
  expect(home.read('h2')).toContain('Pending Payment');
  await vi.advanceTimersByTimeAsync(30_000);
  await vi.waitFor(() => expect(home.read('h2')).not.toContain('Pending Payment'));
});

it('asks again for what didn’t load', async () => {
  await signIn('guest');
  airline().faults.add({ path: 'GetFeedList', status: 500 });
  const home = await openHome();
  // The heading can appear only if the tap sends the request again and that one is answered.
  await home.tap('app-load-failed ion-button');
  await vi.waitFor(() => expect(home.read('h2')).toContain('Feed'));
});

it('looks again when somebody comes back from a payment', async () => {
  await signIn(demoSportMembers.hasToPay);
  const home = await openHome();
  await home.tap('.top ion-button');
  await arrivesAt('/public/paymentcustomer');
  // Paying changes the airline's world only. The page learns of it by entering again, on the same
  // instance, as Ionic does with a page that it has kept.
  airline().world.reservations.pay(payment()!.recordLocator!, 'Credit Card');
  home.fixture.componentInstance.ionViewWillEnter();
  await vi.waitFor(() => expect(home.read('h2')).toEqual(['Event', 'Feed']));
});

it('renews for the renewal’s price, and asks for nothing that was bought before', async () => {
  await signIn(demoSportMembers.renews);
  const home = await openHome();
  // Leaves the traces of an earlier purchase in the page state. The strict comparison below fails
  // if the old locator or its DataBook is still in the handover.
  pageState().storage = { recordLocator: 'OLD123', numericRecordLocator: '1', DataBook: { price: 1 } };
  await home.tap('.renewal');
  // The modal isn't looked for inside the page's own element but in the whole document. waitUntil
  // returns the first element found.
  const sheet = await vi.waitUntil(() => document.querySelector('ion-modal app-valesport-renew'));
  sheet.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  await arrivesAt('/public/paymentcustomer');
  expect(payment()).toEqual({
    isValeSportPayment: true,
    dataSummary: { bookingInfo: { booking: { bookingSum: { totalCost: 180_000, balanceDue: 180_000 } } } },
    extendMembershipParam: { signature: expect.any(String), MembershipId: 1, IdUser: 1 },
  } satisfies MembershipHandover);
});

it('registers a member, and leaves only the new purchase', async () => {
  await signIn('sari@skyvale.test');
  const valeSportInfo = { id: 1, price: 99_000 } as SportProgramme;
  // The programme is what the page needs. The locator and the miles are leftovers that must not
  // reach the new payment.
  pageState().storage = { valeSportInfo, recordLocator: 'OLD123', trailMilesSummary: {} };
  // Answers for the picker's sheet, so that the tap below chooses category 12 without a sheet
  // being opened.
  vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({
    role: 'confirm',
    data: { id: 12, name: 'Cycling' },
  });
  const page = await show(ValeSportRegisterComponent);
  await page.tap('app-picker-field button');
  await vi.waitFor(() => expect(page.read('app-picker-field b')).toEqual(['Cycling']));

  await page.tap('app-price-foot ion-button');
  await vi.waitFor(() => expect(payment()).toBeDefined());
  // The expected user is the number after the last demo member: with four of them it would be 5.
  expect(payment()).toMatchObject({
    dataSummary: { bookingInfo: { booking: { bookingSum: { totalCost: 99_000 } } } },
    setMembershipParam: {
      membership: 1,
      membership_category: 12,
      user: Object.keys(demoSportMembers).length + 1,
    } satisfies Partial<SetMembershipRequest>,
  });
  // toMatchObject passes over additional properties, so the leftovers need checks of their own.
  expect(payment()).not.toHaveProperty('recordLocator');
  expect(payment()).not.toHaveProperty('trailMilesSummary');
});

// The last word becomes the last name and the rest the first name, without outer or doubled
// blanks: " Sari Ayu  Wulandari" gives "Sari Ayu" and "Wulandari". A single word serves as both,
// also when it differs from the account's name.
it.each([
  { member: 'sari@skyvale.test', typed: 'Sari Wulandari', names: ['Sari', 'Wulandari'] },
  { member: 'sari@skyvale.test', typed: ' Sari Ayu  Wulandari', names: ['Sari Ayu', 'Wulandari'] },
  { member: 'sutrisno@skyvale.test', typed: 'Sutrisno', names: ['Sutrisno', 'Sutrisno'] },
  { member: 'sutrisno@skyvale.test', typed: 'Soetrisno', names: ['Soetrisno', 'Soetrisno'] },
])('registers $member as $names who has typed "$typed"', async ({ member, typed, names }) => {
  await signIn(member);
  pageState().storage = { valeSportInfo: { id: 1, price: 99_000 } };
  const { credentials, userDetails } = TestBed.inject(CredentialsService);
  const entry = { ...prefilled(credentials, userDetails), firstName: typed };
  const sent = watchRequests();
  // The store is made with new, so it needs an injection context for what it injects. It isn't
  // drawn, as only the request it sends is of interest.
  const store = TestBed.runInInjectionContext(() => new ValeSportRegisterStore());
  void store.processRegister(entry, { id: 12, name: 'Cycling' } as SportProgrammeCategory);
  const [first_name, last_name] = names;
  await vi.waitFor(() => expect(sent(/Registration/)[0]?.body).toMatchObject({ first_name, last_name }));
});

// The list comes either late or not at the first attempt. In both cases one tap must be enough to
// open the sheet with the sports in it.
it.each([{ delay: 100 }, { status: 500 }])(
  'offers the sports to who taps before they came: %o',
  async (fault) => {
    await signIn('sari@skyvale.test');
    pageState().storage = { valeSportInfo: { id: 1, price: 99_000 } };
    const sheet = vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({});
    airline().faults.add({ path: 'GetMembershipCategoryList', ...fault });
    const page = await show(ValeSportRegisterComponent);
    await page.tap('app-picker-field button');
    await vi.waitFor(() => expect(sheet).toHaveBeenCalled());
    // The third argument of the sheet holds its inputs, and the dotted path leads to the name of
    // the first sport.
    expect(sheet.mock.calls[0]![2]).toHaveProperty('programValeSport.0.name', 'Running');
  },
);

it.each([
  [demoSportMembers.hasToPay, 'IDR 180,000', '/public/paymentcustomer'],
  ['sari@skyvale.test', 'There is nothing to pay', '/valesport'],
])('the summary leads %s, who reads “%s”, to %s', async (who, text, address) => {
  await signIn(who);
  // signIn has already gone to /valesport. Leaving it first makes the arrival there in the second
  // row a real move.
  await TestBed.inject(Router).navigateByUrl('/valesport/payment');
  const page = await show(ValeSportPaymentSummaryComponent);
  // Matches the button of the footer as well as that of the empty state, so both rows can take the
  // same steps.
  const button = ':is(ion-footer, app-empty-state) ion-button';
  await vi.waitUntil(() => page.all(button)[0]);
  expect(wordsOf(page.element)).toContain(text);
  await page.tap(button);
  await arrivesAt(address);
  expect(!!payment()).toBe(address !== '/valesport');
});

it('An unpaid membership stays on its summary if it can’t be loaded again', async () => {
  await signIn(demoSportMembers.hasToPay);
  const page = await show(ValeSportPaymentSummaryComponent);
  await vi.waitUntil(() => page.all('ion-footer')[0]);
  // The summary is loaded by now, so only the loading again fails.
  airline().faults.add({ path: 'GetSessionId', status: 500 });
  const sent = watchRequests();
  const { ionViewWillEnter } = page.fixture.componentInstance;
  // Enters twice in a row, the second time while the first request may still be open. Neither may
  // clear the amount.
  ionViewWillEnter();
  ionViewWillEnter();
  // Without waiting for the request, the check could pass before the failure had any chance to
  // act.
  await vi.waitUntil(() => sent(/GetSessionId/)[0]);
  await page.settle();
  expect(page.read('ion-footer')).toEqual([expect.stringContaining('IDR 180,000')]);
});
