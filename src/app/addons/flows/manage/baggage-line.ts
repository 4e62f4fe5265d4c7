import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';

/** Kilograms that come with every fare on an ATR. */
export const atrAllowance = 10;

/** "20 Kg, free", or with bags "35 Kg, IDR 420,000". */
export function baggageLine(
  { freeBag, bagSsrs }: Pick<AddOnPassenger, 'freeBag' | 'bagSsrs'>,
  show: (rupiah: number) => string,
): string {
  const weight = bagSsrs.reduce((sum, { totalWeight }) => sum + totalWeight, freeBag);
  const cost = bagSsrs.reduce((sum, { price }) => sum + price, 0);
  return `${weight} Kg, ${cost ? show(cost) : 'free'}`;
}
