import type { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Params, Router } from '@angular/router';
import type { DemoName } from '../../../../backend/demo/trips';
import { useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { wordsOf } from '../../../testing/words';
import { Analytics } from '../../core/analytics/analytics.service';
import { appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { SystemBrowser } from '../../platform/system-browser';
import { guestPurchases, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import { RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { ItineraryActions } from './itinerary-actions';
import { ItineraryStore } from './itinerary.store';
import { PublicItineraryComponent } from './public-itinerary.component';

const airline = useAirline();
const codeOf = (name: DemoName) => airline().demo.booking(name).code;
const address = () => TestBed.inject(Router).url;
const pageState = () => TestBed.inject(PageStateService);
const goTo = (path: string, queryParams: Params = {}) =>
  TestBed.inject(Router).navigate([path], { queryParams });
const settled = () => new Promise((resolve) => setTimeout(resolve, 150));

let toasts: string[];
let sheets: Record<string, unknown>[];
let page: HTMLElement;
let provided: Injector;

async function start(who: 'guest' | 'member' = 'guest'): Promise<void> {
  await signIn(who);
  [toasts, sheets] = [[], []];
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'toast').mockImplementation((message) => Promise.resolve(void toasts.push(message)));
  vi.spyOn(overlays, 'sheet').mockImplementation((_opener, _screen, inputs, { signal }) => {
    if (!signal?.aborted) sheets.push(inputs);
    return Promise.resolve({ role: 'confirm' });
  });
}

async function open(name: DemoName, query: Params = {}): Promise<string> {
  await goTo('/public-itinerary', { pnr: codeOf(name), ...query });
  const fixture = TestBed.createComponent(PublicItineraryComponent);
  page = fixture.nativeElement as HTMLElement;
  provided = fixture.debugElement.injector;
  await fixture.whenStable();
  return codeOf(name);
}

const controls = (words: string) =>
  [...page.querySelectorAll<HTMLElement>('button, ion-button')].filter((one) => wordsOf(one).includes(words));
const tap = (words: string) => controls(words)[0]!.click();
const arriveAt = (path: string) => vi.waitFor(() => expect(address()).toBe(path));
const shows = (words: string) => vi.waitFor(() => expect(wordsOf(page)).toContain(words));

describe('Opening a booking', () => {
  beforeEach(() => start());

  it.each([
    ['held', ['Waiting Payment', 'Pay Now', 'Other Menu', 'Upgrade Now']],
    ['direct', ['Other Menu', 'Upgrade Now', 'Check-in']],
    ['unpaidExtras', ['Pay Now', 'Other Menu', 'Upgrade Now', 'Check-in']],
    ['lapsed', ['Pay Now', 'Other Menu', 'Upgrade Now']],
    ['crestline', ['Other Menu', 'Check-in']],
  ] as const)('offers for %s: %j', async (name, offered) => {
    await open(name);
    const all = ['Waiting Payment', 'Pay Now', 'Other Menu', 'Upgrade Now', 'Check-in'];
    expect(all.filter((words) => wordsOf(page).includes(words))).toEqual(offered);
  });

  it.each(['BCAVA', 'atm'])('names the virtual account only after its own step: %s', async (fromPage) => {
    pageState().storage = { fromPage };
    await open('held');
    expect(new RegExp(`${appConfig.bcavano}\\d{10}`).test(wordsOf(page))).toBe(fromPage === 'BCAVA');
  });

  it('keeps the virtual account when the booking is entered again, but not for another booking', async () => {
    pageState().storage = { fromPage: 'BCAVA' };
    const pnr = await open('held');
    pageState().storage = { recordLocator: pnr };
    await goTo('/public-itinerary', { pnr, lastname: 'Wulandari' });
    await settled();
    await shows('Virtual Account');

    await goTo('/public-itinerary', { pnr: codeOf('unpaidExtras') });
    await shows(codeOf('unpaidExtras'));
    expect(wordsOf(page)).not.toContain('Virtual Account');
  });

  it('notes the deadline in the device’s list, and forgets the trip’s health answers', async () => {
    guestPurchases.add({ recordLocator: codeOf('held'), isHotel: false } as RecentPurchase);
    HealthDocStore.setLastDayTrip('LastTrip#1~Jakarta');
    const { holdUntil } = airline().world.reservations.find(await open('held'));
    expect(Date.parse(guestPurchases.all.at(-1)!.expiredDate!) / 1000).toBe(Math.floor(holdUntil! / 1000));
    expect(HealthDocStore.getLastDayTrip).toBeUndefined();
  });

  it('reports the booking and asks for a rating, once', async () => {
    const track = vi.spyOn(TestBed.inject(Analytics), 'track');
    const pnr = await open('return');
    await vi.waitFor(() => expect(sheets).toMatchObject([{ TypeModal: 'RATING_APP', pnr }]));
    expect(track.mock.calls).toMatchObject([['Booking Flight - Booking Success', { isReturn: true }]]);
  });

  it('doesn’t ask for a rating over the page that the traveller has gone on to', async () => {
    airline().faults.add({ path: 'GetRatingApps', delay: 60 });
    await goTo('/public-itinerary', { pnr: codeOf('held') });
    page = TestBed.createComponent(PublicItineraryComponent).nativeElement as HTMLElement;
    await vi.waitFor(() => tap('Pay Now'), { interval: 2 });
    await settled();
    expect([address(), sheets]).toEqual(['/public-itinerary/payment', []]);
  });

  it('shows and pays the code in the address, however late an earlier one is answered', async () => {
    await open('held');
    airline().faults.add({ path: 'GetMileagePaymentInfo', delay: 80, times: 1 });
    await goTo('/public-itinerary', { pnr: codeOf('direct') });
    await goTo('/public-itinerary', { pnr: codeOf('unpaidExtras') });
    await settled();
    tap('Pay Now');
    await arriveAt('/public-itinerary/payment');

    const { recordLocator, dataSummary, keySelected } = pageState().read(PAYMENT_HANDOVER)!;
    const { booking } = dataSummary!.bookingInfo;
    expect([recordLocator, booking.recordLocator]).toEqual([codeOf('unpaidExtras'), codeOf('unpaidExtras')]);
    expect(keySelected![0]!.journeykey).toBe(booking.journeys[0]!.journeySellKey);
  });

  it('offers to ask again for a booking that did not arrive', async () => {
    airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 500, times: 1 });
    const code = await open('direct');
    expect([toasts, pageState().read(RESCHEDULE_START)]).toEqual([[], undefined]);
    page.querySelector<HTMLElement>('app-load-failed ion-button')!.click();
    await shows(code);
  });

  it.each([
    [undefined, []],
    ['NOPE12', ['err.itinerary.not_found']],
  ])('points to the mail when the code is %s', async (pnr, refusals) => {
    await open('direct', { pnr });
    expect(wordsOf(page)).toContain('Open the link in your booking’s e-mail');
    expect(toasts).toEqual(refusals);
  });

  it('leaves for the list when the stations have no names', async () => {
    airline().faults.add({ path: 'GetStationDetailsForB2C', status: 500 });
    await open('direct');
    await arriveAt('/public/mybookingcustomertab');
    expect([toasts, sheets]).toEqual([['Something went wrong. Please try again later.'], []]);
  });

  it('sends a hotel’s guest on to the hotel’s itinerary', async () => {
    await arriveAt(`/hotel/public-itin-hotel?pnr=${await open('hotel')}`);
  });

  it('reads the booking without a session that has ended, and pays it in a new one', async () => {
    TestBed.inject(CredentialsService).updateActive({ navitaire_token: 'of-last-week' });
    const code = await open('held');
    tap('Pay Now');
    await arriveAt('/public-itinerary/payment');
    const { Signature } = pageState().read(PAYMENT_HANDOVER)!.dataSsr;
    expect([airline().world.reservations.worksOn(Signature, code), toasts]).toEqual([true, []]);
  });
});

describe('Managing a booking', () => {
  it.each([
    ['guest', '/public/mmbcustomer'],
    ['member', '/members/book/mmb'],
  ] as const)('opens the hub of a %s in one new session, however often it is tapped', async (who, hub) => {
    await start(who);
    const code = await open('direct');
    const sent = watchRequests();
    tap('You can add');
    tap('You can add');
    await arriveAt(`${hub}?pnr=${code}&lastname=${airline().demo.booking('direct').lastName}`);
    expect(sent(/GetSessionId/)).toHaveLength(1);
    expect(pageState().storage).toMatchObject({
      isFromMyBooking: true,
      allowSeePrice: true,
      requestBooking: { Signature: TestBed.inject(CredentialsService).signature, Class: '' },
    });
  });

  it.each([
    ['direct', 'Nobody', 'You can add', 'Booking number or last name not found'],
    ['flown', undefined, 'You can add', 'Not eligible to add any extra'],
    ['unpaidExtras', undefined, 'Refund', 'itin.label.complete.your.payment'],
    ['unpaidExtras', undefined, 'Reschedule', 'itin.label.complete.your.payment'],
  ] as const)('refuses %s, opened as %s, at "%s"', async (name, lastname, control, refusal) => {
    await start();
    await open(name, { lastname });
    tap(control);
    await vi.waitFor(() => expect(toasts).toEqual([refusal]));
    await vi.waitFor(() => expect(page.querySelector('[inert]')).toBeNull());
    expect(address()).toContain('/public-itinerary?');
  });
});

describe('From the itinerary', () => {
  beforeEach(() => start());

  it.each([
    [
      'return',
      'Check-in',
      /^\/public\/checkin$/,
      { journeyIndex: 0, upcomingSchedule: { journeyHistories: [{}, {}] } },
    ],
    [
      'return',
      'Upgrade Now',
      /upgradeCrestline\?pnr=\w+&lastname=\w+/,
      { fromScheduleActivity: 'public-itin', journeysItem: [{}, {}] },
    ],
    ['agent', 'One Way', /payment-detail$/, { allowSeePrice: false }],
    ['membership', 'Pay Now', /^\/public\/paymentcustomer$/, { isValeSportPayment: true }],
  ] as const)('of %s, "%s" leads on with its hand-over', async (name, control, path, handover) => {
    await open(name);
    controls(control).at(-1)!.click();
    await vi.waitFor(() => expect(address()).toMatch(path));
    expect(pageState().storage).toMatchObject(handover);
  });

  it.each([
    ['showQrCode', 'direct', '/qrcode', { allowSeePrice: true, passengersItem: [{}] }, []],
    [
      'showPaymentRecord',
      'direct',
      '/itinerary/payment-record',
      { paymentsItem: [{}], paymentInfoItem: [{}] },
      [],
    ],
    [
      'estatement',
      'healthTests',
      '/public-itinerary/estatement',
      [{ docFlight: [{}] }, { docFlight: [{}, {}] }],
      [],
    ],
    ['estatement', 'direct', '/public-itinerary?', { untouched: true }, ['No Statement Data']],
  ] as const)('%s of %s, which has no control, ends on %s', async (action, name, path, handover, told) => {
    await open(name);
    pageState().storage = { untouched: true };
    provided.get(ItineraryActions)[action](provided.get(ItineraryStore).itinerary()!);
    await vi.waitFor(() => expect(address()).toContain(path));
    expect([pageState().storage, toasts]).toMatchObject([handover, told]);
  });

  it('a reschedule starts from the booking', async () => {
    const pnr = await open('return');
    tap('Reschedule');
    await arriveAt(`/reschedule?pnr=${pnr}`);
    expect(pageState().read(RESCHEDULE_START)).toMatchObject({ pnr, requestBooking: { Trip: 'RoundTrip' } });
  });

  it('nobody is pulled to check-in who has gone back meanwhile', async () => {
    await open('direct');
    airline().faults.add({ path: 'GetSessionId', delay: 50 });
    tap('Check-in');
    tap('');
    await settled();
    expect(address()).toBe('/public/mybookingcustomertab');
  });

  it.each([
    ['direct', undefined, [[appConfig.webPages.refund]], []],
    ['agent', 'cancel', [], ['itin.label.refund.alert']],
    ['agent', undefined, [], []],
  ] as const)(
    'a refund of %s, answered with %s, goes where it was bought',
    async (name, answer, opened, told) => {
      const browser = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockReturnValue(null);
      vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue(answer);
      await open(name);
      tap('Refund');
      await settled();
      expect([browser.mock.calls, toasts]).toEqual([opened, told]);
    },
  );
});
