/*
 * Checks how the fares of other airlines are reduced to one amount each, and which of those
 * amounts are shown beside a fare.
 */
import type { ComparedFlight } from 'contract/availability';
import { fare } from '../../../../testing/journeys';
import { getPriceCompare, lowestOfOthers } from './fare-comparison';

const flight = (code: string, total: number): ComparedFlight => ({
  marketingAirline: { code },
  fareDetail: { fares: [{ totalFare: { total } }] },
});

it('finds the lowest fare of each airline, in their fixed order', () => {
  const departureFlights = [flight('ID', 900), flight('XX', 1), flight('IU', 800), flight('ID', 700)];
  const answer = (code: string) => ({ code, data: { searchList: { departureFlights } } });
  // IU comes before ID although its fare is higher, and JT has no flights and so no entry. The
  // code of the answer is compared without regard to case.
  expect(lowestOfOthers(answer('success'))?.map(({ amount }) => amount)).toEqual([800, 700]);
  expect(lowestOfOthers(answer('FAILED'))).toBeUndefined();
});

it('shows only those that take more than the fare after its discount', () => {
  const others = [899, 900, 901].map((amount) => ({ amount, color: 'red' }));
  // The adult pays 1000 - 100 = 900, so an equal amount of 900 is left out as well.
  const discounted = fare('W', 1000, { discount: 100 });
  expect(getPriceCompare(discounted, others).map(({ amount }) => amount)).toEqual([901]);
  expect(getPriceCompare({ ...discounted, paxFares: [] }, others)).toEqual([]);
});
