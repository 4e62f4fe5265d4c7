/*
 * Tests the way from a hub to payment against a simulated airline, whose reservations and faults
 * the tests can change. A test opens a hub, makes choices, calls `goToPayment()`, and then
 * compares the address, the toasts and the services in the booking. Returning from payment is
 * played by calling `enter`. With `prepareHub`, a test enters the hub itself, so that it can
 * change the hand-over or the booking first; `openHub` is for tests that start choosing at once.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { fromItinerary, meal, now, openHub, prepareHub, refusal, servicesOf } from '../../../../testing/hub';
import { Analytics } from '../../../core/analytics/analytics.service';
import { SurpriseSsrState } from '../../../core/constants/enums';
import { withPick } from '../../../seats/bags/bag-options';
import { type AddOnPassenger, oneOf } from '../../../travel/add-ons/add-on-segment';
import { TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { festivalHub, guestHub, memberHub, olderHub, retailHub } from '../hubs';

const airline = useAirline({ now });

describe('"Payment"', () => {
  // The keys that payment gets from each hub. The test compares one joined string, so a key that
  // is added, missing or in another place makes it fail.
  const everyHubs =
    'requestBooking selectedFlight selectedFlightPackage keySelected datastorage' +
    ' dataSsr dataBooking dataSummary journeyStationDetailItem recordLocator';

  it.each([
    [guestHub, '/public/paymentcustomer', 'isFromMyBooking allowSeePrice isJoinTopSpender'],
    [
      memberHub,
      '/members/book/payment',
      'selectedBundles mileageSummary trailMilesSummary hideDetailFare isJoinTopSpender',
    ],
    [retailHub, '/itinerary-retail/payment', 'isFromMyBooking allowSeePrice promo'],
    [festivalHub, '/public/paymentcustomer', 'isFromMyBooking allowSeePrice'],
    [olderHub, '/members/book/payment', 'isFromMyBooking allowSeePrice'],
  ])('sells nothing when nothing is chosen, and opens %#: %s', async (hub, address, keys) => {
    const { store, handover, pageState, router } = await prepareHub(hub, { address: fromItinerary });
    // Payment gets the whole hand-over, except for keys that the hub doesn't pass on.
    Object.assign(handover, { datastorage: {}, isFromMyBooking: false, mileageSummary: null });
    await store.enter();
    // Watching begins after the hub has loaded, so the one request expected below is the reading
    // of the booking for payment.
    const sent = watchRequests();
    await store.goToPayment();

    expect(sent()).toMatchObject([{ call: 'GetBookingFromStateAll' }]);
    expect(router.url).toBe(`${address}?pnr=ABC123&lastname=Wijaya&promo=X`);
    expect(Object.keys(pageState.storage!).join(' ')).toBe(`${everyHubs} ${keys}`);
  });

  it('stays where nothing is due, unless a seat was changed that only payment keeps', async () => {
    const { store, pageState, handover, seat, enter, booking, toast, router } = await prepareHub(guestHub, {
      isMade: true,
    });
    const { recordLocator, journeys } = await booking();
    const { reservations } = airline().world;
    // Paid in full before the hub is entered, so that nothing is due.
    reservations.pay(recordLocator, 'Bank transfer');
    const { seats } = reservations.current(handover.requestBooking.Signature);
    // Put straight into the reservation, so that the hub finds the seat as booked and not as a new
    // choice.
    seats.push({ traveller: 0, flight: journeys[1]!.segments[0]!.segmentSellKey, designator: '12A' });
    await enter();
    await store.goToPayment();
    expect(toast).toHaveBeenCalledExactlyOnceWith('page.manage.label.nothing_due');
    expect(router.url).toBe('/hub');

    // The cross of a seat map reports nothing.
    vi.spyOn(pageState, 'publishUpdate').mockReturnValueOnce();
    // With its update silenced, the hub isn't told of this change, and payment must open
    // nevertheless.
    await seat(2, 0);
    // The second round checks that the changed seat still counts after the hub was loaded again.
    // The name of the visit appears in the message if the check fails.
    for (const visit of ['the first', 'after coming back']) {
      await store.goToPayment();
      expect(router.url, visit).toBe('/public/paymentcustomer');
      await enter();
    }
  });

  it("signs a member's sale, and says what is special about it", async () => {
    const { store, handover, pageState } = await prepareHub(memberHub);
    // The hand-over has to be changed before `enter`, which reads it.
    handover.requestBooking.RequestType = 'Hjn';
    handover.bundlingSSRCode = 'BPP';
    await store.enter();
    // Plays the insurance flow choosing every product. This is where `IsInsurance` and the 25,000
    // below come from.
    pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.products });
    const sent = watchRequests();
    await store.goToPayment();

    // With 'BPP' in the hand-over, the sale is expected to name 'BPX'. The spreads only group the
    // keys by line.
    expect(sent(/SellByOtherSsr/)[0]!.body).toMatchObject({
      ...{ Signature: handover.requestBooking.Signature, OrgCode: 'ZV', RecordLocator: null },
      ...{ IsTier: true, IsHjnPromo: true, BundlingProductCode: 'BPX', IsInsurance: true, IncAmount: 25_000 },
    });
  });

  // Each row gives the hub, the insurance code already held, whether the insurance flow was saved,
  // and what payment is told.
  it.each([
    [guestHub, 'SPL', false, { IsInsurance: false, IncAmount: 0 }],
    [guestHub, 'SPL', true, { IsInsurance: true, IncAmount: 25_000 }],
    [retailHub, 'INS', false, { IsInsurance: true, IncAmount: 25_000 }],
  ])(
    'sells no insurance that is held, whatever it says of it (case %#)',
    async (hub, code, isSaved, says) => {
      const { store, choose, pageState, booking } = await openHub(hub, { held: [code] });
      // Publishes the held insurance once more, as if the traveller had saved the flow without a
      // change.
      if (isSaved) pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.chosen });
      choose(0, 0, meal);
      await store.goToPayment();
      expect(pageState.read(PAYMENT_HANDOVER)!.dataSsr).toMatchObject(says);
      // The code appears once, so it wasn't sold again, even where `IsInsurance` is true. The
      // expected list is sorted because INS comes before MLNG, but SPL after it.
      expect(servicesOf(await booking())).toEqual([`0 0 ${code}`, '0 0 MLNG'].sort());
    },
  );

  it.each([guestHub, olderHub])(
    'stays after a refusal, with every choice and hand-over (case %#)',
    async (hub) => {
      const { store, choose, toast, router, pageState } = await openHub(hub);
      choose(0, 0, meal);
      airline().faults.add({ path: 'SellByOtherSsr', ...refusal });
      await store.goToPayment();

      expect(toast).toHaveBeenCalledExactlyOnceWith('Not today.', {});
      // The meal still counts with its 65,000, and `isPaying` is false again, so that the
      // traveller can try once more.
      expect([router.url, store.isPaying(), store.tiles().meals]).toEqual(['/hub', false, 65_000]);
      expect(pageState.peek(TRIP_SUMMARY).selectedFlight).toHaveLength(2);
    },
  );

  describe('what is no longer wanted', () => {
    // This helper and the next two return a function for `choose`, which writes one choice into
    // the passenger it is given.
    const bag = (ssrCode: string, price: number) => (one: AddOnPassenger) =>
      (one.bagSsrs = withPick(one.bagSsrs, { ssrCode, price, name: ssrCode }));
    const cake = (note: string) => (one: AddOnPassenger) =>
      (one.surpriseSsrs = [{ ssrCode: 'SID2', note, state: SurpriseSsrState.NEW, price: 370_000 }]);
    // The count is the number of pieces wanted in all, not the number to add.
    const wraps = (wrapCount: number) => (one: AddOnPassenger) =>
      (one.valewrapSsr = [{ ssrCode: 'WRPZ', wrapCount }]);
    const bags = [bag('XB10', 290_000), bag('XB25', 660_000)] as const;
    // Says that the cancellation went well, although the service stays. Only reading the booking
    // again can reveal it.
    const ignored = { status: 200 };

    // The last column is what the booking holds in the end. The old bag stays beside the new one.
    // The gift is there once, as the old one stays in place of the new. Of two pieces to wrap, one
    // is already held, so only one more is sold and not two.
    it.each([
      ['a bag, which the airline refuses', ...bags, refusal, ['XB10', 'XB25']],
      ['a bag, which the airline only says to have done', ...bags, ignored, ['XB10', 'XB25']],
      ["a gift's sender", cake('Sari'), cake('Opa'), refusal, ['SID2']],
      ['the pieces to wrap', wraps(1), wraps(2), ignored, ['WRPZ', 'WRPZ']],
    ])('stays if it is not taken back, and the traveller hears of it: %s', async (...row) => {
      const [, first, second, fault, codes] = row;
      const { store, choose, enter, booking, router, toast } = await openHub(guestHub);
      choose(0, 0, first);
      await store.goToPayment();
      await enter();

      choose(0, 0, second);
      airline().faults.add({ path: 'CancelSsr', ...fault });
      await store.goToPayment();
      // Only a refusal brings words from the airline for the header; an ignored cancellation has
      // none.
      const header = fault === refusal ? 'Not today.' : undefined;
      expect(toast.mock.calls).toEqual([['page.manage.label.stays', expect.objectContaining({ header })]]);
      expect(router.url).toBe('/hub');
      // Kept from before the second tap, because the traveller must be charged exactly the total
      // shown to them.
      const shown = store.total();
      // The second tap accepts that the old service stays, and leads to payment.
      await store.goToPayment();
      const { bookingSum, ...booked } = await booking();
      expect(servicesOf(booked)).toEqual(codes.map((code) => `0 0 ${code}`));
      expect([router.url, bookingSum.totalCost]).toEqual(['/public/paymentcustomer', shown]);
    });

    it('stays also where the booking could not be read after the refusal', async () => {
      const { store, choose, enter, booking, router } = await openHub(guestHub);
      choose(0, 0, bags[0]);
      await store.goToPayment();
      await enter();
      choose(0, 0, bags[1]);
      airline().faults.add({ path: 'CancelSsr', ...refusal });
      // Fails the next three readings of the booking, so that the hub can't learn at once that the
      // first bag stayed.
      airline().faults.add({ path: 'GetBookingFromStateAll', status: 500, times: 3 });
      await store.goToPayment();
      await store.goToPayment();
      expect(router.url).toBe('/hub');
      // The first bag is still in the booking, and the 660,000 for the second, not yet sold, come
      // on top. A total without either of them would be too low.
      expect(store.total()).toBe((await booking()).bookingSum.totalCost + 660_000);
    });

    // The last column is the number of taps needed to reach payment. A lost answer costs no extra
    // tap, as the cancellation itself was done; not knowing what is held costs one.
    it.each([
      ['the answer is lost', { path: 'CancelSsr', status: 504, losesAnswer: true }, 1],
      ['nobody knows what is held', { path: 'GetBookingByRecordLocatorForB2c', status: 500 }, 2],
    ])('is taken back all the same when %s', async (_name, fault, taps) => {
      const { store, choose, enter, booking, router, toast } = await openHub(guestHub, { isMade: true });
      choose(0, 0, bags[0]);
      await store.goToPayment();
      // Added before the hub is entered again, so that requests made while loading can meet the
      // fault, too.
      airline().faults.add(fault);
      await enter();
      choose(0, 0, bags[1]);
      for (let tap = 0; tap < taps; tap++) {
        // Checked before each tap, so the test also fails if payment opens earlier than expected.
        expect(router.url).toBe('/hub');
        await store.goToPayment();
      }
      // Each tap that doesn't lead to payment shows a toast.
      expect(toast).toHaveBeenCalledTimes(taps - 1);
      // Only the second bag is left in the booking, so the first was cancelled and not just
      // hidden.
      expect(router.url).toBe('/public/paymentcustomer');
      expect(servicesOf(await booking())).toEqual(['0 0 XB25']);
    });

    it('is taken back from a paid booking before it says that nothing is due', async () => {
      const { store, choose, enter, booking, toast } = await prepareHub(guestHub, { isMade: true });
      // With the rest paid, the bag bought below is the only amount that can be due.
      airline().world.reservations.pay((await booking()).recordLocator, 'Bank transfer');
      await enter();
      choose(0, 0, bags[0]);
      await store.goToPayment();
      await enter();
      // Without the bag nothing is due. If the hub checked that before cancelling, it would stay
      // here with XB10 still in the booking.
      choose(0, 0, (one) => (one.bagSsrs = []));
      await store.goToPayment();
      expect(toast).toHaveBeenCalledExactlyOnceWith('page.manage.label.nothing_due');
      expect(servicesOf(await booking())).toEqual([]);
    });

    // The flag decides what happens between the two visits: the reservation is held, or somebody
    // pays for it elsewhere. After the hold, the first meal stays beside the second; after the
    // payment, it can still be replaced.
    it.each([
      ['is held', false, ['0 0 MLNG', '0 0 MLRD']],
      ['is not held, although somebody has paid for the rest', true, ['0 0 MLRD']],
    ])('stays only if it %s in the meantime', async (_name, isPaidElsewhere, services) => {
      const { store, choose, enter, booking, handover, router } = await openHub(guestHub, {
        isMade: isPaidElsewhere,
      });
      choose(0, 0, meal);
      await store.goToPayment();
      const { reservations } = airline().world;
      const current = reservations.current(handover.requestBooking.Signature);
      if (isPaidElsewhere) reservations.pay(current.code, 'ATM');
      else reservations.hold(current);
      await enter();
      choose(0, 0, (passenger) => (passenger.mealSsrCodes = [oneOf('MLRD', 75_000)]));
      await store.goToPayment();
      // The first tap may stay at the hub to say that the old meal remains, and then a second one
      // completes the sale.
      if (router.url === '/hub') await store.goToPayment();
      expect(servicesOf(await booking())).toEqual(services);
    });
  });

  it('sends no second sale for as long as the booking cannot be read', async () => {
    const { store, choose, booking } = await openHub(guestHub);
    choose(0, 0, meal);
    // The sale itself succeeds, but six readings fail, so the hub can't confirm it. If the second
    // tap simply sold what still looks chosen, the booking would have two meals.
    airline().faults.add({ path: 'GetBookingFromStateAll', times: 6, status: 500 });
    await store.goToPayment();
    await store.goToPayment();
    expect(servicesOf(await booking())).toEqual(['0 0 MLNG']);
  });

  it("goes on with the older hub's own sums when the booking cannot be read back", async () => {
    const { store, choose, booking, pageState } = await openHub(olderHub);
    choose(0, 0, meal);
    airline().faults.add({ path: 'GetBookingFromStateAll', times: 3, status: 500 });
    await store.goToPayment();
    const { bookingSum } = pageState.read(PAYMENT_HANDOVER)!.dataSummary!.bookingInfo.booking;
    // The sums in the hand-over had to be worked out by the hub, and they must equal those in the
    // airline's booking.
    expect(bookingSum).toEqual((await booking()).bookingSum);
  });

  it('finishes the sale of a traveller who has left, and does not fetch them back', async () => {
    const { store, choose, booking, router } = await openHub(guestHub);
    choose(0, 0, meal);
    // The delay keeps the sale under way while the traveller goes back.
    airline().faults.add({ path: 'SellByOtherSsr', delay: 50 });
    await Promise.all([store.goToPayment(), store.back()]);
    // The meal is booked, yet the address is that of the earlier page: when the sale ends, it must
    // not open payment any more.
    expect([router.url, servicesOf(await booking())]).toEqual(['/public/bookcustomer', ['0 0 MLNG']]);
  });

  it('asks for what a bundle requires, and not again once it is bought', async () => {
    const { store, handover, toast, choose, seat, enter, router } = await prepareHub(guestHub, {
      route: { flights: ['Direct'] },
    });
    // One entry for each journey: only the outbound one has a bundle with requirements.
    handover.selectedBundles = ['BPP', null];
    await enter();
    await store.goToPayment();
    expect(toast).toHaveBeenCalledExactlyOnceWith('meal, seat must be selected by all pax', {
      color: 'dark',
    });

    // All three travellers need both a meal and a seat on the outbound flight, or the toast would
    // come again.
    for (const passenger of [0, 1, 2]) {
      choose(0, passenger, meal);
      await seat(0, passenger, 'RZN');
    }
    await store.goToPayment();
    await enter();
    // Nothing is newly chosen on this visit, so the requirement has to be met by what the booking
    // already holds.
    await store.goToPayment();
    expect(router.url).toBe('/public/paymentcustomer');
  });

  it('refuses more surprises than are left', async () => {
    const { store, choose, toast } = await openHub(guestHub, {
      route: { flights: ['Direct'] },
      held: ['SID3'],
    });
    const surprise = { ssrCode: 'SID3', note: 'Sari', state: SurpriseSsrState.NEW, price: 120_000 };
    // One SID3 is already held and four are left, so five more are one too many.
    choose(0, 1, (passenger) => (passenger.surpriseSsrs = Array<typeof surprise>(5).fill(surprise)));
    await store.goToPayment();
    expect(toast).toHaveBeenCalledExactlyOnceWith('untuk Wondera hanya tersedia : 4', { color: 'dark' });
  });

  it("waives a BXV flight's meals before it reads what is to be paid", async () => {
    const { store, handover } = await prepareHub(festivalHub, { route: { flights: ['Direct'] } });
    // Marks only the outbound flight, before the hub is entered.
    handover.keySelected[0]!.isFlightBXV = true;
    await store.enter();
    const sent = watchRequests();
    await store.goToPayment();

    // One call for each of the three travellers, setting the fee to 0.
    expect(sent(/OverrideFee/).map(({ body }) => body)).toMatchObject(
      [0, 1, 2].map((passengerNo) => ({ passengerNo, netAmount: 0 })),
    );
    // The booking must be read last. Read any earlier, it would still show payment the meals at
    // their full price.
    expect(sent().at(-1)!.call).toBe('GetBookingFromStateAll');
  });

  it('leaves the trip summary its flights, also for who comes back from another page', async () => {
    const { store, enter, pageState } = await openHub(guestHub);
    await store.goToPayment();
    expect(pageState.read(TRIP_SUMMARY)?.selectedFlight).toHaveLength(2);

    // Emptied to play an arrival from another page, which has left no trip summary; entering the
    // hub has to write it again.
    pageState.storage = {};
    await enter();
    expect(pageState.read(TRIP_SUMMARY)?.selectedFlight).toHaveLength(2);
  });

  // Each row gives the hub, how many events it sends, and which contact fields it shares.
  it.each([
    [guestHub, 1, ['firstName', 'lastName', 'email', 'mobile']],
    [memberHub, 2, ['mobile']],
    [olderHub, 0, []],
  ])('tells the analytics (case %#)', async (hub, times, contact) => {
    const { store, choose } = await openHub(hub);
    const analytics = TestBed.inject(Analytics);
    // The spies are set after the hub was opened, so only calls from then on count.
    const [track, setContact] = [vi.spyOn(analytics, 'track'), vi.spyOn(analytics, 'setContact')];
    choose(0, 0, meal);
    await store.goToPayment();

    // Hours and minutes with a dot between them, such as 07.05.
    const time = expect.stringMatching(/^\d\d\.\d\d$/) as string;
    const attributes = {
      isReturn: true,
      return_departure_city: 'Denpasar, Bali',
      departure_time: time,
      total_passengers: 3,
    };
    // For a hub that reports nothing, `Array(0)` expects an empty list of calls.
    expect(track.mock.calls).toMatchObject(Array(times).fill(['Ancillary Booking', attributes]));
    // Where no contact was set, `lastCall` is undefined, and the fallback gives an empty list of
    // keys.
    expect(Object.keys(setContact.mock.lastCall?.[0] ?? {})).toEqual(contact);
  });
});
