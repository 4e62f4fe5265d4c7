import type { ServiceCharge } from '../../contract/reservation.ts';

/** One line of a price, in rupiah. Everything that costs money is made of these, so that sums agree. */
export type Charge = Omit<ServiceCharge, 'foreignAmount'>;

export const chargeTypes = { fare: 0, discount: 1, travelFee: 4, tax: 5, service: 6, promotion: 7 } as const;

export function isDiscount({ chargeType }: Charge): boolean {
  return chargeType === chargeTypes.discount || chargeType === chargeTypes.promotion;
}

/** Adds charges up. Discounts are positive amounts that lower the price. */
export function sum(charges: readonly Charge[]): number {
  return charges.reduce((total, charge) => total + (isDiscount(charge) ? -charge.amount : charge.amount), 0);
}

export interface Price {
  total: number;
  /** The part of the total that isn't taxes. */
  fare: number;
  /** Already subtracted from the total. */
  discount: number;
}

export function priceOf(charges: readonly Charge[]): Price {
  const total = sum(charges);
  const taxes = sum(charges.filter(({ chargeType }) => chargeType === chargeTypes.tax));
  const discount = charges.filter(isDiscount).reduce((all, { amount }) => all + amount, 0);
  return { total, fare: total - taxes, discount };
}
