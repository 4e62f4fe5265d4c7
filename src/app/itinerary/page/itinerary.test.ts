/*
 * Checks how a booking, its station names and its miles become what the itinerary shows. `flight`
 * and `itinerary` build only the fields that are read and pass them through the real
 * `itineraryOf`; the tests then look at passengers, schedules, health tests, trip title, offers
 * and the event for a finished booking. All of it depends on a fixed clock, since some offers
 * differ for flights already flown.
 */
import type { BookedSegment } from 'contract/reservation';
import { clock } from '../../core/dates/clock';
import { bookingSuccessAttributes } from './booking-success';
import type { WholeBooking } from '../../travel/bookings/read-back';
import { itineraryOf, tripTitle } from './itinerary';

// The fixed moment lies between the two dates used below: flights from `flown` leave on 1 January,
// the others on 5 January.
beforeEach(() => clock.set('2027-01-03T00:00:00Z'));
afterEach(() => clock.reset());

const cities: Record<string, string> = { CGK: 'Jakarta', SUB: 'Surabaya', DPS: 'Denpasar' };
const named = (title: string, firstName: string, middleName = '') => [
  { title, firstName, middleName, lastName: 'Santoso' },
];

/** "CGK-DPS" */
function flight(route: string, more: object = {}) {
  // `more` is spread last, so a list given there replaces the default list as a whole. Flights
  // share the same times, so only their place in the arrays tells which comes first.
  const [departureStation, arrivalStation] = route.split('-');
  return {
    departureStation,
    arrivalStation,
    std: '2027-01-05T23:30:00',
    sta: '2027-01-06T02:15:00',
    flightDesignator: { carrierCode: 'ZV', flightNumber: '683' },
    fares: [{ productClass: 'NR' }],
    legs: [{ legInfo: { deptLTV: 420 } }],
    paxSegments: [],
    paxSeats: [],
    paxSSRs: [],
    ...more,
  } as unknown as BookedSegment;
}

/**
 * `told` is the number of journeys whose stations get names. The default for `miles` steps in only
 * for undefined, so a test can pass null to say that nothing is known of miles.
 */
function itinerary(
  journeys: BookedSegment[][],
  { comments = [] as string[], miles = {} as object | null, told = journeys.length } = {},
) {
  const booking = {
    bookingInfo: {},
    sourcePOS: { organizationCode: 'ZV' },
    passengers: [
      {
        passengerNumber: 0,
        passengerID: 654321,
        names: named('MRS', 'Dewi'),
        infant: { names: named('INF', 'Ayu', 'Putri') },
      },
      { passengerNumber: 1, passengerID: 123456, names: named('MR', 'Budi', 'Adi') },
    ],
    journeys: journeys.map((segments) => ({ segments })),
    bookingComments: comments.map((commentText) => ({ commentText })),
  };
  const journeyStationDetail = journeys.slice(0, told).map((segments) => ({
    segmentStationDetail: segments.map(({ departureStation, arrivalStation, std, sta }) => ({
      departureName: cities[departureStation],
      arrivalName: cities[arrivalStation],
      std,
      sta,
    })),
  }));
  return itineraryOf({ booking, stations: [{ journeyStationDetail }], miles } as WholeBooking);
}

const ssr = (passengerNumber: number, ssrCode: string, feeCode = '') => ({
  passengerNumber,
  ssrCode,
  feeCode,
});

it('gives each passenger their own bag, meals and seat on each flight', () => {
  // Nearly all of this belongs to passenger 1, so a mix-up of passengers or flights would show in
  // Dewi's rows. Budi's two weights, 20 and 0, must come out as "20Kg", and his four services as a
  // count of 2.
  const second = flight('SUB-DPS', {
    paxSegments: [20, 0].map((baggageAllowanceWeight) => ({ passengerNumber: 1, baggageAllowanceWeight })),
    paxSeats: [
      { passengerNumber: 0, unitDesignator: '' },
      { passengerNumber: 1, unitDesignator: '21A' },
    ],
    paxSSRs: [ssr(1, 'MLNG', 'HM01'), ssr(1, 'MLRD', 'HM02'), ssr(1, 'XB20', 'HM03'), ssr(1, 'RZN', 'INS')],
  });
  const [dewi, budi] = itinerary([[flight('CGK-SUB'), second]]).paxDetailItin;
  const nothing = { bag: '-', ssr: '-', seat: '-' };

  // An infant's middle name is shown, a passenger's is not: "Ayu Putri" stays whole, while Budi
  // loses his "Adi".
  expect([dewi!.name, dewi!.infant, budi!.name]).toEqual([
    'MRS Dewi Santoso',
    'INF Ayu Putri Santoso',
    'MR Budi Santoso',
  ]);
  expect(dewi!.detailPaxShowed[0]!.paxDetailShowed[1]!.dataPax).toEqual(nothing);
  expect(budi!.detailPaxShowed[0]!.paxDetailShowed).toEqual([
    { deparCity: 'Jakarta', arrivalCity: 'Surabaya', dataPax: nothing },
    { deparCity: 'Surabaya', arrivalCity: 'Denpasar', dataPax: { bag: '20Kg', ssr: '2', seat: '21A' } },
  ]);
});

