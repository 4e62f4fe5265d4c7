import type { AvailableJourney, FlightInfo, SsrPrice } from 'contract/availability';
import { clock } from '../../../core/dates/clock';
import { stationInstant } from '../../../core/dates/flight-times';
import type { PaxCounts } from '../../../travel/search/flight-search-request';
import {
  type EligibleBundle,
  getEligibleFlightBundles,
  isTimeRestricted,
} from '../../../travel/fares/flight-bundling-utils';

const day = 24 * 3_600_000;

/** A bundle that is shown with a flight, even if it isn't available. */
export interface FlightBundle extends EligibleBundle {
  /** Rupiah for one passenger. */
  price: number;
}

/** The bundles that have a price on a trip. */
export function flightBundles(
  party: PaxCounts,
  info: FlightInfo,
  { totalTimeDuration }: Pick<AvailableJourney, 'totalTimeDuration'>,
  prices: readonly SsrPrice[],
): FlightBundle[] {
  return getEligibleFlightBundles(party, info).flatMap((bundle) => {
    const price = prices.find(({ ssrCode }) => ssrCode === bundle.code);
    if (!price) return [];
    const enabled = bundle.enabled && !stdCheck(info, totalTimeDuration, bundle.code);
    return [{ ...bundle, enabled, price: price.priceVariationList[0].basePrice }];
  });
}

/** Whether a flight can't have a bundle: it has a stop, is too short, or departs within a day. */
export function stdCheck(
  { flightType, std, deptLTV }: FlightInfo,
  totalTimeDuration: string,
  code: string,
): boolean {
  if (flightType.toLowerCase() !== 'direct') return true;
  // "02h 05m". Both must be small, so that only flights of a minute or less count as short.
  const hours = Number(totalTimeDuration.slice(0, 2));
  const minutes = Number(totalTimeDuration.slice(4, 6));
  if (isTimeRestricted(code) && hours < 1 && minutes < 2) return true;
  return stationInstant(std, deptLTV) - clock.now().getTime() < day;
}
