import { SsrItemState, type SurpriseSsrState } from '../../core/constants/enums';

/** One flight of a booking with its add-ons. The record is a hub's own, and the flows write into it. */
export interface AddOnSegment {
  departure: string;
  arrival: string;
  std: string;
  sta: string;
  recordLocator: string;
  segmentSellKey: string;
  passenggers: AddOnPassenger[];
  /** The aircraft lands on the way, and serves no hot meals. */
  isMultiLeg: boolean;
}

/** What a passenger holds on a segment (`…Bought`), and what is chosen but not yet sold. Prices are rupiah. */
export interface AddOnPassenger {
  firstName: string;
  lastName: string;
  /** Equals the position in the list. */
  passenggerNumber: number;

  /** Kilograms that come with the fare. */
  freeBag: number;
  bagSsrs: BagSsr[];
  /** The first entry counts. */
  valewrapSsr: WrapSsr[];

  mealSsrCodes: AddOnItem[];
  mealBought: string[];
  /** The dishes of the dining experience, held or chosen. */
  dexSsrCodes: AddOnItem[];
  /** The held ones alone. */
  dexSsrCodesTemp: AddOnItem[];
  souvraSsrCodes: AddOnItem[];
  souvraBought: string[];
  surpriseSsrs: SurpriseSsr[];

  loungeSsr: AddOnItem | null;
  loungeBought: string | null;
  paxServiceSsr: AddOnItem[];
  paxServiceBought: string[];

  pcrSwabSsr: AddOnItem | null;
  pcrSwabBought: string | null;
  rapidTestSsr: AddOnItem | null;
  rapidBought: boolean;
}

export interface AddOnItem {
  ssrCode: string;
  /** Pieces. */
  amount: number;
  price: number;
  totalPrice: number;
}

export interface BagSsr {
  ssrCode: string;
  /** DEFAULT when the booking holds it already. */
  state: SsrItemState;
  /** Kilograms. */
  totalWeight: number;
  price: number;
}

export interface WrapSsr {
  ssrCode: string;
  /** The new pieces where `wrapBought` is absent, else those that the booking holds. */
  wrapCount: number;
  wrapBought?: number;
}

export interface SurpriseSsr {
  ssrCode: string;
  /** Who sends it. */
  note: string;
  state: SurpriseSsrState;
  price?: number;
  /** The occasion's name, and what the item is. The booking remembers neither. */
  event?: string;
  eventDetail?: string;
  /** The passenger's number. */
  index?: number;
}

export function oneOf(ssrCode: string, price: number): AddOnItem {
  return { ssrCode, amount: 1, price, totalPrice: price };
}

/** Rupiah. */
export function totalOf(items: readonly AddOnItem[]): number {
  return items.reduce((sum, { totalPrice }) => sum + totalPrice, 0);
}

/** Whether the booking has the bag already. */
export function isHeld({ state }: BagSsr): boolean {
  return state === SsrItemState.DEFAULT;
}

/** "XB15" weighs 15 kilograms. */
export function bagWeight(ssrCode: string): number {
  return Number(/XB(\d+)/.exec(ssrCode)?.[1] ?? 0);
}

/** Where a run of segments begins and ends. */
export function endsOf(segments: readonly { departure: string; arrival: string }[]) {
  return { departure: segments[0]?.departure ?? '', arrival: segments.at(-1)?.arrival ?? '' };
}