it('shows no flights unless the airline tells the stations of all', () => {
  // Two journeys with names for one fail the check 1 >= 2 in `itineraryOf`, so both lists are
  // empty instead of half filled.
  const thereAndBack = [[flight('CGK-DPS')], [flight('DPS-CGK')]];
  expect(itinerary(thereAndBack, { told: 1 })).toMatchObject({ schedules: [], paxDetailItin: [] });
});

it('finds the health tests in services and comments', () => {
  const there = [
    flight('CGK-SUB', { paxSSRs: [ssr(0, 'PCR')] }),
    flight('SUB-DPS', { paxSSRs: [ssr(0, 'PCR')] }),
  ];
  const back = [flight('DPS-CGK', { paxSSRs: [ssr(1, 'RPD'), ssr(1, 'ATG')] })];
  // The parts of a comment are divided by "~", and the "#DDS" one supplies route, name and
  // voucher. Dewi appears twice below because her PCR is on two flights and isn't merged.
  const comments = ['DocSehat~2~Surat~x', '#DDS~CGK-DPS~Budi Santoso~V77'];
  expect(itinerary([there, back], { comments }).health).toEqual({
    rapidRegister: [{ fullName: 'Budi Santoso', regNumber: 'HC-CGK-DPS-1234562' }],
    voucherPcrSwab: [{ journey: 'CGK-DPS', paxName: 'Budi Santoso', voucherNumber: 'V77' }],
    paxWithFreePCR: ['Dewi Santoso', 'Dewi Santoso'],
    paxWithFreeATG: ['Budi Santoso'],
  });
});

it.each([
  [['CGK-SUB SUB-DPS'], 'Jakarta to Denpasar', 'One Way'],
  [['CGK-DPS', 'DPS-CGK'], 'Jakarta to Denpasar', 'Round Trip'],
  [['CGK-DPS', 'DPS-CGK', 'CGK-SUB'], 'Surabaya to Denpasar', 'Round Trip'],
])('names the trip %j', (journeys, journey, kind) => {
  // A space divides the flights of one journey, an array entry the journeys. With three journeys
  // the last ends in Surabaya and the first in Denpasar, hence "Surabaya to Denpasar"; a single
  // journey falls back on its own departure city.
  const shown = itinerary(journeys.map((routes) => routes.split(' ').map((route) => flight(route))));
  expect(tripTitle(shown)).toEqual({ journey, kind });
});

const regular = flight('CGK-DPS');
const premium = flight('CGK-DPS', { fares: [{ productClass: 'CE' }] });
const flown = (fares: object[]) =>
  flight('CGK-DPS', { fares, std: '2027-01-01T08:00:00', paxSegments: [{ liftStatus: 2 }] });
const [regularFlown, premiumFlown] = [flown([{ productClass: 'NR' }]), flown([{ productClass: 'CE' }])];

it.each([
  { what: 'a regular flight', flights: [regular], has: ['offersUpgrade'] },
  { what: 'no word of miles', flights: [regular], miles: null, has: ['offersUpgrade'] },
  { what: 'miles spent', flights: [regular], miles: { redeemMiles: 9000 }, has: [] },
  { what: 'Crestline one way of two', flights: [premium, regular], has: ['offersUpgrade'] },
  { what: 'Crestline there and back', flights: [premium, premium], has: ['isCrestline'] },
  { what: 'only its Crestline flight ahead', flights: [regularFlown, premium], has: [] },
  { what: 'the way back still ahead', flights: [regularFlown, regular], has: ['offersUpgrade'] },
  {
    what: 'only its third way ahead',
    flights: [premiumFlown, premiumFlown, regular],
    has: ['offersUpgrade'],
  },
  { what: 'both ways flown', flights: [regularFlown, regularFlown], has: [] },
  { what: 'no flight', flights: [], has: [] },
])('offers a booking with $what: $has', ({ flights, miles, has }) => {
  // Each flight becomes a journey of its own. An empty list matters here: `every` is true for it,
  // so `itineraryOf` has to check the length before it says `isCrestline`.
  const shown = itinerary(
    flights.map((one) => [one]),
    { miles },
  );
  const offers = ['isCrestline', 'offersUpgrade'] as const;
  expect(offers.filter((offer) => shown[offer])).toEqual(has);
});

it('reports the first two journeys of a booking', () => {
  const { schedules } = itinerary([[regular], [flight('DPS-SUB')], [flight('SUB-CGK')]]);
  const oneWay = bookingSuccessAttributes(schedules.slice(0, 1), 2)!;
  const threeWays = bookingSuccessAttributes(schedules, 2)!;
  // A second journey adds six attributes, 17 instead of 11. A third adds none: the return ends in
  // Surabaya, where the second journey ends, and not in Jakarta.
  expect([oneWay, threeWays].map((event) => Object.keys(event).length)).toEqual([11, 17]);
  expect(oneWay).toMatchObject({ isReturn: false, departure_time: '23.30', arrival_time: '02.15' });
  expect(threeWays).toMatchObject({
    isReturn: true,
    arrival_city: 'Denpasar',
    return_arrival_city: 'Surabaya',
  });
});
