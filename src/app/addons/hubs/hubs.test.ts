/*
 * Runs the hubs' rules on a family's trip and checks what would be sold, counted and charged,
 * without selling it. Most tests open a hub through `synced`, which changes the input in place
 * before the rules see it, and read the result through `codes` and `added`. One also turns a
 * result into a summary of the booking. The insurance tests at the end need no hub: they call
 * their functions on bare bookings.
 */
import type { Booking } from 'contract/reservation';
import { useAirline } from '../../../testing/airline';
import { type HubSetting, now, openHub } from '../../../testing/hub';
import { SsrItemState, SurpriseSsrState } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { oneOf } from '../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../flows/frame/add-on-trip';
import type { Hub } from './engine/hub';
import type { HubHandover } from './engine/hub-handover';
import { allowsPremium, allowsProducts, insurancePriceTotal } from './engine/insurance';
import type { SyncInput } from './engine/sync/rule';
import { bookingSummary } from './engine/sync/summary';
import { type Sync, syncMyBooking } from './engine/sync/sync';
import { embeddedHub, festivalHub, guestHub, memberHub, olderHub, retailHub } from './hubs';

useAirline({ now });
// Some tests set the app's clock, which would otherwise stay set for those that follow.
afterEach(() => clock.reset());

type Change = (input: SyncInput) => unknown;

/** The family's three segments, two out and one back, as a hub's rules see them after a change. */
async function synced(hub: Hub, change: Change, setting?: HubSetting) {
  const { store, handover } = await openHub(hub, setting);
  // The change must come before the rules run. It edits this trip and handover themselves, so the
  // trip returned below shows it too.
  const input: SyncInput = { trip: store.trip()!, handover };
  change(input);
  return { ...syncMyBooking(hub.rules, input), trip: input.trip };
}

/**
 * The trip's record of a passenger, where choices are kept. Segments are counted through both
 * journeys: 0 and 1 go out, 2 comes back.
 */
const record = ({ journeys }: AddOnTrip, segment = 0, passenger = 0) =>
  journeys.flatMap(({ segments }) => segments)[segment]!.passenggers[passenger]!;
/**
 * The booking's own segments, in the same order. Rules read fares and held services from these,
 * not from the trip.
 */
const booked = ({ booking }: AddOnTrip) =>
  booking.bookingInfo.booking.journeys.flatMap(({ segments }) => segments);
/**
 * The state makes it a bag that is chosen but not yet held, so the rules for new bags pick it up.
 */
const newBag = (ssrCode: string, price: number) => ({
  ssrCode,
  price,
  totalWeight: 15,
  state: SsrItemState.NEW,
});

/** By how much the booking's total rises. */
const added = ({ total, trip }: Sync & { trip: AddOnTrip }) =>
  total - trip.booking.bookingInfo.booking.bookingSum.totalCost;

/** What one passenger is sold, segment by segment. */
function codes({ ssrSegments, trip }: Sync & { trip: AddOnTrip }, passenger = 0): string[] {
  // Goes through the booking's segments rather than the sale's, since the sale leaves out those
  // without anything sold. They give an empty string here, which keeps the others in their places.
  return booked(trip).map(({ segmentSellKey }) =>
    (ssrSegments.find(({ SegmentSellKey }) => SegmentSellKey === segmentSellKey)?.sellByOtherSsrs ?? [])
      .filter(({ PassengerNumber }) => PassengerNumber === passenger)
      .map(({ SsrCode }) => SsrCode)
      .join(' '),
  );
}

