/*
 * Runs the offer's store and the booking steps together against a test airline, with a fixed clock
 * and with toasts, alerts and sheets replaced by mocks. A test calls open, then store.enter to
 * fetch the offer, and then taps "Yes" or "Maybe later" through the store's methods. The closings
 * queue scripts how the sheets end, and faults make chosen requests fail. The results are read
 * from the router's address, the recorded requests and toasts, and the booking handed to payment.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { Fault } from '../../../../backend/frame/faults';
import { useAirline, watchRequests } from '../../../testing/airline';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { guestRoad } from '../../booking/road';
import { TypeCabin } from '../../core/constants/type-cabin';
import { dateAdd, dateAddDay, dateTostring } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import type { SheetAnswer } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { I18nService } from '../../core/texts/i18n.service';
import { FLIGHT_PURCHASE } from '../../payment/purchase/hold-request';
import { SCHEDULE_HANDOVER } from '../../travel/search/search-handover';
import { QUICKBOOK_HANDOVER, type QuickbookSelection } from '../selection';
import { BestPriceStore } from './best-price.store';
import { BookingSteps } from './booking-steps.service';
import { sampleSelection } from './gallery/sample-selection';
import { confirmedSheet } from './sample-party';

const now = '2027-03-01T03:00:00Z';
const airline = useAirline({ now });
// The sample trip counts its days from now: 30 days after 1 March is 31 March, and 37 days after
// is 7 April.
beforeEach(() => clock.set(now));
afterEach(() => clock.reset());

const offerPage = '/quicbook/bestprice';
const paymentPage = '/quickbook/payment';
/**
 * sampleSelection merges its changes one level deep, so DataPax has to be given whole, RequestType
 * included.
 */
const twoInCrestline: Partial<QuickbookSelection> = {
  classType: TypeCabin.CE,
  DataPax: { pax: { Adult: 2, Child: 0, Infant: 0, Elderly: 0 }, RequestType: 'Swivo' },
};
/**
 * The message is what the traveller is expected to see, so the test can tell this answer from the
 * general failure texts.
 */
const refusal = { status: 400, body: { statusCode: 62773, statusMessage: 'Not today.' } };

const address = () => TestBed.inject(Router).url;
const fail = (fault: Fault) => airline().faults.add(fault);

/** Opens the page's stores. The sheets return `closings`, and after those, confirmed passengers. */
async function open(trip: Partial<QuickbookSelection> = {}, who: 'guest' | 'member' = 'guest') {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), BestPriceStore, BookingSteps],
  });
  await startSession(who);
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  // Awaited because the passport test matches the English wording of the alert.
  await TestBed.inject(I18nService).complete();
  await TestBed.inject(Router).navigateByUrl(offerPage);
  const pageState = TestBed.inject(PageStateService);
  // Has to be in place before a test calls store.enter, which builds the checkout from this
  // selection.
  pageState.replace(QUICKBOOK_HANDOVER, { quickbookData: sampleSelection(trip) });

  const overlays = TestBed.inject(Overlays);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  const alert = vi.spyOn(overlays, 'alert').mockResolvedValue(undefined);
  const closings: SheetAnswer<unknown>[] = [];
  const sheet = vi.spyOn(overlays, 'sheet').mockImplementation(async (_opener, _screen, inputs) => {
    // With confirmed passengers as the default, a lasting failure would keep book in its loop for
    // ever. The ninth sheet throws instead, and names the last toast as a hint to the cause.
    if (sheet.mock.calls.length > 8) throw new Error(`The sheet keeps opening: ${toast.mock.lastCall?.[0]}`);
    // Passenger sheets and country lists draw from the same queue, so closings must be pushed in
    // the order in which the sheets open.
    return closings.shift() ?? confirmedSheet(inputs);
  });
  const requests = watchRequests();
  return {
    ...{ store: TestBed.inject(BestPriceStore), pageState, alert, sheet, closings, requests },
    toasts: () => toast.mock.calls.map(([text]) => text),
    // Reads under the payment page's key what the booking steps wrote under PAYMENT_HANDOVER.
    // Without a hand-over this throws, which fails the test.
    booking: () => pageState.read(FLIGHT_PURCHASE)!.dataBooking.bookingInfo.booking,
  };
}

