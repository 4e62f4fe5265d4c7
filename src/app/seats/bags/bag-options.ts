import type { SsrAvailabilityResponse } from 'contract/addons';
import { SsrItemState } from '../../core/constants/enums';
import { type BagSsr, bagWeight, isHeld } from '../../travel/add-ons/add-on-segment';
import { listedIn } from '../../travel/add-ons/offers';

export interface BagOption {
  ssrCode: string;
  name: string;
  /** Rupiah. */
  price: number;
}

/** Comes with a fare, and is never sold. */
const freeBaggage = 'FB10';

/** The bags of the first segment, but for those that are `held`, in the airline's order. */
export function bagOptions(answer: SsrAvailabilityResponse, held: readonly BagSsr[] = []): BagOption[] {
  return listedIn(answer).flatMap(({ ssrCode, ssrName, paxFees }) => {
    const charge = paxFees[0]?.bookingServiceCharges[0];
    const isOffered =
      charge?.ticketCode === 'BAG' && ssrCode !== freeBaggage && !held.some((bag) => bag.ssrCode === ssrCode);
    return isOffered ? [{ ssrCode, name: ssrName, price: charge.amount }] : [];
  });
}

/** The option that was picked earlier. */
export function pickAmong(options: readonly BagOption[], bags: readonly BagSsr[]): BagOption | undefined {
  const picked = bags.find((bag) => !isHeld(bag));
  return options.find(({ ssrCode }) => ssrCode === picked?.ssrCode);
}

/** Replaces an earlier pick by the new one, if any. Bags that the booking holds stay. */
export function withPick(bags: readonly BagSsr[], pick?: BagOption): BagSsr[] {
  const booked = bags.filter(isHeld);
  if (!pick) return booked;
  const { ssrCode, price } = pick;
  return [...booked, { ssrCode, state: SsrItemState.NEW, totalWeight: bagWeight(ssrCode), price }];
}

/** The heading and the question for a traveller who saves without a bag. Indonesian in both languages of the app. */
export type NoBagQuestion = readonly [header: string, message: string];

export const noBagQuestion: NoBagQuestion = ['pilih ekstra bagasi', 'Tidak ada tambahan ekstra bagasi?'];
