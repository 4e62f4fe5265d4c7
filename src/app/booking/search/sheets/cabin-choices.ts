import type { CabinCode } from '../../../core/constants/type-cabin';

/** The cabins as a sheet lists them. */
export const cabinChoices: { value: CabinCode; label: string }[] = [
  { value: 'CE', label: 'page.book.label.seat_green' },
  { value: 'NR', label: 'page.book.label.seat_economy' },
];
