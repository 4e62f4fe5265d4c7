import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../testing/airline';
import { now, openHub, prepareHub, servicesOf } from '../../../../testing/hub';
import { watchRequests } from '../../../../testing/schedule-page';
import { Analytics } from '../../../core/analytics/analytics.service';
import { SurpriseSsrState } from '../../../core/constants/enums';
import { type AddOnPassenger, oneOf } from '../../../travel/add-ons/add-on-segment';
import { TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { embeddedHub, guestHub, memberHub, olderHub, retailHub } from '../hubs';

const airline = useAirline({ now });
const meal = (passenger: AddOnPassenger) => (passenger.mealSsrCodes = [oneOf('MLNG', 65_000)]);
const refusal = { status: 400, body: { statusMessage: 'Not today.' } };
const fromItinerary = '/hub?pnr=ABC123&lastname=Wijaya&promo=X';

describe('the entry', () => {
  it.each([
    [guestHub, 'GetPriceInsurance', 2, 3],
    [retailHub, 'GetInsuranceInfo', 2, 3],
    [olderHub, 'GetInsuranceInfo', 0, 2],
  ])(
    'asks for what its hub needs, and for nothing after a report (case %#)',
    async (hub, insurance, offers, menus) => {
      const { store, choose } = await prepareHub(hub);
      const sent = watchRequests();
      await store.enter();
      choose(0, 0, meal);

      expect(sent(/api/).map(({ address }) => /\/(\w+)(\?|$)/.exec(address)![1])).toEqual([
        'GetBookingFromStateAll',
        ...Array<string>(offers).fill('GetSsrAvailability'),
        'GetStationDetailsFromState',
        insurance,
        ...Array<string>(menus).fill('GetAllDiningMenu'),
      ]);
      expect(store.tiles().meals).toBe(65_000);
      expect(store.trip()!.takeOutMeals).toContain('DXM1');
    },
  );

  it('gives up after three runs with one message, and can be tried again', async () => {
    const { store, toast } = await prepareHub(guestHub);
    airline().faults.add({ path: 'GetBookingFromStateAll', times: 9, ...refusal });
    await store.enter();
    expect([store.hasFailed(), store.isLoading()]).toEqual([true, false]);
    expect(toast).toHaveBeenCalledExactlyOnceWith('Not today.', {});

    await store.enter();
    expect([store.hasFailed(), store.trip()?.journeys.length]).toEqual([false, 2]);
  });

  it('works without station details, menus and insurance', async () => {
    const { store, pageState, choose } = await prepareHub(guestHub);
    for (const path of ['GetStationDetailsFromState', 'GetAllDiningMenu', 'GetPriceInsurance'])
      airline().faults.add({ path, times: 3, status: 500 });
    await store.enter();
    expect(store.trip()).toMatchObject({ souvraMenu: null, insurance: { products: [] } });

    choose(0, 0, meal);
    await store.goToPayment();
    expect(pageState.read(PAYMENT_HANDOVER)!.journeyStationDetailItem).toEqual([]);
  });

  it('keeps a choice that is made while the menus are on their way', async () => {
    const { store, choose } = await prepareHub(guestHub);
    airline().faults.add({ path: 'GetAllDiningMenu', delay: 300 });
    const entry = store.enter();
    const record = (await vi.waitUntil(store.trip, { interval: 1 })).journeys[0]!.segments[0]!
      .passenggers[0]!;
    expect(store.isLoadingCatalogues()).toBe(true);
    await entry;

    choose(0, 1, () => meal(record));
    expect(store.tiles().meals).toBe(65_000);
  });

  it('finds its search inside a payment step, and leaves without one', async () => {
    const { store, pageState, handover, router } = await prepareHub(guestHub);
    pageState.storage = {};
    await store.enter();
    expect(router.url).toBe('/public/bookcustomer');

    pageState.storage = { paymentStorage: handover };
    await store.enter();
    expect(store.trip()!.requestBooking).toBe(handover.requestBooking);
  });

  it('drops a bundle that the journey does not offer', async () => {
    const { store, handover } = await prepareHub(memberHub);
    handover.selectedBundles = ['BPP', 'BXX'];
    await store.enter();
    expect(store.trip()!.journeys.map(({ bundle }) => bundle)).toEqual(['BPP', null]);
  });
});

describe('reports', () => {
  it("survives those of another hub's flows", async () => {
    const { store, pageState } = await openHub(guestHub);
    const before = store.total();
    pageState.publishUpdate({ status: 'insurance', data: true });
    pageState.publishUpdate({ status: 'insurance', data: [{ code: 'INS', price: 25_000 }] });
    pageState.publishUpdate({
      status: 'seat',
      data: { segmentSellKey: 'other', passengerNumber: 0, price: 1 },
    });
    expect([store.total(), store.isInsurance()]).toEqual([before, false]);
  });

  it('removes the chosen insurance, and not the one that is bought', async () => {
    const { store, pageState } = await openHub(guestHub, { held: ['SPL'] });
    pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.products.slice(0, 2) });
    expect([store.isInsurance(), store.insurancePriceTotal()]).toEqual([true, 3 * 49_000]);

    store.removeIns();
    expect(store.isInsurance()).toBe(false);
    expect(store.trip()!.insurance.chosen.map(({ code }) => code)).toEqual(['SPL']);
  });

  it('takes every cancelled seat off the total, and none again after a new entry', async () => {
    const { store, seat, enter, booking } = await openHub(retailHub);
    const without = store.total();
    await seat(2, 0, 'JZN');
    await seat(2, 1, 'RZN');
    await store.goToPayment();
    await enter();
    expect(store.total()).toBeGreaterThan(without);

    await seat(2, 0);
    await seat(2, 1);
    expect(store.total()).toBe(without);
    await enter();
    expect([store.total(), servicesOf(await booking())]).toEqual([without, []]);
  });

  describe('a lounge that comes with the seat', () => {
    const lounge = (passenger: AddOnPassenger) => (passenger.loungeSsr = oneOf('LHLP', 125_000));

    it('is announced, and sold on no segment', async () => {
      const { store, choose, seat, sheet, booking } = await openHub(guestHub);
      choose(0, 0, lounge);
      await seat(0, 0, 'JZN');
      expect([store.tiles().lounge, sheet.mock.calls.length]).toEqual([0, 0]);

      await store.goToPayment();
      expect(servicesOf(await booking())).toEqual(['0 0 JZN']);
      await vi.waitFor(() => expect(sheet).toHaveBeenCalledOnce());
    });

    it.each([
      [guestHub, 125_000],
      [embeddedHub, 0],
    ])('comes back with another seat, unless the hub drops it (case %#)', async (hub, price) => {
      const { store, choose, seat } = await openHub(hub);
      choose(0, 0, lounge);
      await seat(0, 0, 'JZN');
      await seat(0, 0, 'RZN');
      expect(store.tiles().lounge).toBe(price);
    });
  });
});

