import type { AvailableFare, FareComparisonResponse } from 'contract/availability';
import { adultPrice } from '../../../travel/fares/fares';

/** The lowest fare of another airline. */
export interface FareCompareEntry {
  /** Rupiah for one adult. */
  amount: number;
  /** Of the dot that stands for the airline. */
  color: string;
}

const competitors = [
  { code: 'IU', color: 'orange' },
  { code: 'JT', color: 'red' },
  { code: 'ID', color: '#8B0000' },
];

/** Undefined when the fare service has nothing valid to say. */
export function lowestOfOthers({ code, data }: FareComparisonResponse): FareCompareEntry[] | undefined {
  if (code.toUpperCase() !== 'SUCCESS') return undefined;
  return competitors.flatMap((airline) => {
    const amounts = data.searchList.departureFlights
      .filter(({ marketingAirline }) => marketingAirline.code === airline.code)
      .map(({ fareDetail }) => fareDetail.fares[0].totalFare.total);
    return amounts.length ? [{ amount: Math.min(...amounts), color: airline.color }] : [];
  });
}

/** The airlines that take more than a fare costs an adult. Services of the premium class don't count: theirs have none. */
export function getPriceCompare(
  fare: AvailableFare | undefined,
  others: readonly FareCompareEntry[],
): FareCompareEntry[] {
  const price = fare && adultPrice(fare)?.now;
  return price === undefined ? [] : others.filter(({ amount }) => amount > price);
}
