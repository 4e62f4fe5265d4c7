/*
 * Drives the form's store as a page would, with a signed-in member and the test airline behind it.
 * `start` builds the form and returns helpers; the tests answer the sheets through spies, change
 * the search, and compare what is handed over to the schedule page with what the traveller was
 * told. Much of it concerns timing: a form closed during a search, or a promo code still being
 * checked when the search begins.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { holdAnswer, useAirline } from '../../../../testing/airline';
import { BookingService } from '../../../api/booking.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { provideCore } from '../../../core/provide-core';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { SCHEDULE_HANDOVER, type SearchEntryState } from '../../../travel/search/search-handover';
import { memberRoad } from '../../road';
import { BookingSheets } from '../sheets/booking-sheets.service';
import { PromoCodeStore } from './promo-code.store';
import { ReferralStore } from './referral.store';
import { provideSearchForm, SearchFormStore } from './search-form.store';

const airline = useAirline();

/** The form of a member, Mrs Sari, who flies from Jakarta to Denpasar. */
async function start(entry: SearchEntryState = {}, afterSignIn?: () => void) {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter([]), provideSearchForm(), ReferralStore],
  });
  const member = {
    username: 'sari@skyvale.test',
    password: airline().world.config.loginTestPass,
  };
  // The form's first search is made from the member's credentials, so the sign-in must be over
  // before it starts.
  await firstValueFrom(TestBed.inject(AuthenticationService).login(member));
  // Runs between sign-in and the creation of the form, so a fault added here can hit the form's
  // first requests but not the sign-in.
  afterSignIn?.();
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const form = TestBed.inject(SearchFormStore);
  const route = { departure: 'CGK', arival: 'DPS' };
  // `entry` is spread last and can override the route, even with undefined: that is how a test
  // starts without an origin.
  form.start(memberRoad.newSearch({ ...route, ...entry }, TestBed.inject(CredentialsService)), false);
  return {
    form,
    sheets: TestBed.inject(BookingSheets),
    // A function, so that it reports the toasts up to the moment it is called.
    said: () => toast.mock.calls.map(([message]) => message),
    search: async () => {
      await form.searchFlight();
      // Read from the page state, where the next page would find it. Undefined means that nothing
      // was handed over.
      return TestBed.inject(PageStateService).read(SCHEDULE_HANDOVER);
    },
  };
}

describe('A search by budget', () => {
  it.each<SearchEntryState>([{}, { useMileage: true }])(
    'is paid in rupiah after %o and "Use TrailMiles"',
    async (entry) => {
      const { form, search } = await start(entry);
      // Miles are switched on while the form is still for a route; the change to a budget
      // afterwards has to drop them.
      form.change({ UseTrailMiles: true });
      form.showKind(true);
      expect((await search())?.requestBooking).toMatchObject({
        IsDUO: true,
        MaxBudget: 500_000,
        UseTrailMiles: false,
        UseMileage: false,
      });
    },
  );

  it('is in economy after an entry for the premium class, which the other form keeps', async () => {
    const { form, search } = await start({ crestline: true });
    form.showKind(true);
    const budget = await search();
    expect(budget).toMatchObject({ bundlingCode: 'REG', requestBooking: { Class: '' } });
    expect(budget?.requestBooking.ProductClass).toBeUndefined();

    // The same form turns back, without a new start. The premium cabin must return and the mark of
    // a budget search must be gone, so the detour through economy may not write over the route's
    // search.
    form.showKind(false);
    const regular = await search();
    expect(regular).toMatchObject({ bundlingCode: 'KRV', requestBooking: { ProductClass: 'CE' } });
    expect(regular?.requestBooking.IsDUO).toBeUndefined();
  });
});

