/*
 * Runs the hub store against a simulated airline whose reservations, clock and faults each test
 * can change. After prepareHub a test makes the entry itself, which leaves room to set up faults
 * or data first; after openHub it goes straight on to choices. Results are read in three places:
 * the store's totals and tiles, the airline's booking, and the router or the page state that
 * payment receives. Choices alone reach the booking only through goToPayment, so tests that look
 * at sold extras pay first.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { fromItinerary, meal, now, openHub, prepareHub, refusal, servicesOf } from '../../../../testing/hub';
import { openOtherSession } from '../../../../testing/visitor';
import { somethingBad } from '../../../core/overlays/messages';
import type { SeatMapSeat } from '../../../seats/map/seat-rows';
import { seatStepPolicy } from '../../../seats/selection/seat-design.component';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import { type AddOnPassenger, oneOf } from '../../../travel/add-ons/add-on-segment';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { injectSegmentOffer } from '../../flows/frame/segment-offer';
import { embeddedHub, festivalHub, guestHub, memberHub, olderHub, retailHub } from '../hubs';
import { HUB_HANDOVER } from './hub-handover';
import { HubStore } from './hub.store';

const airline = useAirline({ now });

describe('the entry', () => {
  const [booking, stations] = ['GetBookingFromStateAll', 'GetStationDetailsFromState'];
  const [offer, menu] = ['GetSsrAvailability', 'GetAllDiningMenu'];

  // The lists are compared in full, so a changed order, a repeated call or an extra one fails the
  // case. The older hub asks for no offers of extras, and for its menus before the booking.
  it.each([
    [guestHub, [booking, 'GetPriceInsurance', offer, offer, stations, menu, menu, menu]],
    [retailHub, [booking, offer, offer, stations, 'GetInsuranceInfo', menu, menu, menu]],
    [olderHub, [menu, menu, booking, stations, 'GetInsuranceInfo']],
  ])('asks for what its hub needs, and for nothing after a report (case %#)', async (hub, calls) => {
    const { store, choose } = await prepareHub(hub);
    const sent = watchRequests();
    await store.enter();
    // The choice is made while requests are still being watched. A call caused by it would show up
    // at the end of the list.
    choose(0, 0, meal);

    expect(sent().map(({ call }) => call)).toEqual(calls);
    expect(store.tiles().meals).toBe(65_000);
    expect(store.trip()!.takeOutMeals).toContain('DXM1');
  });

  it('asks for the trays of each flight on its own day', async () => {
    const { store, handover } = await prepareHub(guestHub);
    const sent = watchRequests();
    await store.enter();
    const { Date, ReturnDate } = handover.requestBooking;
    // The pattern keeps two of the three menu calls that this hub makes. Each must carry the date
    // of its own direction: Date for the flight from CGK, ReturnDate for the one from DPS.
    const menus = sent(/AllDiningMenu.*DEX/).map(
      ({ address }) => new URL(address, location.href).searchParams,
    );
    expect(menus.map((query) => [query.get('flightDate'), query.get('departure')])).toEqual([
      [Date, 'CGK'],
      [ReturnDate, 'DPS'],
    ]);
  });

  it('gives up after three runs with one message, and can be tried again', async () => {
    const { store, toast } = await prepareHub(guestHub);
    // The fault has to outlast the first entry and be used up for the second to succeed. Nine is
    // three for each of the three runs.
    airline().faults.add({ path: 'GetBookingFromStateAll', times: 9, ...refusal });
    await store.enter();
    expect([store.hasFailed(), store.isLoading()]).toEqual([true, false]);
    expect(toast).toHaveBeenCalledExactlyOnceWith('Not today.', {});

    await store.enter();
    expect([store.hasFailed(), store.trip()?.journeys.length]).toEqual([false, 2]);
  });

  it('works without station details, menus and insurance', async () => {
    const { store, pageState, choose } = await prepareHub(guestHub);
    // These three calls are optional for an entry. Their failure leaves empty values in the trip,
    // and the hub can still sell a meal and go on to payment.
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
    // The delay opens a gap in which the trip is already there but the menus are not. The entry is
    // therefore not awaited until the passenger's record has been taken from the early trip.
    airline().faults.add({ path: 'GetAllDiningMenu', delay: 300 });
    const entry = store.enter();
    const record = (await vi.waitUntil(store.trip, { interval: 1 })).journeys[0]!.segments[0]!
      .passenggers[0]!;
    expect(store.isLoadingCatalogues()).toBe(true);
    await entry;

    // The callback ignores the passenger that it is given and writes into the record taken before
    // the menus came. The meal counts only if addCatalogues has kept the existing records; with a
    // rebuilt trip it would land in a detached object, and the tile would stay at 0.
    choose(0, 1, () => meal(record));
    expect(store.tiles().meals).toBe(65_000);
  });

  it('names the class of each journey, also where only the way there was upgraded', async () => {
    const { store, handover } = await prepareHub(guestHub, { isMade: true });
    // Only the first journey gets the package, so the second must keep its own class name and not
    // take over the first one's.
    airline().world.reservations.current(handover.requestBooking.Signature).journeys[0]!.package = 'KRV';
    await store.enter();
    const { journeys } = store.trip()!;
    expect(journeys.map(({ classFlight }) => classFlight)).toEqual(['Crestline', 'Regular Economy']);
  });

  it('finds its search inside a payment step, and leaves without one', async () => {
    const { store, pageState, handover, router } = await prepareHub(guestHub);
    // With an empty storage there is no search to work on, and the entry leads away. Next, the
    // same hand-over lies one level deeper, under paymentStorage, and has to be found there as the
    // very same object.
    pageState.storage = {};
    await store.enter();
    expect(router.url).toBe('/public/bookcustomer');

    pageState.storage = { paymentStorage: handover };
    await store.enter();
    expect(store.trip()!.requestBooking).toBe(handover.requestBooking);
  });

  it('leaves when later flights have taken the place of its booking', async () => {
    const { store, handover, router } = await prepareHub(guestHub);
    // The booking still exists but its travellers have no names left. The entry must take this as
    // another booking and leave without building a trip.
    for (const { name } of airline().world.reservations.current(handover.requestBooking.Signature).travellers)
      Object.assign(name, { title: '', firstName: '', lastName: '' });
    await store.enter();
    expect([router.url, store.trip()]).toEqual(['/public/bookcustomer', undefined]);
  });

  it('begins anew for other flights of the same search', async () => {
    const { store, pageState, handover, choose } = await openHub(guestHub);
    choose(0, 0, meal);
    // The copy holds the same values in a new array, so a comparison by content would miss the
    // change. The meal must be gone, and payment must receive this new array itself.
    const keySelected = [...handover.keySelected];
    pageState.replace(HUB_HANDOVER, { ...handover, keySelected });
    await store.enter();
    expect(store.tiles().meals).toBe(0);
    await store.goToPayment();
    expect(pageState.read(PAYMENT_HANDOVER)!.keySelected).toBe(keySelected);
  });

  it('goes on in a new page with the choices and the sale of the old one', async () => {
    const { store, choose, seat, booking } = await openHub(guestHub);
    const newPage = async () => {
      // A second store in the same injector stands for a reloaded page. It shares no fields with
      // the first, so the choices must come from what was kept outside the store.
      const page = TestBed.runInInjectionContext(() => new HubStore());
      await page.enter();
      return page;
    };
    choose(0, 0, meal);
    await seat(2, 1, 'JZN');
    const second = await newPage();
    expect(second.tiles()).toEqual(store.tiles());

    // The slow sale keeps the second page's payment running while the third page enters. When the
    // third then pays as well, the booking must hold the meal and the seat once each, not twice.
    airline().faults.add({ path: 'SellByOtherSsr', delay: 100 });
    const [, third] = await Promise.all([second.goToPayment(), newPage()]);
    await third.goToPayment();
    expect(servicesOf(await booking())).toEqual(['0 0 MLNG', '2 1 JZN']);
  });

  it('drops a bundle that the journey does not offer', async () => {
    const { store, handover } = await prepareHub(memberHub);
    // Only the first journey offers what is asked for. The other code becomes null instead of
    // staying in the trip as a bundle that can't be sold.
    handover.selectedBundles = ['BPP', 'BXX'];
    await store.enter();
    expect(store.trip()!.journeys.map(({ bundle }) => bundle)).toEqual(['BPP', null]);
  });
});

describe('reports', () => {
  it("survives those of another hub's flows", async () => {
    const { store, pageState } = await openHub(guestHub);
    const before = store.total();
    // A plain true is turned into the code INS, which this hub doesn't offer, so chooseInsurance
    // finds no product for it. The second report names INS outright and ends the same way. The
    // seat report names a segment that the trip doesn't have.
    pageState.publishUpdate({ status: 'insurance', data: true });
    pageState.publishUpdate({ status: 'insurance', data: [{ code: 'INS', price: 25_000 }] });
    pageState.publishUpdate({
      status: 'seat',
      data: { segmentSellKey: 'other', passengerNumber: 0, price: 1 },
    });
    expect([store.total(), store.isInsurance()]).toEqual([before, false]);
  });

  it('takes a plain yes for the one insurance that it sells', async () => {
    const { store, pageState } = await openHub(olderHub);
    pageState.publishUpdate({ status: 'insurance', data: true });
    expect(store.trip()!.insurance.chosen).toMatchObject([{ code: 'INS' }]);
  });

  it('removes the chosen insurance, and not the one that is bought', async () => {
    const { store, pageState } = await openHub(guestHub, { held: ['SPL'] });
    pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.products.slice(0, 2) });
    expect([store.isInsurance(), store.insurancePriceTotal()]).toEqual([true, 3 * 49_000]);

    // Each change of the choice puts held products back, so SPL stays in chosen although
    // everything was removed. It no longer counts for isInsurance, which is why that is false
    // here.
    store.removeIns();
    expect(store.isInsurance()).toBe(false);
    expect(store.trip()!.insurance.chosen.map(({ code }) => code)).toEqual(['SPL']);
  });

  it('insures a made booking abroad at what the airline will charge', async () => {
    const route = { to: 'KUL', flights: ['Direct'] } as const;
    const { store, pageState, booking } = await openHub(guestHub, { isMade: true, route });
    pageState.publishUpdate({ status: 'insurance', data: store.trip()!.insurance.products });
    // Read before payment, since the booking is read again there and the total could then follow
    // the airline's figure instead of proving the store's own.
    const shown = store.total();
    await store.goToPayment();
    expect((await booking()).bookingSum.totalCost).toBe(shown);
  });

  it('takes every cancelled seat off the total, and none again after a new entry', async () => {
    const { store, seat, enter, booking } = await openHub(retailHub);
    const without = store.total();
    await seat(2, 0, 'JZN');
    await seat(2, 1, 'RZN');
    await store.goToPayment();
    await enter();
    expect(store.total()).toBeGreaterThan(without);

    // Giving up both seats must bring the total back to where it began at once. The entry after
    // that reads a booking without the seats, so subtracting them again would push the total below
    // that amount.
    await seat(2, 0);
    await seat(2, 1);
    expect(store.total()).toBe(without);
    await enter();
    expect([store.total(), servicesOf(await booking())]).toEqual([without, []]);
  });

  it("counts with a seat's discount when the seat is kept, changed or given up", async () => {
    const { store, seat, enter, booking, handover } = await prepareHub(memberHub);
    const { travellers } = airline().world.reservations.current(handover.requestBooking.Signature);
    travellers[0]!.name.lastName = 'Wulandari';
    await enter();
    const without = store.total();
    // Pays and enters again, so that the store counts from a freshly read booking. The two
    // differences, the store's and the airline's, must agree.
    const paid = async () => {
      await store.goToPayment();
      await enter();
      return [store.total() - without, (await booking()).bookingSum.totalCost - without];
    };
    await seat(2, 0, 'RZN');
    // The seat costs 75,000 at full price, and a tenth of that, 7,500, comes off: 67,500.
    expect(await paid()).toEqual([67_500, 67_500]);

    // Another seat counts at its full price until the booking is read again. The discount on its zone stays.
    for (const [zone, price] of [
      ['RZN', 75_000],
      ['JZN', 149_000],
      ['RZN', 75_000],
    ] as const) {
      await seat(2, 0, zone);
      expect(store.total() - without).toBe(price);
    }
    expect(await paid()).toEqual([67_500, 67_500]);
    await seat(2, 0);
    // Giving up the discounted seat must take off the 67,500 that was counted for it. Taking off
    // the full 75,000 would leave the total 7,500 too low.
    expect(store.total()).toBe(without);
  });

  describe('a lounge that comes with the seat', () => {
    const lounge = (passenger: AddOnPassenger) => (passenger.loungeSsr = oneOf('LHLP', 125_000));

    // The JZN seat includes the lounge, so its tile falls from 125,000 to 0. This hub waits with
    // the announcement until payment, hence no sheet so far.
    it('is sold on no segment, and announced before payment opens', async () => {
      const { store, choose, seat, sheet, booking, router } = await openHub(guestHub);
      choose(0, 0, lounge);
      await seat(0, 0, 'JZN');
      expect([store.tiles().lounge, sheet.mock.calls.length]).toEqual([0, 0]);

      const readAt: string[] = [];
      // The sheet takes 300 ms to close and then notes the address. Finding /hub there shows that
      // the store waits for the sheet before it opens payment.
      sheet.mockImplementation(async () => {
        await new Promise((resolve) => setTimeout(resolve, 300));
        readAt.push(router.url);
        return {};
      });
      await store.goToPayment();
      expect([...readAt, router.url]).toEqual(['/hub', guestHub.payment]);
      expect(servicesOf(await booking())).toEqual(['0 0 JZN']);
    });

    it('is announced at once where it is dropped, and not again at "Payment"', async () => {
      const { store, choose, seat, sheet } = await openHub(embeddedHub);
      choose(0, 0, lounge);
      await seat(0, 0, 'JZN');
      // The sheet opens without the seat change waiting for it, so the test has to poll. The
      // second check, after payment, would catch a repeated announcement.
      await vi.waitFor(() => expect(sheet).toHaveBeenCalledOnce());
      await store.goToPayment();
      expect(sheet).toHaveBeenCalledOnce();
    });

    // The RZN seat includes no lounge. The first hub remembers the lounge that was set aside and
    // charges 125,000 for it again; the other forgets it at the sync, so the price stays 0.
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

// The faults strike at different points. When the sale's answer is lost, the store can't tell
// whether the meal was sold. In the last two cases the meal is sold but the booking isn't read
// back, and a reply of 200 with an empty body counts as a failure too.
it.each([
  { path: 'SellByOtherSsr', status: 500 },
  { path: 'SellByOtherSsr', losesAnswer: true },
  { path: 'GetBookingFromStateAll', status: 504, times: 3 },
  { path: 'GetBookingFromStateAll', status: 200, body: null, times: 3 },
])('tells of a "Payment" that ends with %o, and sells the choice once at the next', async (fault) => {
  const { store, choose, booking, toast, router } = await openHub(guestHub);
  choose(0, 0, meal);
  airline().faults.add(fault);
  await store.goToPayment();
  expect(toast).toHaveBeenCalledExactlyOnceWith(somethingBad, {});
  // The traveller stays in the hub with the choice intact, and isPaying is false again, so that
  // another tap is possible.
  expect([router.url, store.isPaying(), store.tiles().meals]).toEqual(['/hub', false, 65_000]);

  await store.goToPayment();
  // One MLNG in the booking shows that the second tap sells only what the first one had not.
  expect([router.url, servicesOf(await booking())]).toEqual([guestHub.payment, ['0 0 MLNG']]);
});

it.each([
  { buyer: "the member's company", organisation: '', isMade: false, bags: ['0 0 CB10'] },
  { buyer: 'the same, earlier', organisation: 'NKS', isMade: true, bags: ['0 0 CB10'] },
  { buyer: 'a private traveller', organisation: 'ZV', isMade: true, bags: [] },
  { buyer: 'a travel agency', organisation: 'WISATA', isMade: true, bags: [] },
])("adds the company's bag to a booking of $buyer: $bags", async ({ organisation, isMade, bags }) => {
  const who = 'andi@skyvale.test';
  const { store, handover, booking } = await prepareHub(memberHub, { who, isMade });
  // Set before the entry, which reads the booking with it. Nothing is chosen in the hub, so a bag
  // found later was added on the way to payment.
  airline().world.reservations.current(handover.requestBooking.Signature).organisation = organisation;
  await store.enter();
  await store.goToPayment();
  expect(servicesOf(await booking()).filter((service) => service.startsWith('0 0'))).toEqual(bags);
});

// Both the hub and the address it was opened under decide the target. The member hub ignores the
// itinerary address, while the retail hub goes to the itinerary as soon as the address names a
// booking, and carries a promo along. No entry is made, so going back can't depend on a loaded
// trip.
it.each([
  [guestHub, fromItinerary, '/public-itinerary?pnr=ABC123&lastname=Wijaya'],
  [memberHub, fromItinerary, '/members/book'],
  [festivalHub, fromItinerary, '/public-itinerary?pnr=ABC123&lastname=Wijaya'],
  [festivalHub, '/hub', '/promobnv'],
  [retailHub, fromItinerary, '/itinerary-retail?pnr=ABC123&lastname=Wijaya&promo=X'],
  [retailHub, '/hub?promo=X', '/public/payment?promo=X'],
  [retailHub, '/hub?pnr=ABC123&lastname=Wijaya', '/itinerary-retail?pnr=ABC123&lastname=Wijaya'],
])('leads back to where it was opened (case %#)', async (hub, address, target) => {
  const { store, router } = await prepareHub(hub, { address });
  await store.back();
  expect(router.url).toBe(target);
});

it.each([
  [guestHub, '/hub', 25, '/public/bookcustomer', 'The booking session has ended. Please search again.'],
  [memberHub, fromItinerary, 25, '/public-itinerary?pnr=ABC123&lastname=Wijaya', expect.any(String)],
  [guestHub, '/hub', 0, '/hub', 'Not today.'],
])('leads on from a seat map that was open too long (case %#)', async (hub, address, hours, to, told) => {
  const { store, toast, router } = await openHub(hub, { address });
  const segment = store.trip()!.journeys[0]!.seatSegments[0]!;
  const seats = TestBed.runInInjectionContext(() => new SeatSegmentSession(segment, seatStepPolicy));
  await seats.load();
  // The map is loaded before the clock moves, so the trouble starts with choosing and assigning a
  // seat. After 25 hours the session is over; where it leads depends on the hub's address.
  airline().world.clock.advance(hours * 3_600_000);
  // With 0 hours the session lives on and the airline merely refuses. The traveller then stays in
  // the hub and reads the refusal's own message, once, although two calls are set to fail.
  if (!hours)
    for (const path of ['AssignSeats', 'GetSeatAvaibility']) airline().faults.add({ path, ...refusal });

  await seats.choose({ name: '20A', ssr: 'RZN' } as SeatMapSeat);
  await seats.assign();
  await vi.waitFor(() => expect(router.url).toBe(to));
  expect(toast).toHaveBeenCalledExactlyOnceWith(told, expect.anything());
});

// Here the store makes no call after the clock has moved. The offer of a single segment has to
// notice the ended session and lead on by itself.
it.each(['getXtraBagsAvailability', 'getMealsAvailability'] as const)(
  'leads on from a hub that was open too long for %s',
  async (call) => {
    const { store, toast, router } = await openHub(guestHub, { address: '/hub' });
    const { journeys, requestBooking } = store.trip()!;
    airline().world.clock.advance(25 * 3_600_000);
    const offer = TestBed.runInInjectionContext(() => injectSegmentOffer(call, () => {}));
    // Loading isn't awaited, so the address is polled until the router has moved on.
    offer.load(journeys[0]!.segments[0]!, requestBooking.Signature);
    await vi.waitFor(() => expect(router.url).toBe('/public/bookcustomer'));
    expect(toast).toHaveBeenCalledExactlyOnceWith(
      'The booking session has ended. Please search again.',
      expect.anything(),
    );
  },
);

it.each([
  ['entered', 'enter'],
  ['paid', 'goToPayment'],
] as const)('leads to a new search when extras are %s whose flights are back on sale', async (_name, act) => {
  const { store, toast, router } = await openHub(guestHub);
  // 3.5 hours are 12,600,000 ms, far less than the 25 hours used above for an ended session. The
  // message accordingly speaks of a session without flights, not of one that has ended.
  airline().world.clock.advance(3.5 * 3_600_000);
  await openOtherSession();
  await store[act]();
  await vi.waitFor(() => expect(router.url).toBe('/public/bookcustomer'));
  expect(toast).toHaveBeenCalledExactlyOnceWith(
    'This session holds no flights. Please search again.',
    expect.anything(),
  );
  // Leaving for a new search isn't a failed entry. The flag must stay false, as it does after a
  // successful one.
  expect(store.hasFailed()).toBe(false);
});
