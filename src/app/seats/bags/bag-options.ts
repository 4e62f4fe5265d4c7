import type { SsrAvailabilityResponse } from 'contract/addons';
import { SsrItemState } from '../../core/constants/enums';
import { type BagSsr, bagWeight } from '../../travel/add-ons/add-on-segment';

export interface BagOption {
  ssrCode: string;
  name: string;
  /** Rupiah. */
  price: number;
}

/** Comes with a fare, and is never sold. */
const freeBaggage = 'FB10';

/** The bags of the first segment that a passenger doesn't hold yet, in the airline's order. */
export function bagOptions({ ssrSegments }: SsrAvailabilityResponse, held: readonly BagSsr[]): BagOption[] {
  return (ssrSegments[0]?.availablePaxSsrList ?? []).flatMap(({ ssrCode, ssrName, paxFees }) => {
    const charge = paxFees[0]?.bookingServiceCharges[0];
    const isOffered =
      charge?.ticketCode === 'BAG' && ssrCode !== freeBaggage && !held.some((bag) => bag.ssrCode === ssrCode);
    return isOffered ? [{ ssrCode, name: ssrName, price: charge.amount }] : [];
  });
}

/** What the booking holds stays; an earlier pick makes way for the new one, or for none. */
export function withPick(held: readonly BagSsr[], pick?: BagOption): BagSsr[] {
  const booked = held.filter(({ state }) => state === SsrItemState.DEFAULT);
  if (!pick) return booked;
  const { ssrCode, price } = pick;
  return [...booked, { ssrCode, state: SsrItemState.NEW, totalWeight: bagWeight(ssrCode), price }];
}
