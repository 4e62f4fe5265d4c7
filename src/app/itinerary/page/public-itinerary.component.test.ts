/*
 * Drives the public itinerary page against a simulated airline. Tests open a demo booking by name,
 * then change the airline's world, its faults or the clock, and look at words, toasts, sheets,
 * address and page state. They cover what is offered, what is remembered about payment, how the
 * page renews itself, and where it leads when loading fails. A last table follows "Manage Booking"
 * to the list of a guest or a member.
 */
import { TestBed } from '@angular/core/testing';
import { balanceOf } from '../../../../backend/reservations/booking';
import { watchRequests } from '../../../testing/airline';
import { address, goTo, pageState, settled, useItineraryPage } from '../../../testing/itinerary-page';
import { lookAgain } from '../../../testing/look-again';
import { arrivesAt } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { Analytics } from '../../core/analytics/analytics.service';
import { appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { clock } from '../../core/dates/clock';
import { CurrencyService } from '../../core/money/currency.service';
import { showFigure } from '../../core/money/figure.pipe';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { guestPurchases, memberPurchases, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import { RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';

const { airline, codeOf, start, open, page, controls, tap, toasts, sheets } = useItineraryPage();
/**
 * Polls until the words appear. A check that words are absent needs such a wait before it, or it
 * may judge the page as it was.
 */
const shows = (words: string) => vi.waitFor(() => expect(wordsOf(page())).toContain(words));

describe('Opening a booking', () => {
  beforeEach(() => start());
  // Several tests fake the intervals or move the clock, and the next test must not inherit that.
  afterEach(() => {
    vi.useRealTimers();
    clock.reset();
  });

  it.each([
    ['held', ['Your Balance Due', 'Waiting Payment', 'Pay Now', 'How To Pay', 'Other Menu', 'Upgrade Now']],
    ['direct', ['Other Menu', 'Upgrade Now', 'Check-in']],
    ['unpaidExtras', ['Your Balance Due', 'Pay Now', 'How To Pay', 'Other Menu', 'Upgrade Now', 'Check-in']],
    ['membership', ['Your Balance Due', 'Waiting Payment', 'Pay Now']],
    ['lapsed', []],
    ['crestline', ['Other Menu', 'Check-in']],
  ] as const)('offers for %s: %j', async (name, offered) => {
    await open(name);
    const all = [
      'Your Balance Due',
      'Waiting Payment',
      'Pay Now',
      'How To Pay',
      'Other Menu',
      'Upgrade Now',
      'Check-in',
    ];
    // The filter keeps the order of `all`, so each row above has to list its words in that order,
    // whatever their place on the page.
    expect(all.filter((words) => wordsOf(page()).includes(words))).toEqual(offered);
  });

  it.each([
    { fromPage: 'BCAVA', paid: 'held', isNamed: true },
    { fromPage: 'atm', paid: 'held', isNamed: false },
    { fromPage: 'BCAVA', paid: 'unpaidExtras', isNamed: false },
  ] as const)('after $fromPage for $paid, names the account of held: $isNamed', async (row) => {
    // The account is named only if the state says BCAVA and carries the code of the booking being
    // opened. In the third row the code is that of another booking, so "held" shows no account.
    pageState().storage = { fromPage: row.fromPage, recordLocator: codeOf(row.paid) };
    await open('held');
    expect(new RegExp(`${appConfig.bcavano}\\d{10}`).test(wordsOf(page()))).toBe(row.isNamed);
  });

  it('keeps the virtual account when the booking is entered again, but not for another booking', async () => {
    pageState().storage = { fromPage: 'BCAVA' };
    const pnr = await open('held');
    // This state no longer says how the traveller pays, so the account has to come from what the
    // page kept for this code.
    pageState().storage = { recordLocator: pnr };
    await goTo('/public-itinerary', { pnr, lastname: 'Wulandari' });
    await settled();
    await shows('Virtual Account');

    // Waits for the new code first; until then the page may still show the earlier booking with
    // its account.
    await goTo('/public-itinerary', { pnr: codeOf('unpaidExtras') });
    await shows(codeOf('unpaidExtras'));
    expect(wordsOf(page())).not.toContain('Virtual Account');
  });

  it('keeps the accounts of two bookings over a new start, until another way to pay is chosen', async () => {
    const isNamed = async (name: 'held' | 'unpaidExtras', fromPage?: string) => {
      // A null state stands for a new start. Choosing "atm" for "held" must erase its account
      // alone, and the last check shows that it stays erased.
      pageState().storage = fromPage ? { fromPage } : null;
      await open(name);
      return wordsOf(page()).includes('Virtual Account');
    };
    expect([await isNamed('held', 'BCAVA'), await isNamed('unpaidExtras', 'BCAVA')]).toEqual([true, true]);
    expect([await isNamed('held'), await isNamed('unpaidExtras')]).toEqual([true, true]);
    expect([await isNamed('held', 'atm'), await isNamed('unpaidExtras')]).toEqual([false, true]);
    expect(await isNamed('held')).toBe(false);
  });

  it('says in rupiah, too, what a traveller with another currency has to pay', async () => {
    TestBed.inject(CurrencyService).currency = 'USD';
    const due = balanceOf(airline().world.reservations.find(await open('held')));
    await shows(`You pay in rupiah IDR${showFigure(due)}`);
  });

  it('notes deadline and status in the device’s list, and forgets the trip’s health answers', async () => {
    for (const name of ['direct', 'held'] as const)
      guestPurchases.add({ recordLocator: codeOf(name), isHotel: false, status: 'Hold' } as RecentPurchase);
    await open('direct');
    expect(guestPurchases.all[0]).toMatchObject({ status: 'Confirm', balanceDue: 0 });
    // Set between the two visits, as opening a booking clears it; only the opening of "held" can
    // have emptied it below.
    HealthDocStore.setLastDayTrip('LastTrip#1~Jakarta');
    const { holdUntil } = airline().world.reservations.find(await open('held'));
    // Compared in whole seconds, because the airline's deadline may hold milliseconds that the
    // stored date lacks.
    expect(Date.parse(guestPurchases.all.at(-1)!.expiredDate!) / 1000).toBe(Math.floor(holdUntil! / 1000));
    expect(HealthDocStore.getLastDayTrip).toBeUndefined();
  });

  it('reports the booking, and asks for a rating once the traveller has had time to read', async () => {
    // Only intervals are faked. `setTimeout` and promises keep running, so loading goes on as
    // usual while the five seconds pass at once.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // The spy has to be in place before the booking opens, or the event is missed. The list below
    // also proves that there is just one event.
    const track = vi.spyOn(TestBed.inject(Analytics), 'track');
    const pnr = await open('return');
    await settled();
    expect(sheets()).toEqual([]);
    vi.advanceTimersByTime(5000);
    await settled();
    expect(sheets()).toMatchObject([{ TypeModal: 'RATING_APP', pnr }]);
    expect(track.mock.calls).toMatchObject([['Booking Flight - Booking Success', { isReturn: true }]]);
  });

  it('doesn’t ask for a rating over the sheet that the traveller has opened', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    await open('return');
    await settled();
    const sheet = vi.mocked(TestBed.inject(Overlays).sheet);
    // A promise that never settles keeps the traveller's sheet open while the five seconds run
    // out.
    sheet.mockReturnValueOnce(new Promise(() => {}));
    tap('Upgrade Now');
    await vi.waitFor(() => expect(sheet).toHaveBeenCalledOnce());
    vi.advanceTimersByTime(5000);
    await settled();
    expect(sheets()).toEqual([]);
  });

  it('doesn’t ask for a rating over the page that the traveller has gone on to', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const pnr = await open('return');
    await settled();
    tap('Tracking Baggage');
    await settled();
    // By now the traveller is on the baggage page, so the wait begun on the itinerary must not end
    // in a sheet there.
    vi.advanceTimersByTime(5000);
    await settled();
    expect([address(), sheets()]).toEqual([`/public-itinerary/trackingbag?pnr=${pnr}`, []]);
  });

  it.each(['held', 'unpaidExtras', 'lapsed'] as const)(
    'doesn’t ask for a rating of a booking that isn’t paid: %s',
    async (name) => {
      vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
      await open(name);
      await settled();
      vi.advanceTimersByTime(5000);
      await settled();
      expect(sheets()).toEqual([]);
    },
  );

  it('finds the booking of a link whose code is written in groups', async () => {
    const code = codeOf('direct');
    // Puts a space after the third character; the page has to find and show the code without it.
    await open('direct', { pnr: `${code.slice(0, 3)} ${code.slice(3)}` });
    await shows(code);
  });

  it('shows and pays the code in the address, however late an earlier one is answered', async () => {
    await open('held');
    // The delay strikes once, so it holds up "direct", which is asked for first. Its answer
    // arrives after the address has moved on to "unpaidExtras" and must not replace it.
    airline().faults.add({ path: 'GetMileagePaymentInfo', delay: 80, times: 1 });
    await goTo('/public-itinerary', { pnr: codeOf('direct') });
    await goTo('/public-itinerary', { pnr: codeOf('unpaidExtras') });
    await settled();
    tap('Pay Now');
    await arrivesAt('/public-itinerary/payment');

    const { recordLocator, dataSummary, keySelected } = pageState().read(PAYMENT_HANDOVER)!;
    const { booking } = dataSummary!.bookingInfo;
    // The code, the booking and the selected journey are compared separately, since a late answer
    // could spoil one of them and leave the others right.
    expect([recordLocator, booking.recordLocator]).toEqual([codeOf('unpaidExtras'), codeOf('unpaidExtras')]);
    expect(keySelected![0]!.journeykey).toBe(booking.journeys[0]!.journeySellKey);
  });

  it('takes back "Pay Now" when the time to pay ends on the screen', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const code = await open('held');
    expect(controls('Pay Now')).toHaveLength(1);
    const { holdUntil } = airline().world.reservations.find(code);
    // The airline and the page have clocks of their own, and both must pass the deadline: the
    // airline's to cancel the hold, the page's to notice that time is up.
    airline().world.clock.advance(holdUntil! + 1000 - Date.now());
    airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 500, times: 1 });
    clock.set(new Date(holdUntil! + 1000));
    vi.advanceTimersByTime(1000);
    await settled();
    // The end of the time alone doesn't remove the button. It stays until the airline has answered
    // with the new status.
    expect(controls('Pay Now')).toHaveLength(1);
    // The first request has failed, so another one follows.
    clock.set(new Date(holdUntil! + 60_000));
    vi.advanceTimersByTime(1000);
    await vi.waitFor(() => expect(wordsOf(page())).toContain('HOLD CANCELED'));
    expect(controls('Pay Now')).toEqual([]);
  });

  it('tells the payer who looks at the app again that it is paid, and asks no more', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const code = await open('held');
    const asked = watchRequests();
    const shown = wordsOf(page());
    airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 503 });
    // These calls go on failing after the payment, so "CONFIRMED" can appear only if the renewal
    // doesn't depend on them.
    for (const path of ['GetStationDetailsForB2C', 'GetMileagePaymentInfo', 'IsCorporateTicket'])
      airline().faults.add({ path, status: 503, times: 9 });
    lookAgain();
    await settled();
    expect([wordsOf(page()), toasts()]).toEqual([shown, []]);

    airline().world.reservations.pay(code, 'card');
    lookAgain();
    // Checked without waiting: the old page stays in view while the new answer is on its way.
    expect(wordsOf(page())).toContain('Pay Now');
    await shows('CONFIRMED');
    lookAgain();
    await settled();
    // One request failed and one brought the payment. The third look asks nothing, as the booking
    // is paid.
    expect(asked(/GetBookingByRecordLocator/)).toHaveLength(2);
  });

  it.each([400, 503])('follows a moved trip once its stations have names, after a %s', async (status) => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const code = await open('unpaidExtras');
    const shown = wordsOf(page());
    const { reservations } = airline().world;
    // The booking takes over the journeys of "connecting". Its own answer succeeds but the station
    // names fail, so the page keeps the old trip whole and shows the new one at the next look.
    reservations.find(code).journeys = reservations.find(codeOf('connecting')).journeys;
    airline().faults.add({ path: 'GetStationDetailsForB2C', status });
    lookAgain();
    await settled();
    expect([wordsOf(page()), toasts()]).toEqual([shown, []]);
    lookAgain();
    await shows('Surabaya');
  });

  it.each(['GetBookingByRecordLocatorForB2c', 'GetStationDetailsForB2C'])(
    'offers to ask again for a booking when %s has failed',
    async (path) => {
      airline().faults.add({ path, status: 500 });
      const code = await open('direct');
      // A failure on opening is told in the page and not in a toast, and leaves no start for a
      // reschedule in the page state.
      expect([toasts(), pageState().read(RESCHEDULE_START)]).toEqual([[], undefined]);
      page().querySelector<HTMLElement>('app-load-failed ion-button')!.click();
      await shows(code);
    },
  );

  it.each([
    [undefined, []],
    ['NOPE12', ['err.itinerary.not_found']],
  ])('points to the mail when the code is %s', async (pnr, refusals) => {
    // Without a code there is nothing to refuse, hence no toast. An unknown code gives the message
    // key that `injectLoadFailure` puts in place of the airline's word.
    await open('direct', { pnr });
    expect(wordsOf(page())).toContain('Open the link in your booking’s e-mail');
    expect(toasts()).toEqual(refusals);
  });

  it('leaves for the list when the stations have no names', async () => {
    // A 400 for the station names sends the traveller away, unlike the 500 above, after which the
    // page offers to ask again.
    airline().faults.add({ path: 'GetStationDetailsForB2C', status: 400 });
    await open('direct');
    await arrivesAt('/public/mybookingcustomertab');
    expect([toasts(), sheets()]).toEqual([['Something went wrong. Please try again later.'], []]);
  });

  it('sends a hotel’s guest on to the hotel’s itinerary', async () => {
    await arrivesAt(`/hotel/public-itin-hotel?pnr=${await open('hotel')}`);
  });

  it('reads the booking without the session of an earlier search, and pays it in a new one', async () => {
    // Plants an outdated token. Reading must work in spite of it, and the signature handed to the
    // payment must belong to a session that works on this booking.
    TestBed.inject(CredentialsService).updateActive({ navitaire_token: 'of-last-week', is_in_use: true });
    const code = await open('held');
    tap('Pay Now');
    await arrivesAt('/public-itinerary/payment');
    const { Signature } = pageState().read(PAYMENT_HANDOVER)!.dataSsr;
    expect([airline().world.reservations.worksOn(Signature, code), toasts()]).toEqual([true, []]);
  });
});

it.each([
  { who: 'guest', name: 'direct', list: guestPurchases, leadsTo: '/public/mybookingcustomertab' },
  { who: 'member', name: 'family', list: memberPurchases, leadsTo: '/members/activity' },
  { who: 'member', name: 'family', list: memberPurchases, leadsTo: '/members/activity', isDown: true },
  { who: 'member', name: 'return', list: memberPurchases, leadsTo: '/members/activity', isListed: true },
] as const)(
  'leads a $who from a link of $name to a list that has it',
  async ({ who, name, list, ...row }) => {
    await start(who);
    const recordLocator = await open(name);
    expect(list.all).toEqual([]);
    // Added only after the booking has opened, so it hits the member's list. When that list can't
    // be read, the booking is stored on the device all the same.
    if ('isDown' in row) airline().faults.add({ path: 'GetActivityFlight', status: 500 });
    controls('Manage Booking').at(-1)!.click();
    await arrivesAt(row.leadsTo);
    const stored = { recordLocator, isHotel: false, lastname: expect.any(String) };
    // An empty array matches only an empty list, so the `isListed` row proves that the booking
    // isn't stored a second time.
    expect(list.all).toMatchObject('isListed' in row ? [] : [stored]);
  },
);