describe('what the rules add', () => {
  const search =
    (changes: Partial<HubHandover['requestBooking']>): Change =>
    ({ trip }) =>
      Object.assign(trip.requestBooking, changes);
  // Changes the first journey alone, so what depends on it must be missing from the third segment.
  const wayOut =
    (changes: Partial<AddOnTrip['journeys'][0]['key']>): Change =>
    ({ trip }) =>
      Object.assign(trip.journeys[0]!.key, changes);
  const fares =
    (changes: object): Change =>
    ({ trip }) => {
      // The first segment keeps its fare. This shows that benefits go by the fare of each segment,
      // not by the journey: the second segment gets them though the first does not.
      for (const { fares } of booked(trip).slice(1)) Object.assign(fares[0]!, changes);
    };
  const atr = wayOut({ aircraftType: 'ATR72' });
  // One end at this station is enough, as the journey has two segments. On a direct flight the
  // rule would not look at it.
  const throughGns: Change = ({ trip }) => (trip.journeys[0]!.segments[0]!.arrival = 'GNS');
  // The exception asks for exactly "ATR" on every leg, whereas the bag itself only needs a type
  // that contains it, such as "ATR72".
  const allAtr: Change = ({ handover }) => {
    for (const leg of handover.selectedFlight![0]!.segment.flatMap(({ legs }) => legs))
      leg.equipmentType = 'ATR';
  };
  // Both are needed: the class in the search and a fare of that class on the segment.
  const crestline = [search({ ProductClass: 'CE' }), fares({ productClass: 'CE' })];
  // In the order in which the rule lists its benefits, which is also the order of sale.
  const benefits = 'LKRV KV05 KRV SBD KRVM';
  const packages =
    (bundlingSSRCode: string, bundlingSSRCodeReturn: string): Change =>
    ({ handover }) =>
      Object.assign(handover, { bundlingSSRCode, bundlingSSRCodeReturn });
  // Only the second class counts as flexible, so the first segment gets nothing even with the
  // package.
  const flexibleFares: Change[] = [
    ({ trip }) => (booked(trip)[0]!.fares[0]!.classOfService = 'Y'),
    fares({ classOfService: 'H' }),
  ];
  // Has the rules treat the fares as old ones, whose benefits were given when the booking was
  // made.
  const made: Change = ({ trip }) => (trip.isFromMyBooking = true);
  const nothing = ['', '', ''];

  // Name, hub, changes, and the first passenger's codes on each of the three segments. The same
  // change can give different results, since every hub brings its own list of rules: an ATR on the
  // way out adds a bag in the guest hub and none in the older one.
  it.each<[string, Hub, Change[], string[]]>([
    ['nothing to a plain booking', memberHub, [], nothing],
    ['Flight Plus everywhere', olderHub, [search({ IsFlightPlus: true })], ['FPK', 'FPK', 'FPK']],
    [
      'bag and meal on a BXV flight',
      guestHub,
      [wayOut({ isFlightBXV: true })],
      ['FB10 NGRS', 'FB10 NGRS', ''],
    ],
    ['no promotion bag for a guest', guestHub, [search({ PromoCode: 'FBD' })], nothing],
    ['a bag for Her Journey', memberHub, [search({ RequestType: 'Hjn' })], ['FB05', 'FB05', 'FB05']],
    ["the company's bag", memberHub, [(input) => (input.corporateBag = 'CB10')], ['CB10', 'CB10', 'CB10']],
    ['none for a company without one', memberHub, [(input) => (input.corporateBag = '0')], nothing],
    ['a bag on an ATR', guestHub, [atr], ['ATBG', 'ATBG', '']],
    ['none through Gunungsitoli with a jet', guestHub, [atr, throughGns], nothing],
    ['one through Gunungsitoli without a jet', guestHub, [atr, throughGns, allAtr], ['ATBG', 'ATBG', '']],
    ['one in any case on the retail road', retailHub, [atr, throughGns], ['ATBG', 'ATBG', '']],
    ['none in the older hub', olderHub, [atr], nothing],
    ['Crestline where the fare is one', guestHub, crestline, ['', benefits, benefits]],
    ['no Crestline to a made booking', guestHub, [...crestline, made], nothing],
    [
      'the former lounge until July 2021',
      guestHub,
      [...crestline, () => clock.set('2021-07-31T23:00:00')],
      ['', benefits, benefits].map((line) => line.replace('LKRV', 'LHX1')),
    ],
    [
      'Swivora both ways for the package of one',
      guestHub,
      [packages('REG', 'BPX'), ...flexibleFares],
      ['', 'BPX', 'BPX'],
    ],
    ['no Swivora for plain packages', guestHub, [packages('REG', 'KRV'), ...flexibleFares], nothing],
    [
      'a bundle with its parts',
      guestHub,
      [({ trip }) => (trip.journeys[0]!.bundle = 'BPF')],
      ['BPF FB05 CEX KMD', '', ''],
    ],
  ])('%s', async (_name, hub, changes, expected) => {
    // The changes are applied in order to one input after the hub has opened. A clock set among
    // them therefore affects the rules, not the opening.
    expect(codes(await synced(hub, (input) => changes.forEach((change) => change(input))))).toEqual(expected);
  });

  // The same change on the domestic route above also adds the meal. One direct flight leaves a
  // single segment to expect.
  it('no free meal on a BXV flight abroad', async () => {
    const route = { to: 'KUL', flights: ['Direct'] } as const;
    expect(codes(await synced(guestHub, wayOut({ isFlightBXV: true }), { route }))).toEqual(['FB10']);
  });

  it('skips a code only for the passenger who holds it', async () => {
    // The code is held by the first passenger on the first segment only, so it is still sold to
    // him on the second, and to the others on both.
    const sync = await synced(guestHub, wayOut({ isRozuzPromo: true }), { held: ['FDRK'] });
    expect([codes(sync), codes(sync, 1)]).toEqual([
      ['', 'FDRK', ''],
      ['FDRK', 'FDRK', ''],
    ]);
  });
});

