import type { AvailabilitySchedule } from 'contract/availability';
import { offeredJourneys } from './upgrade-offers';

interface Booked {
  /** A number for each flight. */
  flights: string[];
  cabin?: string;
  isCheckedIn?: boolean;
  /** The premium search has no premium fare for it, or calls its flight otherwise. */
  found?: false | string;
}

/** The fares that are offered. Each direction also has a flight whose number holds that of the booked one. */
function offersFor(booked: Booked[], { knowsCheckIns = true } = {}) {
  const keyOf = (flights: string[]) => flights.join('^');
  const journeys = booked.map(({ flights, cabin = 'NR', isCheckedIn }) => ({
    journeySellKey: keyOf(flights),
    segments: flights.map(() => ({
      fares: [{ productClass: cabin }],
      paxSegments: [{ liftStatus: isCheckedIn ? 1 : 0 }],
    })),
  }));
  const schedules = booked.map(({ flights, found }) => {
    const flying = [[`${flights[0]}0`], flights];
    return {
      info: {
        flightInfo: flying.map((one) => ({
          journeySellKey: keyOf(one),
          flightNumber: `ZV${one[0]}`,
          fareSellKey: `fare ${keyOf(one)}`,
        })),
      },
      journeys: flying.map((one) => ({
        journeySellKey: keyOf(one),
        segments: one.map((number) => ({
          flightNumber: found || number,
          fares: [{ productClass: 'NR' }, ...(found === false ? [] : [{ productClass: 'CE' }])],
        })),
      })),
    };
  });
  const trip = {
    keySelected: journeys.map(({ journeySellKey }) => ({ journeykey: journeySellKey })),
    dataSummary: { bookingInfo: { booking: { journeys } } },
    journeyStationDetailItem: booked.map(({ flights }) => ({
      journeySellKey: keyOf(flights),
      segmentStationDetail: flights.map((number) => ({ flightNo: `ZV ${number}` })),
    })),
    journeysItem: knowsCheckIns ? journeys : undefined,
  };
  return offeredJourneys(
    schedules as AvailabilitySchedule[],
    trip as unknown as Parameters<typeof offeredJourneys>[1],
  ).map((offer) => (offer.isPremiumAlready ? 'nothing to choose' : offer.selectedFlightInfo.fareSellKey));
}

const [there, back] = [{ flights: ['68'] }, { flights: ['71'] }];
const connection = { flights: ['12', '34'] };
const [premium, checkedIn] = [{ cabin: 'CE' }, { isCheckedIn: true }];

it.each<[string, Booked[], string[]]>([
  ['one way', [there], ['fare 68']],
  ['both ways, each with its own fare', [there, back], ['fare 68', 'fare 71']],
  ['no premium fare', [{ ...there, found: false }], []],
  ['a premium fare only back', [{ ...there, found: false }, back], ['fare 71']],
  ['a flight of another number', [{ ...there, found: '99' }, back], ['fare 71']],
  ['one way in the premium class', [{ ...there, ...premium }], []],
  ['there in the premium class', [{ ...there, ...premium }, back], ['fare 71']],
  [
    'both in the premium class',
    [
      { ...there, ...premium },
      { ...back, ...premium },
    ],
    ['nothing to choose'],
  ],
  ['checked in for the way there', [{ ...there, ...checkedIn }, back], ['fare 71']],
  [
    'checked in there, and back in the premium class',
    [
      { ...there, ...checkedIn },
      { ...back, ...premium },
    ],
    [],
  ],
  [
    'checked in both ways',
    [
      { ...there, ...checkedIn },
      { ...back, ...checkedIn },
    ],
    ['fare 68', 'fare 71'],
  ],
  ['checked in for a one-way trip', [{ ...there, ...checkedIn }], ['fare 68']],
  ['a connection', [connection], ['fare 12^34']],
  ['a connection and a way back', [connection, back], []],
])('offers for %s', (_, booked, fares) => {
  expect(offersFor(booked)).toEqual(fares);
});

it('knows nothing of check-ins where the opener has told of none', () => {
  expect(offersFor([{ ...there, ...checkedIn }, back], { knowsCheckIns: false })).toHaveLength(2);
});
