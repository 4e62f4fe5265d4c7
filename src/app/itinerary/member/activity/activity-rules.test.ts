/*
 * Checks how the airline's rows become cards and how a flown booking becomes a list entry. The
 * fixtures build on each other: `flight` makes one leg, `there` and `back` are journeys 1 and 2 of
 * two legs each, and `row` wraps them in a booking that is one-way and paid unless a test
 * overrides it.
 */
import type { JourneyHistory, UpcomingFlightEntry } from 'contract/trips';
import { clock } from '../../../core/dates/clock';
import { activityCards, dataFlight } from './activity-rules';

// A time set by one test would otherwise stay fixed for the next.
afterEach(() => clock.reset());

const cities: Record<string, string> = { CGK: 'Jakarta', SUB: 'Surabaya', DPS: 'Denpasar' };
const passenger = { firstName: 'Sari', lastName: 'Dewi Wijaya', status: 'Boarded' };

/**
 * The cast hides that arrival times and flight numbers are left out, which the two tested
 * functions don't read. The same passenger stands in the segment twice, which makes two
 * travellers.
 */
const flight = (journeyNumber: 1 | 2, depStation: string, arrStation: string, deptime: string) =>
  ({
    journeyNumber,
    depStation,
    arrStation,
    depCity: cities[depStation],
    arrCity: cities[arrStation],
    deptime,
    segmentHistories: [{ passenggers: [passenger, passenger] }],
  }) as JourneyHistory;

const there = [
  flight(1, 'CGK', 'SUB', '2022-01-05 23:00:00'),
  flight(1, 'SUB', 'DPS', '2022-01-06 05:00:00'),
];
const back = [flight(2, 'DPS', 'SUB', '2022-01-09 22:00:00'), flight(2, 'SUB', 'CGK', '2022-01-10 06:00:00')];

const row = (recordLocator: string, more: Partial<UpcomingFlightEntry> = {}): UpcomingFlightEntry => ({
  recordLocator,
  bookingStatus: 'Confirm',
  holdDateTime: '',
  balanceDue: 0,
  journeyHistories: there,
  dep: 'Jakarta',
  arr: 'Denpasar',
  std: '2022-01-05T23:00:00',
  jmlPax: 2,
  ...more,
});

// Each letter is a row and its index the departure. In AAB, the second A is folded into the first
// as its way back. A third A in a row is dropped, because the row before it has the same code. In
// ABA the two A rows aren't neighbours, so each makes its own card.
it.each([
  ['AAB', ['A 0 1 round', 'B 2']],
  ['AAA', ['A 0 1 round']],
  ['ABA', ['A 0', 'B 1', 'A 2']],
  ['', []],
])('makes cards of the rows %j', (codes, expected) => {
  const cards = activityCards([...codes].map((code, index) => row(code, { std: `${index}` })));
  expect(
    cards.map(({ recordLocator, trip }) =>
      [recordLocator, ...trip.departures, ...(trip.isRoundTrip ? ['round'] : [])].join(' '),
    ),
  ).toEqual(expected);
});

it('counts down to the end of a hold in UTC, and only where something is due', () => {
  // The hold's time is given without a zone, and the expected `payBy` has the "Z" added. Different
  // codes keep the three rows from being folded together.
  const held = row('A', { balanceDue: 500_000, holdDateTime: '2022-01-05T10:00:00' });
  const overpaid = row('C', { balanceDue: -74_000 });
  const [due, ...paid] = activityCards([held, row('B'), overpaid]).map(({ trip }) => trip);
  // The stations come from matching city names: Jakarta is where the first leg departs, Denpasar
  // where the second arrives. Surabaya, in between, doesn't show.
  expect(due).toMatchObject({ awaitsPayment: true, payBy: '2022-01-05T10:00:00Z', stations: ['CGK', 'DPS'] });
  expect(paid.map(({ awaitsPayment }) => awaitsPayment)).toEqual([false, false]);
});

it('stores a return trip under its way there, from its first day to that of its last flight', () => {
  // The last flight has just landed: it left at 06:00 in Surabaya, which is 23:00 in UTC.
  const now = '2022-01-10T00:40:00.000Z';
  clock.set(now);
  // With no activity row to give a deadline, `expiredDate` falls back to the first departure. The
  // schedule ends on 10 January, the day of the last leg back, although the way back starts on the
  // 9th.
  expect(dataFlight(row('A', { journeyHistories: [...there, ...back] }), [])).toEqual({
    recordLocator: 'A',
    expiredDate: '2022-01-05 23:00:00',
    isHotel: false,
    title: 'CGK - DPS',
    subTitle: 'Round-Trip',
    schedule: '05 Jan 2022 - 10 Jan 2022',
    description: '2 Penumpang',
    status: 'Confirm',
    lastname: 'Dewi Wijaya',
    journeyName: 'Jakarta - Denpasar',
    balanceDue: 0,
    sta: now,
    isView: false,
  });
});

it('takes the deadline of a one-way trip from its own activity row', () => {
  // B gets 1 January and A 2 January, so taking the first row instead of the one with the same
  // code would fail.
  const rows = ['B', 'A'].map((code, index) => row(code, { holdDateTime: `2022-01-0${index + 1}T10:00:00` }));
  expect(dataFlight(row('A'), rows)).toMatchObject({
    expiredDate: '2022-01-02T10:00:00Z',
    subTitle: 'One Way',
    schedule: '05 Jan 2022',
  });
});

it('stores nothing of a booking without flights', () => {
  expect(dataFlight(row('A', { journeyHistories: [] }), [])).toBeUndefined();
});