describe('what is chosen', () => {
  it('is sold in order, and counted on its tile', async () => {
    const sync = await synced(guestHub, ({ trip }) => {
      Object.assign(record(trip), {
        bagSsrs: [newBag('XB15', 300_000)],
        valewrapSsr: [{ ssrCode: 'WRPZ', wrapCount: 2 }],
        mealSsrCodes: [oneOf('MLNG', 60_000)],
        surpriseSsrs: [{ ssrCode: 'SID1', note: 'Budi', state: SurpriseSsrState.NEW, price: 100_000 }],
        loungeSsr: oneOf('LHX', 90_000),
        paxServiceSsr: [oneOf('PSJD', 450_000)],
        pcrSwabSsr: oneOf('DDS2', 250_000),
      });
      Object.assign(trip.journeys[0]!.seatSegments[0]!.passenggers[0]!, {
        unitDesignator: '20A',
        ssr: 'RZN',
        price: 75_000,
      });
      // The first two products are "SSD" and "SPL". Both are sold on each flight out, but only
      // "SPL" on the way back.
      trip.insurance.chosen = trip.insurance.products.slice(0, 2);
    });

    expect(codes(sync)).toEqual(['XB15 SSD SPL WRPZ MLNG SID1 RZN LHX PSJD DDS2', 'SSD SPL', 'SPL']);
    // Only two entries carry a note: the number of pieces to wrap, and the text of the surprise.
    expect(sync.ssrSegments[0]!.sellByOtherSsrs.flatMap(({ FeeNote }) => FeeNote ?? [])).toEqual([2, 'Budi']);
    expect(sync.tilesByJourney[0]).toEqual({
      ...{ seat: 75_000, baggage: 300_000, meals: 60_000, wondera: 100_000 },
      ...{ swab: 250_000, paxService: 450_000, lounge: 90_000, wrapping: 130_000 },
    });
    // 75,000 + 300,000 + 60,000 + 100,000 + 250,000 + 450,000 + 90,000. The 130,000 for wrapping
    // stands on its tile alone.
    expect(sync.totalPrice).toBe(1_325_000);

    const { booking } = bookingSummary(sync.trip.booking, sync).bookingInfo;
    // Added fees have an empty `feeCode`, which tells them from the seat fees of a booking. The
    // eleven are those of the first segment, where the seat takes two lines; insurance for the
    // later segments follows them.
    const listed = booking.passengers[0]!.passengerFees.filter(({ feeCode }) => !feeCode).slice(0, 11);
    expect(listed.map(({ serviceCharges }) => serviceCharges[0]!.chargeCode).join(' ')).toBe(
      'XB15 SSD SPL WRPZ HM SURPRISE SEAT RZN LHX PSJD DDS2',
    );
    expect(booking.bookingSum.totalCost - sync.trip.booking.bookingInfo.booking.bookingSum.totalCost).toBe(
      1_325_000,
    );
  });

  it('is sold by the festival in its own order', async () => {
    const sync = await synced(festivalHub, (input) => {
      Object.assign(record(input.trip), {
        bagSsrs: [newBag('XB10', 250_000)],
        mealSsrCodes: [oneOf('MLNG', 60_000)],
        dexSsrCodes: [oneOf('DXR1', 0), oneOf('DXM1', 0)],
      });
      const [seat] = input.trip.journeys[0]!.seatSegments[0]!.passenggers;
      Object.assign(seat!, { unitDesignator: '20A', ssr: 'JZN', price: 75_000 });
      input.trip.insurance.chosen = [{ code: 'INS', description: '', price: 48_000 }];
    });
    expect([codes(sync), codes(sync, 1)]).toEqual([
      ['XB10 INS MLNG DXR1 DXM1 DEX JZN', '', ''],
      ['INS', '', ''],
    ]);
    // 250,000 for the bag, 60,000 for the meal, 75,000 for the seat, 499,000 for the tray, and
    // 48,000 for each of three passengers' insurance. The dishes cost nothing.
    expect(sync.totalPrice).toBe(1_028_000);
  });

  it("sells a bag that another passenger holds, and not one's own again", async () => {
    const addBags: Change = ({ trip }) =>
      [0, 1].map((one) => record(trip, 0, one).bagSsrs.push(newBag('XB15', 420_000)));
    const sync = await synced(guestHub, addBags, { held: ['XB15'] });
    expect([codes(sync)[0], codes(sync, 1)[0], added(sync)]).toEqual(['', 'XB15', 420_000]);
  });

  it.each([
    ['guest', guestHub],
    ['member', memberHub],
  ])('stands on a %s’s tiles beside what the booking holds, which costs nothing more', async (_, hub) => {
    // What the held codes below were charged, by tile. Two pieces of wrapping make 130,000.
    const booked = {
      ...{ seat: 0, baggage: 420_000, meals: 75_000, wondera: 185_000 },
      ...{ swab: 95_000, paxService: 350_000, lounge: 175_000, wrapping: 130_000 },
    };
    const choose: Change = ({ trip }) => {
      record(trip).bagSsrs.push(newBag('XB20', 540_000));
      record(trip).valewrapSsr = [{ ssrCode: 'WRPZ', wrapCount: 1 }];
    };
    const held = ['XB15', 'MLRD', 'SID1', 'DDS1', 'PSJD', 'LHX', 'WRPZ', 'WRPZ'];
    const sync = await synced(hub, choose, { held });
    // A held extra has an amount but no cost, so all of it counts as booked. For a new one the two
    // are equal, which leaves nothing.
    expect(sync.booked).toEqual(booked);
    expect(sync.tiles).toEqual({ ...booked, baggage: 960_000, wrapping: 195_000 });
    // 540,000 for the new bag and 65,000 for one more piece of wrapping.
    expect(added(sync)).toBe(605_000);
  });

  it('gives the cheapest meal to a bundle that asks for one', async () => {
    const sync = await synced(guestHub, ({ trip }) => {
      trip.journeys[0]!.bundle = 'BPP';
      // The cheapest stands in the middle, so that taking the first or the last would fail. All
      // three are sold, and 185,000 less 50,000 leaves 135,000.
      record(trip).mealSsrCodes = [oneOf('MLRD', 60_000), oneOf('MLNG', 50_000), oneOf('MLBL', 75_000)];
    });
    expect([codes(sync)[0], sync.tiles.meals]).toEqual(['MLRD MLNG MLBL BPP', 135_000]);
    expect(sync.ssrSegments.map(({ IsPackage }) => IsPackage)).toEqual([true]);
  });

  // Hub, price of the tray, and the flag on the sale. Hubs that set the flag only for a tray on
  // the way out leave it undefined here.
  it.each([
    ['embedded', embeddedHub, 499_000, true],
    ['retail', retailHub, 499_000, undefined],
    ['member', memberHub, 495_000, true],
    ['older', olderHub, 495_000, undefined],
  ])('counts a tray on the return at its price (%s hub)', async (_name, hub, counted, IsDiningExp) => {
    const sync = await synced(hub, (input) => {
      // The price that the dining flow has shown. Only the older hub uses it, since it doesn't load offers.
      input.priceDex = hub.loads.offers ? 1 : 495_000;
      for (const passenger of [0, 1])
        record(input.trip, 2, passenger).dexSsrCodes = [oneOf('DXR1', 0), oneOf('DXM1', 0)];
      // Only the first passenger gets a seat, though both have dishes. It has no price, so the
      // total is the tray's alone.
      input.trip.journeys[1]!.seatSegments[0]!.passenggers[0]!.unitDesignator = '20A';
    });
    // Nobody is served without a seat.
    expect(codes(sync, 1)[2]).toBe('');
    expect([codes(sync)[2], sync.totalPrice, sync.marks?.IsDiningExp]).toEqual([
      'DXR1 DXM1 DEX',
      counted,
      IsDiningExp,
    ]);
  });

  // Opening the hub moves held dishes to `dexSsrCodesTemp`. Either those or a held "DEX" keep the
  // rule from selling a tray.
  it('knows held dishes on the first entry, and sells no second tray', async () => {
    const sync = await synced(retailHub, () => {}, { held: ['DXR1', 'DXM1', 'DEX'], isMade: true });
    expect(record(sync.trip).dexSsrCodesTemp.map(({ ssrCode }) => ssrCode)).toEqual(['DXR1', 'DXM1']);
    expect(sync.ssrSegments).toEqual([]);
  });

  it("goes by what is due on an agent's booking", async () => {
    // With another organisation's code, the total starts from the balance due. Starting from the
    // 900,000 of `totalCost` would give 975,000 instead of the 75,000 for insurance.
    const sync = await synced(retailHub, ({ trip }) => {
      const agents = {
        sourcePOS: { organizationCode: 'AGT' },
        bookingSum: { totalCost: 900_000, balanceDue: 0 },
      };
      Object.assign(trip.booking.bookingInfo.booking, agents);
      trip.insurance.chosen = trip.insurance.products;
    });
    expect([codes(sync), sync.total]).toEqual([['INS', '', ''], 75_000]);
  });
});

