import type { PassengerFee } from 'contract/reservation';
import { ChargeTypeEnum } from '../../core/constants/enums';

/** Rupiah that a booking is charged for these fees. */
export function chargeOf(fees: readonly PassengerFee[]): number {
  return fees
    .flatMap(({ serviceCharges }) => serviceCharges)
    .reduce(
      (sum, { chargeType, amount }) => sum + (chargeType === ChargeTypeEnum.DISCOUNT ? -amount : amount),
      0,
    );
}