describe('"Payment"', () => {
  const everyHubs =
    'requestBooking dataSsr dataBooking dataSummary journeyStationDetailItem recordLocator keySelected';

  it.each([
    [guestHub, '/public/paymentcustomer', 'isFromMyBooking allowSeePrice isJoinTopSpender'],
    [
      memberHub,
      '/members/book/payment',
      'selectedBundles mileageSummary trailMilesSummary hideDetailFare isJoinTopSpender',
    ],
    [
      retailHub,
      '/itinerary-retail/payment?pnr=ABC123&lastname=Wijaya&promo=X',
      'isFromMyBooking allowSeePrice promo',
    ],
    [olderHub, '/members/book/payment', 'isFromMyBooking allowSeePrice'],
  ])('sells nothing when nothing is chosen, and opens %#: %s', async (hub, address, keys) => {
    const { store, pageState, router } = await openHub(hub, { address: fromItinerary });
    const sent = watchRequests();
    await store.goToPayment();

    expect(sent(/api/)).toMatchObject([
      { address: expect.stringContaining('GetBookingFromStateAll') as string },
    ]);
    expect(router.url).toBe(address);
    expect(Object.keys(pageState.storage!).join(' ')).toBe(`${everyHubs} ${keys}`);
  });

  it("signs a member's sale, and says what is special about it", async () => {
    const { store, handover, pageState } = await prepareHub(memberHub);
    handover.requestBooking.RequestType = 'Hjn';
    handover.bundlingSSRCode = 'BPP';
    await store.enter();
    pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.products });
    const sent = watchRequests();
    await store.goToPayment();

    expect(sent(/SellByOtherSsr/)[0]!.body).toMatchObject({
      ...{ Signature: handover.requestBooking.Signature, OrgCode: 'ZV', RecordLocator: null },
      ...{ IsTier: true, IsHjnPromo: true, BundlingProductCode: 'BPX', IsInsurance: true, IncAmount: 25_000 },
    });
  });

  it.each([guestHub, olderHub])(
    'stays after a refusal, with every choice and hand-over (case %#)',
    async (hub) => {
      const { store, choose, toast, router, pageState } = await openHub(hub);
      choose(0, 0, meal);
      airline().faults.add({ path: 'SellByOtherSsr', ...refusal });
      await store.goToPayment();

      expect(toast).toHaveBeenCalledExactlyOnceWith('Not today.', {});
      expect([router.url, store.isPaying(), store.tiles().meals]).toEqual(['/hub', false, 65_000]);
      expect(pageState.peek(TRIP_SUMMARY).selectedFlight).toHaveLength(2);
    },
  );

  it('sends no second sale for as long as the booking cannot be read', async () => {
    const { store, choose, booking } = await openHub(guestHub);
    choose(0, 0, meal);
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
    expect(bookingSum).toEqual((await booking()).bookingSum);
  });

  it('finishes the sale of a traveller who has left, and does not fetch them back', async () => {
    const { store, choose, booking, router } = await openHub(guestHub);
    choose(0, 0, meal);
    airline().faults.add({ path: 'SellByOtherSsr', delay: 50 });
    await Promise.all([store.goToPayment(), store.back()]);
    expect([router.url, servicesOf(await booking())]).toEqual(['/public/bookcustomer', ['0 0 MLNG']]);
  });

  it('asks for what a bundle requires, and not again once it is bought', async () => {
    const { store, handover, toast, choose, seat, enter, router } = await prepareHub(guestHub, {
      route: { flights: ['Direct'] },
    });
    handover.selectedBundles = ['BPP', null];
    await enter();
    await store.goToPayment();
    expect(toast).toHaveBeenCalledExactlyOnceWith('meal, seat must be selected by all pax', {
      color: 'dark',
    });

    for (const passenger of [0, 1, 2]) {
      choose(0, passenger, meal);
      await seat(0, passenger, 'RZN');
    }
    await store.goToPayment();
    await enter();
    await store.goToPayment();
    expect(router.url).toBe('/public/paymentcustomer');
  });

  it('refuses more surprises than are left', async () => {
    const { store, choose, toast } = await openHub(guestHub, {
      route: { flights: ['Direct'] },
      held: ['SID3'],
    });
    const surprise = { ssrCode: 'SID3', note: 'Sari', state: SurpriseSsrState.NEW, price: 120_000 };
    choose(0, 1, (passenger) => (passenger.surpriseSsrs = Array<typeof surprise>(5).fill(surprise)));
    await store.goToPayment();
    expect(toast).toHaveBeenCalledExactlyOnceWith('untuk Wondera hanya tersedia : 4', { color: 'dark' });
  });

  it("waives a BXV flight's meals before it reads what is to be paid", async () => {
    const { store, handover } = await prepareHub(guestHub, { route: { flights: ['Direct'] } });
    handover.keySelected[0]!.isFlightBXV = true;
    await store.enter();
    const sent = watchRequests();
    await store.goToPayment();

    expect(sent(/OverrideFee/).map(({ body }) => body)).toMatchObject(
      [0, 1, 2].map((passengerNo) => ({ passengerNo, netAmount: 0 })),
    );
    expect(sent(/api/).at(-1)!.address).toContain('GetBookingFromStateAll');
  });

  it('leaves the trip summary its flights when the traveller comes back', async () => {
    const { store, enter, pageState } = await openHub(guestHub);
    await store.goToPayment();
    await enter();
    expect(pageState.peek(TRIP_SUMMARY).selectedFlight).toHaveLength(2);
  });

  it.each([
    [guestHub, 1, ['firstName', 'lastName', 'email', 'mobile']],
    [memberHub, 2, ['mobile']],
    [olderHub, 0, []],
  ])('tells the analytics (case %#)', async (hub, times, contact) => {
    const { store, choose } = await openHub(hub);
    const analytics = TestBed.inject(Analytics);
    const [track, setContact] = [vi.spyOn(analytics, 'track'), vi.spyOn(analytics, 'setContact')];
    choose(0, 0, meal);
    await store.goToPayment();

    const time = expect.stringMatching(/^\d\d\.\d\d$/) as string;
    const attributes = {
      isReturn: true,
      return_departure_city: 'Denpasar, Bali',
      departure_time: time,
      total_passengers: 3,
    };
    expect(track.mock.calls).toMatchObject(Array(times).fill(['Ancillary Booking', attributes]));
    expect(Object.keys(setContact.mock.lastCall?.[0] ?? {})).toEqual(contact);
  });
});

it.each([
  [guestHub, fromItinerary, '/public-itinerary?pnr=ABC123&lastname=Wijaya'],
  [memberHub, fromItinerary, '/members/book'],
  [retailHub, fromItinerary, '/itinerary-retail?pnr=ABC123&lastname=Wijaya&promo=X'],
  [retailHub, '/hub?promo=X', '/public/payment?promo=X'],
])('leads back to where it was opened (case %#)', async (hub, address, target) => {
  const { store, router } = await prepareHub(hub, { address });
  await store.back();
  expect(router.url).toBe(target);
});