it('is in the cabin that the party sheet shows, after the Crestline offer too', async () => {
  const { form, sheets, search } = await start();
  // The sheet is attached to the document as a modal, not to a component that the test holds.
  const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(`ion-modal ${selector}`)];
  const shown = () => all('[aria-labelledby=cabin] button').map((one) => one.getAttribute('aria-pressed'));
  const choose = async (cabins: string[], place: number) => {
    // Not awaited yet: this promise settles when the sheet closes, and the clicks below are what
    // closes it.
    const closed = form.showPaxSelect();
    // Compares the cabins on offer along with the pressed one: ['true', 'false'] means two cabins
    // with the first chosen.
    await vi.waitFor(() => expect(shown()).toEqual(cabins));
    all('[aria-labelledby=cabin] button')[place]!.click();
    all('footer ion-button')[0]!.click();
    await closed;
    return search();
  };
  vi.spyOn(sheets, 'healthDeclaration').mockResolvedValue(true);
  vi.spyOn(sheets, 'showCrestlineAlert').mockResolvedValue(true);
  // Both answers are yes, so the form is in the premium class before the party sheet first opens.
  await form.showCovidPopup();
  expect(await choose(['true', 'false'], 0)).toMatchObject({
    bundlingCode: 'KRV',
    requestBooking: { ProductClass: 'CE', Class: 'Crestline' },
  });
  // The sheet still opens on the premium cabin, since the first round confirmed it; now the second
  // one is taken.
  expect(await choose(['true', 'false'], 1)).toMatchObject({
    bundlingCode: 'REG',
    requestBooking: { ProductClass: 'NR', Class: 'Regular Economy' },
  });
  // With economy chosen, the sheet lists a single cabin, and confirming it leaves the bundle at
  // 'REG'.
  expect(await choose(['true'], 0)).toMatchObject({ bundlingCode: 'REG' });
});

it('hands over the bundles that came with the form, and does without those that fail', async () => {
  const bundles = async () => (await search())?.bundlingList;
  const { form, search } = await start({}, () =>
    airline().faults.add({ path: 'GetListBundling', status: 500 }),
  );
  // The failed request for bundles doesn't stop the search; it goes on with an empty list.
  expect(await bundles()).toEqual([]);
  // Starting anew with the same search asks for the bundles again, and this time they arrive.
  form.start(form.requestBooking(), false);
  expect(await bundles()).not.toHaveLength(0);
});

it.each([
  { answer: 'the flights arrive', status: undefined },
  { answer: 'the search fails', status: 500 },
])('neither hands over nor complains when it is closed before $answer', async ({ status }) => {
  const { form, said, search } = await start();
  // Without a status the airline answers as usual, so both rows share the steps below.
  airline().faults.add({ path: 'GetTripAvailabilityWithSsr', status });
  // Holds the answer back until `answer()` is called, which puts the close reliably between
  // request and reply.
  const answer = holdAnswer('GetTripAvailabilityWithSsr');
  const asked = vi.spyOn(TestBed.inject(BookingService), 'GetAvailabilityWithSsr');
  const handover = search();
  // Closing before the request has left would test another case. The short interval notices the
  // call soon after it is made.
  await vi.waitFor(() => expect(asked).toHaveBeenCalled(), { interval: 1 });
  form.close();
  answer();
  expect(await handover).toBeUndefined();
  expect(said()).toEqual([]);
});

describe('A promo code', () => {
  it.each([
    { typed: [' terbang10 '], sent: 'TERBANG10', refusals: 0 },
    { typed: [undefined], sent: 'JZWUWSI', refusals: 0 },
    { typed: ['nope', undefined], sent: 'JZWUWSI', refusals: 1 },
    { typed: ['nope', 'terbang10'], sent: 'TERBANG10', refusals: 1 },
  ])('is $sent after the answers $typed', async ({ typed, sent, refusals }) => {
    // Typed codes are trimmed and put in capitals. Giving up keeps the code that the search began
    // with, after a refusal too.
    const { form, sheets, said, search } = await start();
    const sheet = vi.spyOn(sheets, 'promoCode');
    // One answer is queued for each opening of the sheet. For 'nope' and then undefined it opens
    // twice, and one toast reports the refusal.
    for (const answer of typed) sheet.mockResolvedValueOnce(answer);
    await form.showPromoCodeInput();
    expect(sheet).toHaveBeenCalledTimes(typed.length);
    expect(said()).toEqual(Array(refusals).fill('Promo Code not found'));
    expect((await search())?.requestBooking.PromoCode).toBe(sent);
  });

  it.each([
    { typed: 'terbang10', sent: 'TERBANG10' },
    { typed: 'nope', sent: 'JZWUWSI' },
  ])('that is still being checked as $typed lets the search go on with $sent', async ({ typed, sent }) => {
    const { form, sheets, search } = await start();
    // Slows the check down, so that it is still running when the search starts.
    airline().faults.add({ path: 'GetSessionId', delay: 100 });
    // Answered with a wrong code each time, the form would go on asking after the test.
    const sheet = vi.spyOn(sheets, 'promoCode').mockResolvedValueOnce(typed).mockResolvedValue(undefined);
    void form.showPromoCodeInput();
    // Until this turns true the code isn't under check yet, and a search would leave without
    // waiting for it.
    await vi.waitUntil(TestBed.inject(PromoCodeStore).isLoadingPromoCode);
    expect((await search())?.requestBooking.PromoCode).toBe(sent);
    // A refusal during a search must not open the sheet again, as it would without one.
    expect(sheet).toHaveBeenCalledOnce();
  });

  it("gives way to the company's discount when it is removed", async () => {
    const { form, sheets, search } = await start({ promoData: { type: 'Swivo', code: 'CORPNKS' } });
    vi.spyOn(sheets, 'promoCode').mockResolvedValue('terbang10');
    await form.showPromoCodeInput();
    // Removing the traveller's code uncovers the one that the entry brought along, because the two
    // are kept apart.
    TestBed.inject(PromoCodeStore).removePromoCode();
    expect((await search())?.requestBooking.PromoCode).toBe('CORPNKS');
  });
});