describe('insurance', () => {
  // Arrival defaults to departure, so a single time places the whole flight. The allowance is 20
  // kilograms for each of two passengers.
  const journey = (std: string, sta = std) => ({
    segments: [
      {
        ...{ std, sta, legs: [{ legInfo: { deptLTV: 420, arrvLTV: 420 } }] },
        paxSegments: [{ baggageAllowanceWeight: 20 }, { baggageAllowanceWeight: 20 }],
      },
    ],
  });
  const trip = (...journeys: object[]) => ({ journeys, passengers: [{}, {}] }) as Booking;
  const leaves = '2027-06-01T08:00:00';

  // Products end six hours before departure: 02:00 still passes for a flight at 08:00, 02:01 does
  // not. They also allow a return up to 31 days later, to the minute. The premium may be bought
  // later, but its limit on the length of the trip falls between the two returns on 30 June.
  it.each([
    ['2027-06-01T02:00:00', undefined, true, true],
    ['2027-06-01T02:01:00', undefined, false, true],
    ['2027-05-01T00:00:00', '2027-06-30T07:00:00', true, true],
    ['2027-05-01T00:00:00', '2027-06-30T09:00:00', true, false],
    ['2027-05-01T00:00:00', '2027-07-02T08:00:00', true, false],
    ['2027-05-01T00:00:00', '2027-07-02T08:01:00', false, false],
  ])('at %s in Jakarta, back at %s: products %s, premium %s', (time, back, products, premium) => {
    clock.set(`${time}+07:00`);
    const booking = back ? trip(journey(leaves), journey(back)) : trip(journey(leaves));
    expect([allowsProducts(booking), allowsPremium(booking)]).toEqual([products, premium]);
  });

  it('prices a policy by the passenger, and baggage by the kilogram', () => {
    const products = [
      { code: 'SPL', description: '', price: 42_000 },
      { code: 'SBG', description: '', price: 1_500 },
    ];
    // 42,000 × 2 passengers = 84,000, and 1,500 × 20 kilograms × 2 passengers = 60,000.
    expect(insurancePriceTotal(trip(journey(leaves)), products)).toBe(144_000);
  });
});
