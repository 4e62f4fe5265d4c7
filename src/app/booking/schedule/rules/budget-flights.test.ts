/*
 * Checks which journeys stay in a list when one adult and one infant share a budget of 1,000,000
 * rupiah, counting what is left in both the journeys and the flightInfo of the schedule.
 */
import { fare, journey, schedule } from '../../../../testing/journeys';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { withinBudget } from './budget-flights';

const search = { ...emptySearch(), Adult: 1, Infant: 1, MaxBudget: 1_000_000 };

/** The adult's fare and the infant's. */
function flight(classOfService: string, adult: number, infant: number) {
  const adultFare = fare(classOfService, adult).paxFares[0]!;
  return [
    {
      ...fare(classOfService, 0),
      paxFares: [adultFare, { ...adultFare, paxType: 'INF' as const, totalAmount: infant }],
    },
  ];
}

// The sum must stay below the budget: 900,000 + 99,999 = 999,999 is kept, while 900,000 + 100,000
// reaches it and is dropped. The last two cases are cheap enough, so only their class or the
// missing fare excludes them.
it.each([
  { what: 'one rupiah less than the budget', flights: [flight('A', 900_000, 99_999)], isKept: true },
  { what: 'the whole budget', flights: [flight('A', 900_000, 100_000)], isKept: false },
  { what: 'a fare of another class', flights: [flight('B', 1, 1)], isKept: false },
  { what: 'a connection without a second fare', flights: [flight('A', 1, 1), []], isKept: false },
])('keeps a journey for $what: $isKept', ({ flights, isKept }) => {
  const [found] = withinBudget({ schedules: [schedule(journey(100, ...flights))] }, search).schedules;
  expect([found?.journeys.length, found?.info.flightInfo.length]).toEqual(isKept ? [1, 1] : [0, 0]);
});
