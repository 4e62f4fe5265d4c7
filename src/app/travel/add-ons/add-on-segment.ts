import { SsrItemState, type SurpriseSsrState } from '../../core/constants/enums';

/** One flight of a booking with its add-ons. A hub owns these records, and its flows write into them. */
export interface AddOnSegment {
  departure: string;
  arrival: string;
  std: string;
  sta: string;
  recordLocator: string;
  segmentSellKey: string;
  passenggers: AddOnPassenger[];
  /** Whether the aircraft lands on the way. No hot meals are served then. */
  isMultiLeg: boolean;
}

/** A passenger's services on one segment: booked ones (`…Bought`) and chosen ones. Prices are rupiah. */
export interface AddOnPassenger {
  firstName: string;
  lastName: string;
  /** Equals the position in the list. */
  passenggerNumber: number;

  /** Kilograms that come with the fare. */
  freeBag: number;
  bagSsrs: BagSsr[];
  /** Only the first entry counts. */
  valewrapSsr: WrapSsr[];

  mealSsrCodes: AddOnItem[];
  mealBought: string[];
  /** The dishes of the dining experience, whether in the booking or only chosen. */
  dexSsrCodes: AddOnItem[];
  /** Only the dishes in the booking. */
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
  /** The number of new pieces, or of those in the booking if `wrapBought` is set. */
  wrapCount: number;
  wrapBought?: number;
}

export interface SurpriseSsr {
  ssrCode: string;
  /** The sender's name. */
  note: string;
  state: SurpriseSsrState;
  price?: number;
  /** The name of the occasion, and the item's description. The booking contains neither. */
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

/** The first and the last station of consecutive segments. */
export function endsOf(segments: readonly { departure: string; arrival: string }[]) {
  return { departure: segments[0]?.departure ?? '', arrival: segments.at(-1)?.arrival ?? '' };
}
