import type { AvailableFare, FareComparisonResponse } from 'contract/availability';
import { adultPrice } from '../../../travel/fares/fares';

/** The lowest fare of another airline. */
export interface FareCompareEntry {
  /** Rupiah for one adult. */
  amount: number;
  /** The colour of the dot that stands for the airline. */
  color: string;
}

const competitors = [
  { code: 'IU', color: 'orange' },
  { code: 'JT', color: 'red' },
  { code: 'ID', color: '#8B0000' },
];

/** Undefined unless the fare service has succeeded. */
export function lowestOfOthers({ code, data }: FareComparisonResponse): FareCompareEntry[] | undefined {
  if (code.toUpperCase() !== 'SUCCESS') return undefined;
  return competitors.flatMap((airline) => {
    const amounts = data.searchList.departureFlights
      .filter(({ marketingAirline }) => marketingAirline.code === airline.code)
      .map(({ fareDetail }) => fareDetail.fares[0].totalFare.total);
    return amounts.length ? [{ amount: Math.min(...amounts), color: airline.color }] : [];
  });
}

/** The airlines with a higher fare for one adult. Premium services don't count: the others have none. */
export function getPriceCompare(
  fare: AvailableFare | undefined,
  others: readonly FareCompareEntry[],
): FareCompareEntry[] {
  const price = fare && adultPrice(fare)?.now;
  return price === undefined ? [] : others.filter(({ amount }) => amount > price);
}
