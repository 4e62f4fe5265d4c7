/*
 * Adds up all service charges of the given fees and subtracts the discounts: 100000 with a
 * discount of 20000 makes 80000.
 */
import type { PassengerFee } from 'contract/reservation';
import { ChargeTypeEnum } from '../../core/constants/enums';

const discounts: readonly number[] = [ChargeTypeEnum.DISCOUNT, ChargeTypeEnum.PROMOTION_DISCOUNT];

/** Rupiah that a booking is charged for these fees. */
export function chargeOf(fees: readonly PassengerFee[]): number {
  return fees
    .flatMap(({ serviceCharges }) => serviceCharges)
    .reduce((sum, { chargeType, amount }) => sum + (discounts.includes(chargeType) ? -amount : amount), 0);
}
