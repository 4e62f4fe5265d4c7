/*
 * Checks which booked journeys are offered, by comparing the fare keys that come out. Each row of
 * the table describes a booking in a few words, and `offersFor` expands it into the booking, its
 * station details and the answer of the premium search. The clock is fixed, because whether a
 * journey can still be upgraded depends on the time.
 */
import type { AvailabilitySchedule } from 'contract/availability';
import { clock } from '../../core/dates/clock';
import { offeredJourneys } from './upgrade-offers';

// A journey that has left carries 08:00 of this same day, all others 08:00 a week later.
beforeEach(() => clock.set('2027-03-01T10:00:00Z'));
afterEach(() => clock.reset());

interface Booked {
  /** A number for each flight. */
  flights: string[];
  /**
   * The product class that was booked, 'NR' if left out.
   */
  cabin?: string;
  /** Of each passenger, on the last flight. */
  liftStatus?: number[];
  hasLeft?: true;
  /** The premium search has no premium fare for it. */
  isSoldOut?: true;
}

/** The fares that are offered. Each direction also has a flight whose number holds that of the booked one. */
function offersFor(booked: Booked[]) {
  // The flights of a connection form one key: ['12', '34'] becomes '12^34'.
  const keyOf = (flights: string[]) => flights.join('^');
  const journeys = booked.map(({ flights, cabin = 'NR', liftStatus = [0, 0], hasLeft }) => ({
    journeySellKey: keyOf(flights),
    segments: flights.map((_, place) => ({
      std: hasLeft ? '2027-03-01T08:00:00' : '2027-03-08T08:00:00',
      legs: [{ legInfo: { deptLTV: 420 } }],
      fares: [{ productClass: cabin }],
      paxSegments: place === flights.length - 1 ? liftStatus.map((one) => ({ liftStatus: one })) : [],
    })),
  }));
  // A search knows at most a way there and a way back. A third booked journey therefore finds no
  // schedule and has to drop out.
  const schedules = booked.slice(0, 2).map(({ flights, isSoldOut }) => {
    // The other flight comes first, so a loose comparison would be caught: looking for '68' by
    // inclusion would stop at '680' and yield 'fare 680'.
    const flying = [[`${flights[0]}0`], flights];
    return {
      info: {
        flightInfo: flying.map((one) => ({ journeySellKey: keyOf(one), fareSellKey: `fare ${keyOf(one)}` })),
      },
      journeys: flying.map((one) => ({
        journeySellKey: keyOf(one),
        segments: one.map(() => ({
          fares: [{ productClass: 'NR' }, ...(isSoldOut ? [] : [{ productClass: 'CE' }])],
        })),
      })),
    };
  });
  // The same objects serve as records and as station details, so each record finds its details by
  // key.
  const trip = {
    dataSummary: { bookingInfo: { booking: { journeys } } },
    journeyStationDetailItem: journeys,
  };
  return offeredJourneys(
    schedules as unknown as AvailabilitySchedule[],
    trip as unknown as Parameters<typeof offeredJourneys>[1],
    0,
  ).map(({ premium }) => premium.fareSellKey);
}

const [there, back, connection] = [{ flights: ['68'] }, { flights: ['71'] }, { flights: ['12', '34'] }];
const premium = { cabin: 'CE' };
/**
 * Only the second of two passengers, so looking at the first alone would miss it.
 */
const secondCheckedIn = { liftStatus: [0, 1] };

it.each<[string, Booked[], string[]]>([
  ['one way', [there], ['fare 68']],
  ['both ways, each with its own fare', [there, back], ['fare 68', 'fare 71']],
  ['a premium fare only back', [{ ...there, isSoldOut: true }, back], ['fare 71']],
  ['there in the premium class', [{ ...there, ...premium }, back], ['fare 71']],
  ['both in the premium class', [there, back].map((one) => ({ ...one, ...premium })), []],
  ['anybody checked in for the way there', [{ ...there, ...secondCheckedIn }, back], ['fare 71']],
  ['checked in for a one-way trip', [{ ...there, ...secondCheckedIn }], []],
  [
    'checked in for the second flight of a connection',
    [{ ...connection, ...secondCheckedIn }, back],
    ['fare 71'],
  ],
  ['a way there that is flown', [{ ...there, hasLeft: true }, back], ['fare 71']],
  ['a connection and a way back', [connection, back], ['fare 12^34', 'fare 71']],
  ['a third journey, which no search looks for', [there, back, connection], ['fare 68', 'fare 71']],
])('offers for %s', (_, booked, fares) => {
  expect(offersFor(booked)).toEqual(fares);
});