describe('"Yes"', () => {
  it.each([
    { who: 'guest', trip: { Type: 'OneWay' }, PromoCode: 'LTFRB', seats: 1, infos: 4 },
    { who: 'member', trip: {}, PromoCode: 'JZWUWSI', seats: 1, infos: 2 },
    { who: 'guest', trip: twoInCrestline, PromoCode: 'LTFRB', seats: 2, infos: 2 },
  ] as const)(
    'charges a $who the offered fare for $seats, once for a double tap',
    async ({ who, trip, PromoCode, seats, infos }) => {
      const { store, booking, requests, pageState } = await open(trip, who);
      await store.enter();
      const { offer, search } = store.checkout()!;
      // Two taps on "Yes" and one on "Maybe later" start before any has finished. The first must
      // win, and the others must neither sell nor navigate.
      await Promise.all([store.confirmBestPrice(), store.confirmBestPrice(), store.goToNormalSchedule()]);

      expect(address()).toBe(paymentPage);
      // One segment is expected for each direction: one for the one-way trip, two for a return.
      const BundlingSegments = offer.keyChoosen.map(() => ({
        SellByOtherSsrs: [{ PassengerNumber: 0, SsrCode: 'ECO' }],
      }));
      // Matching against an array also checks its length, so this proves that exactly one sale was
      // sent.
      expect(requests(/SellFlights/)).toMatchObject([
        { body: { PromoCode, IsReferal: false, BookingInfo: { length: infos }, BundlingSegments } },
      ]);
      // For two in Crestline this is twice the offered price, which shows that the premium
      // services are in the record, and only once.
      expect(booking().bookingSum.balanceDue).toBe(seats * offer.totalPricePerPax);
      expect(pageState.read(FLIGHT_PURCHASE)).toMatchObject({
        dataSsr: { Signature: search.Signature, ssrSegments: [] },
        journeyStationDetailItem: offer.keyChoosen.map(({ journeykey }) => ({ journeySellKey: journeykey })),
      });
      // Holds for the member's row too, since each sale is noted on the guests' list.
      expect(guestRoad.sale.recentFlights.all).toMatchObject([{ requestBooking: { Arival: 'DPS' } }]);
      expect(HealthDocStore.getLastDayTrip).toMatch(/^LastTrip#1~/);
    },
  );

  // Four requests, each failing in two ways, make eight cases: either the request has no effect,
  // or it is carried out and only its answer is lost.
  it.each(
    ['AddPassengerInfo', 'GetStationDetailsFromState', 'SellByOtherSsr', 'GetBookingFromStateAll'].flatMap(
      (path) => [false, true].map((losesAnswer) => ({ path, losesAnswer })),
    ),
  )('charges Crestline once when $path fails (carried out: $losesAnswer)', async (fault) => {
    const { store, booking, sheet, toasts } = await open(twoInCrestline);
    await store.enter();
    // The client itself tries three times to read the booking.
    fail({ ...fault, status: 500, times: fault.path === 'GetBookingFromStateAll' ? 3 : 1 });
    await store.confirmBestPrice();

    // The first sheet's attempt fails with one toast. The second sheet confirms by default, and
    // that attempt reaches payment.
    expect(sheet).toHaveBeenCalledTimes(2);
    expect(toasts()).toEqual(['passengers.failed']);
    expect(address()).toBe(paymentPage);
    // A second Crestline sale would raise the balance above twice the price.
    expect(booking().bookingSum.balanceDue).toBe(2 * store.checkout()!.offer.totalPricePerPax);
  });

  it("sells Crestline to a member's child as to the adults, and none to the infant on the second lap", async () => {
    const pax = { Adult: 2, Child: 1, Infant: 1, Elderly: 0 };
    const { store, booking } = await open(
      { ...twoInCrestline, DataPax: { pax, RequestType: 'Swivo' } },
      'member',
    );
    await store.enter();
    const { offer, paxes } = store.checkout()!;
    // Adults come first, then the child, so index 3 is the infant. AdtNumber counts from zero: '1'
    // is the second adult, on whose fees the INF codes are expected below.
    paxes[3]!.update((infant) => ({ ...infant, AdtNumber: '1' }));
    await store.confirmBestPrice();

    const { passengers, bookingSum } = booking();
    // Four codes for each direction. The infant has no passenger entry of its own, so the booking
    // lists three passengers for four travellers.
    const bothWays = 'KRV SBD LKRV KRVM KRV SBD LKRV KRVM';
    expect(
      passengers.map(({ passengerFees }) => passengerFees.map(({ feeCode }) => feeCode).join(' ')),
    ).toEqual([bothWays, `INF INF ${bothWays}`, bothWays]);
    // The card names an adult's price: the child and the infant together pay less than one more.
    expect(bookingSum.balanceDue).toBeGreaterThan(2 * offer.totalPricePerPax);
    expect(bookingSum.balanceDue).toBeLessThan(3 * offer.totalPricePerPax);
  });

  it('leaves for the search when the sale fails', async () => {
    const { store, sheet, toasts } = await open();
    await store.enter();
    fail({ path: 'SellFlights', status: 500 });
    await store.confirmBestPrice();
    expect([address(), toasts()]).toEqual(['/public/bookcustomer', ['checkout.not_sold']]);
    expect(sheet).not.toHaveBeenCalled();
    // The flights are noted after a successful sale, so a failed one must leave the list empty.
    expect(guestRoad.sale.recentFlights.all).toEqual([]);
  });

  it('sells again only into a new session', async () => {
    const { store, closings, requests, booking, toasts } = await open(twoInCrestline);
    await store.enter();
    // One dismissal for each of the two taps below. The second tap finds the flights already sold
    // in its session and only opens the sheet.
    closings.push({ role: 'cancel' }, { role: 'backdrop' });
    await store.confirmBestPrice();
    await store.confirmBestPrice();
    expect(requests(/SellFlights/)).toHaveLength(1);

    fail({ path: 'GetAvailabilityWithBundling', ...refusal });
    // This begins a new session before the schedule is refused. The traveller stays on the offer,
    // but the earlier sale belongs to the old session.
    await store.goToNormalSchedule();
    expect([address(), toasts(), store.isLoading()]).toEqual([offerPage, ['Not today.'], false]);
    await store.confirmBestPrice();
    // Two journeys, not four: the flights were sold again, but the new session began empty.
    expect(booking().journeys).toHaveLength(2);
    expect(booking().bookingSum.balanceDue).toBe(2 * store.checkout()!.offer.totalPricePerPax);
  });

  it("writes a chosen country into its passenger's passport, and keeps it when the list is closed", async () => {
    const { store, closings } = await open(twoInCrestline);
    await store.enter();
    const wanted = { role: 'showcountryTypeP', data: { paxIndex: 1, code: 'DocIssue' } };
    // Read in pairs: the passenger sheet asks for a country and the list answers 'SG', then the
    // sheet asks again and the list is closed. The queue is then empty, so the fifth sheet
    // confirms.
    closings.push(wanted, { role: 'confirm', data: { code: 'SG' } }, wanted, { role: 'cancel' });
    await store.confirmBestPrice();
    expect(store.checkout()!.paxes.map((entry) => entry().DocIssue)).toEqual([null, 'SG']);
    expect(address()).toBe(paymentPage);
  });

  it('sends nobody whose passport ends five months after the return', async () => {
    const { store, sheet, alert, requests, closings } = await open();
    await store.enter();
    const { paxes, search } = store.checkout()!;
    const DocExp = dateTostring(dateAdd(search.ReturnDate, 5, 'month'));
    paxes[0]!.update((entry) => ({ ...entry, DoctypeId: 'P', DocIssue: 'SG', DocExp }));
    // Dismisses the sheet that follows the alert. Otherwise the default would confirm the same
    // passport on each lap until the sheet's limit is reached.
    alert.mockImplementationOnce(async () => void closings.push({ role: 'cancel' }));
    await store.confirmBestPrice();
    expect(alert.mock.lastCall?.[0].message).toMatch(/^MR Agus Tester Passport should be valid/);
    expect(sheet).toHaveBeenCalledTimes(2);
    expect(requests(/AddPassengerInfo/)).toEqual([]);
  });
});

describe('The offer', () => {
  it.each(['GetSessionId', 'GetTripAvailabilityWithSsr', 'GetLowestFare'])(
    'is given up when %s fails',
    async (path) => {
      const { store, toasts } = await open(twoInCrestline);
      // Set before enter, because these requests belong to the making of the offer.
      fail({ path, status: 500 });
      await store.enter();
      expect([address(), toasts(), store.checkout()]).toEqual([
        '/members/book',
        ['page.cargo.insurance.error.tryagainlater'],
        undefined,
      ]);
    },
  );

  it('says when nothing flies', async () => {
    // 400 days ahead lies beyond the flights the test airline offers.
    const { store, toasts } = await open({ Type: 'OneWay', DepartureDate: dateAddDay(now, 400) });
    await store.enter();
    expect([address(), toasts()]).toEqual(['/members/book', ['page.home.quickbook.error.flightNotFound']]);
  });

  it('stands also when its return leaves too early, and then the sale is refused', async () => {
    const day = dateAddDay(now, 29);
    const { store, toasts } = await open({ DepartureDate: day, ReturnDate: day });
    await store.enter();
    const [there, back] = store.checkout()!.offer.schedules;
    // Checks the test's own premise: the flight back must leave before the flight there has
    // landed, or the refusal below would prove nothing.
    expect(back!.std < there!.sta).toBe(true);
    await store.confirmBestPrice();
    expect([address(), toasts()]).toEqual(['/public/bookcustomer', ['checkout.not_sold']]);
  });

  it('fetches nobody back who has left', async () => {
    const { store } = await open();
    // Deliberately not awaited, so that leave comes while the first requests are still under way.
    const entered = store.enter();
    store.leave();
    await entered;
    expect([address(), store.checkout()]).toEqual([offerPage, undefined]);
  });

  it('keeps nothing of an earlier trip', async () => {
    const { store, pageState } = await open(twoInCrestline);
    await store.enter();
    pageState.replace(QUICKBOOK_HANDOVER, { quickbookData: sampleSelection({ Type: 'OneWay' }) });
    await store.enter();
    // From a return for two in Crestline to a one-way trip for one: the class, the return date and
    // the number of passengers must all be new.
    expect(store.checkout()).toMatchObject({
      search: { ProductClass: 'NR', ReturnDate: '' },
      paxes: { length: 1 },
    });
  });
});

describe('"Maybe later"', () => {
  it.each([
    ['guest', '/public/schedulecustomer'],
    ['member', '/members/book/schedule'],
  ] as const)("opens a %s's schedule, whose bundle prices follow", async (who, page) => {
    const { store, pageState } = await open({}, who);
    await store.enter();
    await store.goToNormalSchedule();
    store.leave();
    const { requestBooking, scheduleBooking, ssrList } = pageState.read(SCHEDULE_HANDOVER)!;
    expect(address()).toBe(page);
    expect(requestBooking).toMatchObject({ DepartDesc: 'Jakarta', ArrDesc: 'Denpasar', Trip: 'RoundTrip' });
    expect(scheduleBooking.schedules).toHaveLength(2);
    expect(pageState.read(QUICKBOOK_HANDOVER)).toBeDefined();
    // The list was read before its prices had arrived, and after the offer was left. The same
    // array must fill up later, with three prices for each direction.
    await vi.waitFor(() => expect(ssrList.map((prices) => prices?.length)).toEqual([3, 3]));
  });

  // Without a session there is no schedule to open, so the traveller stays and is told. When a
  // later request fails with status 500, the schedule opens without a toast, unlike the refusal
  // with a message tested above.
  it.each([
    { path: 'GetSessionId', page: offerPage, said: ['page.cargo.insurance.error.tryagainlater'] },
    { path: 'GetAvailabilityWithBundling', page: '/public/schedulecustomer', said: [] },
    { path: 'GetTripAvailabilityWithSsr', page: '/public/schedulecustomer', said: [] },
  ])('ends on $page when $path fails', async ({ path, page, said }) => {
    const { store, toasts } = await open();
    await store.enter();
    fail({ path, status: 500 });
    await store.goToNormalSchedule();
    expect([address(), toasts(), store.isLoading()]).toEqual([page, said, false]);
  });
});
