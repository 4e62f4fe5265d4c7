/*
 * Tests the rules of the fare bundles: who may buy one, what is sold along with it, what each
 * passenger must choose and which comment it leaves. The flight keys and the party at the top are
 * shared. The tests of required choices go through `check`, which builds a whole selection from a
 * few seats and meals.
 */
import type { UserProfile } from '../../core/session/user-profile';
import { emptySearch } from '../search/flight-search-request';
import * as FlightBundlingUtils from './flight-bundling-utils';

const party = { Adult: 1, Child: 0, Infant: 0, Elderly: 0 };
/**
 * The origin follows the double tilde. The destination has a single one before it, so a search for
 * "~~DPS" doesn't find this flight.
 */
const fromJakarta = 'ZV1~2026-03-01~~CGK~1000~DPS~1300';
const fromSurabaya = 'ZV2~2026-03-01~~SUB~1000~DPS~1100';

it.each([
  { aircraftType: 'A320', journeySellKey: fromJakarta, eligible: ['BPB'] },
  { aircraftType: 'ATR', journeySellKey: fromJakarta, eligible: [] },
  { aircraftType: 'A320', journeySellKey: fromSurabaya, eligible: [] },
])('offers $eligible on an $aircraftType with $journeySellKey', ({ eligible, ...flight }) => {
  // Three seats and a child meet the passenger conditions of BPF, so on the A320 it is only the
  // origin that keeps it disabled.
  const family = { ...party, Adult: 2, Child: 1 };
  const bundles = FlightBundlingUtils.getEligibleFlightBundles(family, flight);
  expect(bundles.map(({ code }) => code)).toEqual(['BPP', 'BPB', 'BPF']);
  expect(bundles.filter(({ enabled }) => enabled).map(({ code }) => code)).toEqual(eligible);
});

it('sells the concierge with a bundle from Jakarta only, whatever case the code has', () => {
  expect(FlightBundlingUtils.getSubSsr('bpb', emptySearch(), { journeykey: fromJakarta })).toMatchObject([
    { ssr: 'CEX' },
  ]);
  expect(FlightBundlingUtils.getSubSsr('bpb', emptySearch(), { journeykey: fromSurabaya })).toEqual([]);
  // An unknown code gives an empty list, not an error.
  expect(FlightBundlingUtils.getSubSsr('constructor', emptySearch(), { journeykey: fromJakarta })).toEqual(
    [],
  );
});

describe('what every passenger must choose', () => {
  const fromDenpasar = 'ZV3~2026-03-04~~DPS~1000~CGK~1100';
  // `soldMeals` takes an add-on for a meal if its first fee code contains "HM", at whatever
  // position.
  const meal = { ssrCode: 'NSG', paxFees: [{ feeCode: 'XHMX', bookingServiceCharges: [] }] };
  const availability = { ssrSegments: [{ segmentSellKey: '', availablePaxSsrList: [meal] }] };

  /** Two adults, with a seat for each segment key in `seats` and a meal for each passenger in `meals`. */
  const check = (
    bundles: (string | null)[],
    { seats = [], meals = [], ...search }: { seats?: string[]; meals?: number[]; Trip?: 'OneWay' } = {},
  ) =>
    FlightBundlingUtils.ssrSelectedCheck({
      bundles,
      search: { ...emptySearch(), Departure: 'CGK', Arival: 'DPS', Adult: 2, Infant: 1, ...search },
      seats: seats.map((segmentSellKey) => ({ segmentSellKey })),
      availability: [availability as never, undefined],
      sale: {
        ssrSegments: [fromJakarta, fromDenpasar].map((SegmentSellKey) => ({
          SegmentSellKey,
          IsPackage: false,
          isBundling: true,
          sellByOtherSsrs: meals.map((PassengerNumber) => ({ PassengerNumber, SsrCode: 'NSG' })),
        })),
      },
    });

  // A missing entry requires nothing, and a code without a rule passes with a message of its own.
  // One way looks at the first entry alone, so the BPB after null is ignored.
  it.each([
    { bundles: [], message: 'all required ssr are selected for each pax' },
    { bundles: ['BPB'], message: 'all required ssr are selected for each pax' },
    { bundles: ['KRV'], message: 'KRV is not Enabled' },
    { bundles: [null, 'BPB'], message: 'null is not Enabled' },
  ])('passes one way with two seats and $bundles', ({ bundles, message }) => {
    const seats = [fromJakarta, fromJakarta];
    expect(check(bundles, { Trip: 'OneWay', seats })).toEqual({ passed: true, message });
  });

  // Both directions pass with "null is not Enabled", but a round trip keeps the messages of
  // failures only.
  it('passes a round trip without a bundle, and has nothing to say', () => {
    expect(check([null, null])).toEqual({ passed: true, message: '' });
  });

  // The two adults need two seats in each direction, and the way back has one. The infant needs
  // none.
  it('names the direction that lacks a seat', () => {
    expect(check(['BPB', 'BPB'], { seats: [fromJakarta, fromJakarta, fromDenpasar] })).toEqual({
      passed: false,
      message: 'Flight from DPS : <strong>seat</strong> must be selected by all pax<br/>',
    });
  });

  // NSG has no offer to look up on the way back, so it counts as a meal there only because the
  // outbound offers have already settled it.
  it("knows a meal of the way back from the way there, when the way back's offers are missing", () => {
    const seats = [fromJakarta, fromJakarta, fromDenpasar, fromDenpasar];
    expect(check(['BPP', 'BPP'], { seats, meals: [0, 1] }).passed).toBe(true);
  });

  // Passenger 0 twice makes a set of one, which is short of the two required.
  it.each([
    { meals: [0, 1], passed: true },
    { meals: [0, 0], passed: false },
  ])('counts a passenger with two meals once: $meals', ({ meals, passed }) => {
    const seats = [fromJakarta, fromJakarta];
    expect(check(['BPP'], { Trip: 'OneWay', seats, meals }).passed).toBe(passed);
  });
});

// The tag comes from the last bundle that has one, here BPB although BPP follows it. Without a
// card number the text "null" fills the third place.
it('leaves a comment for a member, with or without a card, and none for a guest', () => {
  const member = { userDetails: { LastName: 'Santoso' } as UserProfile, loyaltyHX: undefined };
  const guest = { userDetails: undefined, loyaltyHX: undefined };
  expect(FlightBundlingUtils.createBookingComment(['BPB', 'BPP'], member)).toBe('BIZ/Santoso/null');
  expect(FlightBundlingUtils.createBookingComment(['BPB', null], guest)).toBe('');
});
