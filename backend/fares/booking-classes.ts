import type { ProductClass } from '../../contract/wire.ts';

/** A price level of a cabin. */
export interface BookingClass {
  code: string;
  product: ProductClass;
  /** The bundle that the fare includes, or empty. */
  bundle: '' | 'BPX';
  /** Multiplies the flight's base price. */
  factor: number;
  /** The class closes once this part of the cabin is sold. */
  until: number;
}

const economy = { product: 'NR', bundle: '' } as const;
const flexible = { product: 'NR', bundle: 'BPX' } as const;
const premium = { product: 'CE', bundle: '' } as const;

/**
 * The cheapest class of each kind comes first. Screens that find several fares take the letter that comes
 * last in the alphabet, so a later letter must be the cheaper one.
 */
export const bookingClasses: readonly BookingClass[] = [
  { code: 'W', ...economy, factor: 1, until: 0.35 },
  { code: 'V', ...economy, factor: 1.14, until: 0.5 },
  { code: 'T', ...economy, factor: 1.3, until: 0.63 },
  { code: 'Q', ...economy, factor: 1.5, until: 0.75 },
  { code: 'N', ...economy, factor: 1.75, until: 0.86 },
  { code: 'M', ...economy, factor: 2.05, until: 0.94 },
  { code: 'K', ...economy, factor: 2.4, until: 1 },
  { code: 'H', ...flexible, factor: 1.6, until: 0.63 },
  { code: 'G', ...flexible, factor: 2.6, until: 1 },
  { code: 'D', ...premium, factor: 1.7, until: 0.6 },
  { code: 'C', ...premium, factor: 2.7, until: 1 },
];

/** Sold only in searches by budget. Low enough for 500,000 rupiah to lead somewhere even in high season. */
export const budgetClass: BookingClass = { code: 'A', ...economy, factor: 0.5, until: 1 };

/** The class of the festival's tickets. A search for it alone finds it open as long as there are seats. */
export const festivalClass = 'V';

export function findClass(code: string): BookingClass | undefined {
  return code === budgetClass.code ? budgetClass : bookingClasses.find((one) => one.code === code);
}
