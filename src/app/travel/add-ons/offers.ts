import type { AvailableSsr, SegmentSsrRequest, SsrAvailabilityResponse } from 'contract/addons';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** Creates the request for the services that a journey offers. Its first segment counts for all. */
export function offerRequest(
  { Signature, DisplayCurrencyCode }: FlightSearchRequest,
  segments: readonly { segmentSellKey: string }[],
): SegmentSsrRequest {
  return { Signature, SegmentSellKey: segments[0]!.segmentSellKey, DisplayCurrencyCode };
}

/** The services that an answer lists for its first segment. */
export function listedIn(answer: SsrAvailabilityResponse | null | undefined): AvailableSsr[] {
  return answer?.ssrSegments[0]?.availablePaxSsrList ?? [];
}

/** Finds a service by its code. In an answer with several segments, only the last one counts. */
export function getSsrDetail(
  answer: SsrAvailabilityResponse | null | undefined,
  code: string,
): AvailableSsr | undefined {
  return answer?.ssrSegments.at(-1)?.availablePaxSsrList.find(({ ssrCode }) => ssrCode === code);
}

/** In rupiah. Undefined for a service that is listed without a fee, which doesn't mean that it is free. */
export function priceOf(offer: AvailableSsr | null | undefined): number | undefined {
  return offer?.paxFees[0]?.bookingServiceCharges[0]?.amount;
}
