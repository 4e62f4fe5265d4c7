import { Random } from '../frame/random.ts';
import type { Day } from '../frame/days.ts';

/** A promotion code and the part of the fare that it takes off. */
export interface Promotion {
  /** The code that is redeemed, and kept in bookings. */
  code: string;
  /** Another code by which a search may name it. */
  searchedAs?: string;
  discount: number;
}

/** Codes without a discount mark where a booking comes from. */
const promotions: readonly Promotion[] = [
  { code: 'TERBANG10', discount: 0.1 },
  { code: 'LIBURAN15', discount: 0.15 },
  // What the app itself sends for guests, for members and for members of a company.
  { code: 'LTFRB', discount: 0 },
  { code: 'JZWUWSI', discount: 0 },
  { code: 'EVRMBR', searchedAs: 'ZVSWIVO', discount: 0 },
  { code: 'EVRMINT', searchedAs: 'OWNDC', discount: 0.05 },
  { code: 'CORPNKS', discount: 0.1 },
  // The fares for two, and for a family.
  { code: 'QQKKF', discount: 0.1 },
  { code: 'GXW', discount: 0.2 },
  // Her Journey, for one, two and more women travelling together.
  { code: 'HERJ05', searchedAs: 'PHJZ19', discount: 0.05 },
  { code: 'HERJ10', searchedAs: 'UTQA03', discount: 0.1 },
  { code: 'HERJ20', searchedAs: 'ELHU74', discount: 0.2 },
  { code: 'FBD', discount: 0.1 },
  { code: 'REFZV01', discount: 0.05 },
  { code: 'SPCM15', searchedAs: 'MEM15', discount: 0.15 },
  { code: 'SPCM20', searchedAs: 'MEM20', discount: 0.2 },
  { code: 'SPCM30', searchedAs: 'MEM30', discount: 0.3 },
  // The youth campaign thanks its travellers with a present instead of a lower fare.
  { code: 'YOUNGRAS', discount: 0 },
];

export function findPromotion(code: string | null | undefined): Promotion | undefined {
  const wanted = code?.trim().toUpperCase() ?? '';
  return promotions.find(({ code, searchedAs }) => [code, searchedAs].includes(wanted));
}

/** Codes of the travel fair, checked apart from the others. */
export const travelFairCodes: readonly string[] = ['FAIR26'];

/** The part of the fare that a flight's own offer takes off. About one flight in six has one. */
export function flightOffer(number: number, day: Day): number {
  return new Random(`offer ${number} ${day}`).next() < 1 / 6 ? 0.1 : 0;
}
