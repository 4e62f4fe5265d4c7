import type { TripSsrPriceResponse } from 'contract/availability';
import { isReadyLkrv } from '../../../core/dates/campaign-windows';

/** What is sold with a seat in the premium class: the class itself, insurance, lounge and menu. */
export function premiumCodes(): string[] {
  return ['KRV', 'SBD', isReadyLkrv() > 0 ? 'LKRV' : 'LHX1', 'KRVM'];
}

/**
 * What the premium class adds to a fare, in rupiah for one passenger. The prices come in the order of
 * `premiumCodes`; one that is missing costs nothing.
 */
export function premiumExtra({ tripAvailabilityWithSSRResponse }: TripSsrPriceResponse): number {
  return tripAvailabilityWithSSRResponse.ssrPriceList
    .slice(0, 4)
    .reduce((sum, { priceVariationList }) => sum + (priceVariationList[0]?.basePrice ?? 0), 0);
}