it.each<{ typed: string; says?: string; sent: string; stays?: string }>([
  { typed: '', sent: '' },
  { typed: '12345', says: 'Referral not valid', sent: 'former', stays: '' },
  { typed: 'sari@skyvale.test', says: 'Sorry, you cannot use your own email', sent: 'former' },
  { typed: 'budi@skyvale.test', says: 'Referral applied', sent: 'budi@skyvale.test' },
  { typed: 'nobody@skyvale.test', says: 'Referral code not found', sent: '' },
])('answers the referral "$typed" with "$says"', async ({ typed, says, sent, stays = typed }) => {
  const { form, said } = await start();
  // A known value tells an untouched referral from a cleared one: digits and the member's own
  // address leave 'former', while empty text and an unknown address end in ''.
  form.change({ ReferalCode: 'former' });
  const referral = TestBed.inject(ReferralStore);
  // Set after the store exists, because the field copies the search's referral once, on creation.
  referral.refcode.set(typed);
  referral.applyReferral();
  // Passes at once for the rows that are settled without a lookup.
  await vi.waitUntil(() => !referral.isReffLoading());
  expect(said()).toEqual(says ? [says] : []);
  expect(form.requestBooking().ReferalCode).toBe(sent);
  expect(referral.refcode()).toBe(stays);
});

it('asks for the origin before the destination, and for the destination before a swap', async () => {
  // Overrides the origin that `start` would set, so that both steps below are refused, each with
  // its own message.
  const { form, said } = await start({ departure: undefined });
  await form.showDestination();
  form.switchJourney();
  await vi.waitFor(() =>
    expect(said()).toEqual(['page.book.label.error_origin', 'page.book.label.error_dest']),
  );
});

it.each([
  { trip: 'RoundTrip', after: { FlightPurpose: 'Umroh', Child: 0 } },
  { trip: 'OneWay', after: { FlightPurpose: 'Traveling', Child: 1 } },
] as const)('asks for the purpose of a $trip to Jeddah only if it leads back', async ({ trip, after }) => {
  const { form, sheets } = await start();
  const data = { code: 'JED', name: 'Jeddah', productInfo: { tripType: 'International' } } as const;
  vi.spyOn(sheets, 'station').mockResolvedValue({ role: 'confirm', data });
  // Would answer in both rows. The one-way trip keeps its purpose and its child, which shows that
  // the question wasn't put.
  vi.spyOn(sheets, 'jeddahModal').mockResolvedValue('Umroh');
  // The trip has to be set before the destination is picked, since that choice decides on the
  // question. The child is there to be dropped: a round trip for 'Umroh' goes from 1 to 0.
  form.change({ Child: 1, Trip: trip });
  await form.showDestination();
  expect(form.requestBooking()).toMatchObject(after);
});

it.each([
  { entry: {}, declares: true, offers: 1, Class: 'Crestline' },
  { entry: {}, declares: false, offers: 0, Class: '' },
  { entry: { crestline: true }, declares: true, offers: 0, Class: 'Crestline' },
])(
  'offers the premium class $offers times after $entry and the declaration $declares',
  async ({ entry, declares, offers, Class }) => {
    const { form, sheets } = await start(entry);
    vi.spyOn(sheets, 'healthDeclaration').mockResolvedValue(declares);
    // The offer would be accepted whenever it is made, so the cabin stays empty in the second row
    // because no offer comes.
    const offer = vi.spyOn(sheets, 'showCrestlineAlert').mockResolvedValue(true);
    await form.showCovidPopup();
    // The answer is remembered either way, a refusal as false.
    expect(HealthDocStore.isCovid).toBe(declares);
    // The third row entered in the premium class already: it declares, gets no offer and keeps its
    // cabin.
    expect(offer).toHaveBeenCalledTimes(offers);
    expect(form.requestBooking().Class).toBe(Class);
  },
);
