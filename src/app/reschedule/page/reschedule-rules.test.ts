/*
 * Checks the rules that turn a booking into rows to tick, and ticked rows into a search. The
 * helpers build just a few fields of a journey and send it through buildResc, so the rows used for
 * the search are made the same way as those of the page. Whether a journey may move depends on the
 * current time, which is why the clock is set in one test and reset after each.
 */
import type { BookedJourney, Booking, StationDetailsResponse } from 'contract/reservation';
import { clock } from '../../core/dates/clock';
import { emptySearch } from '../../travel/search/flight-search-request';
import { buildResc, getSegmentSsrs, searchFor, withDays } from './reschedule-rules';

afterEach(() => clock.reset());

/** "CGK-DPS" from 10:00 to 13:30, an hour further east. */
function flight(route: string, day: string, more: object = {}, numbers = ['680']) {
  const [departureStation, arrivalStation] = route.split('-');
  return {
    ...{ departureStation, arrivalStation, std: `${day}T10:00:00`, sta: `${day}T13:30:00` },
    ...{ paxSegments: [], paxSSRs: [] },
    legs: numbers.map((flightNumber) => ({
      flightDesignator: { carrierCode: 'ZV', flightNumber },
      legInfo: { deptLTV: 420, arrvLTV: 8 },
    })),
    ...more,
  };
}
/**
 * The cast hides the fields that are left out: a rule that starts to read another one gets
 * undefined here, without a type error.
 */
const journey = (...segments: ReturnType<typeof flight>[]) => ({ segments }) as unknown as BookedJourney;

function rowsOf(...journeys: BookedJourney[]) {
  const journeyStationDetail = journeys.map(({ segments }) => ({
    segmentStationDetail: segments.map((one) => ({
      departureName: `${one.departureStation} city`,
      arrivalName: `${one.arrivalStation} city`,
    })),
  }));
  return buildResc({ journeys } as Booking, [{ journeyStationDetail }] as StationDetailsResponse);
}

// Local times of 10:00 and 13:30 are 3h 30m apart, and the hour between the two offsets leaves 2h
// 30m. Two legs in one segment still count as direct, while a second segment makes a stop.
it('lists a journey from its first departure to its last arrival, with a number for each leg', () => {
  const through = journey(flight('CGK-DPS', '2027-03-01', {}, ['680', '681']));
  const connection = journey(flight('DPS-SUB', '2027-03-08'), flight('SUB-CGK', '2027-03-09', {}, ['12']));
  expect(rowsOf(through, connection)).toMatchObject([
    { stopCount: 'Direct', fligtNumber: 'ZV680/ZV681', flyTime: '2h 30m ' },
    {
      ...{
        stopCount: '1 Stop',
        fligtNumber: 'ZV680/ZV12',
        flyTime: '1d 2h 30m ',
        sta: '2027-03-09T13:30:00',
      },
      ...{ depart: 'DPS', departName: 'DPS city', arrival: 'CGK', arrivalName: 'CGK city' },
    },
  ]);
});

// A single passenger with state 1 or 2 on either flight closes the whole journey, while 3 leaves
// it open. One second after departure it is closed even with zeros throughout.
it.each([
  { now: '10:00:00', first: [0, 0], second: [1, 1], may: false },
  { now: '10:00:01', first: [0, 0], second: [0, 0], may: false },
  { now: '08:00:00', first: [0, 1], second: [0, 0], may: false },
  { now: '08:00:00', first: [2, 0], second: [0, 0], may: false },
  { now: '08:00:00', first: [3, 3], second: [0, 0], may: true },
])(
  'at $now in Jakarta, with lift states $first and $second, a 10:00 journey may move: $may',
  ({ now, may, ...states }) => {
    // The flights' times carry no offset, so the clock gets an explicit one to be independent of
    // the machine's time zone.
    clock.set(`2027-03-01T${now}+07:00`);
    const flights = [states.first, states.second].map((all) =>
      flight('CGK-DPS', '2027-03-01', { paxSegments: all.map((liftStatus) => ({ liftStatus })) }),
    );
    expect(rowsOf(journey(...flights))[0]!.canReschedule).toBe(may);
  },
);

describe('the search', () => {
  // The second journey doesn't start where the first one ends, so a round trip must show LOP, its
  // departure, and not DPS as the place to fly back from.
  const rows = rowsOf(journey(flight('CGK-DPS', '2027-03-01')), journey(flight('LOP-CGK', '2027-03-08')));
  const ticking = (...places: number[]) =>
    rows.map((row, place) => ({ ...row, isChecked: places.includes(place) }));
  const booked = { ...emptySearch(), Date: '2027-03-01', ReturnDate: '2027-03-08' };

  it.each([
    [[0], { Trip: 'OneWay', Departure: 'CGK', Arival: 'DPS', ArrDesc: 'DPS city', Date: '2027-03-01' }],
    [[1], { Trip: 'OneWay', Departure: 'LOP', DepartDesc: 'LOP city', Arival: 'CGK', Date: '2027-03-08' }],
    [[0, 1], { Trip: 'RoundTrip', Departure: 'CGK', Arival: 'LOP', Date: '2027-03-01' }],
  ])('follows the ticked journeys %j', (places, search) => {
    expect(searchFor(booked, ticking(...places))).toMatchObject({ ...search, ReturnDate: '2027-03-08' });
  });

  it('takes a day that was picked for one journey for both', () => {
    const picked = withDays(booked, { Type: 'OneWay', DepartureDate: '2027-03-05' });
    expect(searchFor(picked, ticking(0, 1))).toMatchObject({ Date: '2027-03-05', ReturnDate: '2027-03-05' });
  });
});

it('carries over each passenger’s services but the zone of the seat, counting ticked journeys', () => {
  // The fee code is a decoy: DXM1 shares ZFE with the two zones that are dropped, but stays.
  // Passengers come in the order of their first service, and a service that was bought twice is
  // listed twice.
  const paxSSRs = [
    [1, 'PES', 'ZFE'],
    [0, 'XB20', ''],
    [2, 'RZN', 'ZFE'],
    [1, 'HML1', 'HM'],
    [0, 'XB20', ''],
    [2, 'DXM1', 'ZFE'],
  ].map(([passengerNumber, ssrCode, feeCode]) => ({ passengerNumber, ssrCode, feeCode }));
  const connection = journey(flight('DPS-SUB', '2027-03-08', { paxSSRs }), flight('SUB-CGK', '2027-03-08'));
  // A segment without services still has its entry, and both have index 0 because they belong to
  // one journey.
  expect(getSegmentSsrs([{ journey: connection }])).toEqual([
    {
      journeyIndex: 0,
      ssrPaxes: [
        { paxNumber: 1, ssrChoosen: ['HML1'] },
        { paxNumber: 0, ssrChoosen: ['XB20', 'XB20'] },
        { paxNumber: 2, ssrChoosen: ['DXM1'] },
      ],
    },
    { journeyIndex: 0, ssrPaxes: [] },
  ]);
});
