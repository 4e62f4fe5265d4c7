import type { AvailableSsr, SsrAvailabilityResponse } from 'contract/addons';
import { getSsrDetail, priceOf } from '../../../../travel/add-ons/offers';

/** By code. What isn't on sale is missing. */
export type OfferedServices = Partial<Record<string, AvailableSsr>>;

/** A service that the airline lists without a fee is not on sale, rather than free. */
export function offeredAmong(
  codes: readonly string[],
  answer: SsrAvailabilityResponse | null,
): OfferedServices {
  const offers = codes.map((code) => [code, getSsrDetail(answer, code)] as const);
  return Object.fromEntries(offers.filter(([, offer]) => priceOf(offer) !== undefined));
}
