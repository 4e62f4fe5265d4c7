import type { AvailableJourney, TripSsrPriceResponse } from 'contract/availability';
import { isReadyLkrv } from '../../core/dates/campaign-windows';

/** What is sold with a seat in the premium class: the class itself, insurance, lounge and menu. */
export function premiumCodes(): [premium: string, insurance: string, lounge: string, menu: string] {
  return ['KRV', 'SBD', isReadyLkrv() > 0 ? 'LKRV' : 'LHX1', 'KRVM'];
}

/** The same with the event's gift, which costs nothing. */
export function premiumCodesWithGift(): string[] {
  return premiumCodes().toSpliced(-1, 0, 'KV05');
}

/**
 * What these services cost one passenger on one flight, in rupiah. The prices are in the order of
 * `premiumCodes`, and a missing one counts as 0.
 */
export function premiumExtra({ tripAvailabilityWithSSRResponse }: TripSsrPriceResponse): number {
  return tripAvailabilityWithSSRResponse.ssrPriceList
    .slice(0, 4)
    .reduce((sum, { priceVariationList }) => sum + (priceVariationList[0]?.basePrice ?? 0), 0);
}

/** What they cost on a journey: the extras step sells them on each of its flights that has the class. */
export function premiumExtraOn({ segments }: AvailableJourney, extra: number): number {
  const isPremium = ({ fares }: AvailableJourney['segments'][number]) =>
    fares.some(({ productClass }) => productClass === 'CE');
  return extra * segments.filter(isPremium).length;
}
