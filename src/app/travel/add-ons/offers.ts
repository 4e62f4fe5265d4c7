import type { AvailableSsr, SsrAvailabilityResponse } from 'contract/addons';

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
