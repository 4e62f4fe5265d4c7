import type { AvailableSsr, SegmentSsrRequest, SsrAvailabilityResponse } from 'contract/addons';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** Asks what a journey offers. Its first segment speaks for it. */
export function offerRequest(
  { Signature, DisplayCurrencyCode }: FlightSearchRequest,
  segments: readonly { segmentSellKey: string }[],
): SegmentSsrRequest {
  return { Signature, SegmentSellKey: segments[0]!.segmentSellKey, DisplayCurrencyCode };
}

/** All that an answer lists for its first segment. */
export function listedIn(answer: SsrAvailabilityResponse | null | undefined): AvailableSsr[] {
  return answer?.ssrSegments[0]?.availablePaxSsrList ?? [];
}

/** What a journey offers under a code. Of an answer with several segments, the last one decides. */
export function getSsrDetail(
  answer: SsrAvailabilityResponse | null | undefined,
  code: string,
): AvailableSsr | undefined {
  return answer?.ssrSegments.at(-1)?.availablePaxSsrList.find(({ ssrCode }) => ssrCode === code);
}

/** Rupiah. The airline also lists services without a fee: those have no price, which doesn't make them free. */
export function priceOf(offer: AvailableSsr | null | undefined): number | undefined {
  return offer?.paxFees[0]?.bookingServiceCharges[0]?.amount;
}
