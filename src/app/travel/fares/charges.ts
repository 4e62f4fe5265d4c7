import type { PassengerFee } from 'contract/reservation';
import { ChargeTypeEnum } from '../../core/constants/enums';

const discounts: readonly number[] = [ChargeTypeEnum.DISCOUNT, ChargeTypeEnum.PROMOTION_DISCOUNT];

/** The sum that a booking is charged for these fees, in rupiah. */
export function chargeOf(fees: readonly PassengerFee[]): number {
  return fees
    .flatMap(({ serviceCharges }) => serviceCharges)
    .reduce((sum, { chargeType, amount }) => sum + (discounts.includes(chargeType) ? -amount : amount), 0);
}
