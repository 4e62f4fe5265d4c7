import type { ServiceCharge } from 'contract/reservation';
import { ChargeTypeEnum } from '../../../core/constants/enums';
import { recordOf, sumOf } from './amounts';

const { DISCOUNT, FARE_PRICE, PROMOTION_DISCOUNT, TAX, TRAVEL_FEE } = ChargeTypeEnum;

const discounts = ['disc', 'promo'] as const;
const costs = [
  'fare',
  'iwjr',
  'psc',
  'vat',
  'vx',
  'travel_fee',
  'service_charge',
  'surcharge_meal',
  'other_tax',
] as const;
export const fareParts = [...costs, ...discounts];

/** What a fare is made of. "iwjr" is the state's accident insurance, "psc" the airport's charge. */
export type PaxTypeAmounts = Record<(typeof fareParts)[number], number>;

/** What airports abroad call their charge. */
const intlPsc = ['MY', 'CN', 'DL'];

/** The part of the fare that each tax belongs to. A tax that isn't named is a surcharge. */
const taxes = new Map<string, keyof PaxTypeAmounts>([
  ['IWJR', 'iwjr'],
  ['PSC', 'psc'],
  ...intlPsc.map((code) => [code, 'psc'] as const),
  ['VAT', 'vat'],
  ['VX', 'vx'],
  ['APS', 'other_tax'],
]);

const partsByType = new Map<number, keyof PaxTypeAmounts>([
  [FARE_PRICE, 'fare'],
  [DISCOUNT, 'disc'],
  [PROMOTION_DISCOUNT, 'promo'],
  [TRAVEL_FEE, 'travel_fee'],
]);

/** Codes that count for adults and children whatever the charge's type, and never as a surcharge. */
const partsByCode = new Map<string, keyof PaxTypeAmounts | null>([
  ['DB20', 'fare'],
  ['TXBG', 'vat'],
  ['SUD', 'vat'],
  // The meal surcharge, which exists only for Dili.
  ['SUM', null],
]);

/** What one passenger pays for one flight. The order of the charges matters on journeys to and from Dili. */
export function GetFaresAndTaxs(
  charges: readonly ServiceCharge[],
  { isSenior, touchesDili }: { isSenior: boolean; touchesDili: boolean },
): PaxTypeAmounts {
  const amounts = recordOf(fareParts, () => 0);
  for (const charge of charges) {
    const byCode = isSenior ? undefined : partsByCode.get(charge.chargeCode);
    const surcharge = byCode === undefined ? 'service_charge' : undefined;
    const byType =
      charge.chargeType === TAX
        ? (taxes.get(charge.chargeCode) ?? surcharge)
        : partsByType.get(charge.chargeType);
    if (byType) amounts[byType] += charge.amount;
    if (byCode) amounts[byCode] += charge.amount;
    if (touchesDili && !isSenior) Object.assign(amounts, inDili(charge, amounts));
  }
  return amounts;
}

/** Dili's fares leave out Indonesia's airport charge and insurance; a meal surcharge replaces the travel fee. */
function inDili(
  { chargeCode: code, amount }: ServiceCharge,
  { psc, surcharge_meal }: PaxTypeAmounts,
): Partial<PaxTypeAmounts> {
  if (code === 'PSC') return { psc: 0 };
  if (code === 'IWJR') return { iwjr: 0 };
  return code === 'SUM' ? { surcharge_meal: psc > 0 ? 0 : surcharge_meal + amount, travel_fee: 0 } : {};
}

export function fareTotal(amounts: PaxTypeAmounts): number {
  return sumOf(costs, (part) => amounts[part]) - amounts.disc - amounts.promo;
}

/** The label of the airport's charge: the last code in `intlPsc` that was charged, or else "PSC". */
export function pscLabel(charges: readonly ServiceCharge[]): string {
  const isIntlPsc = ({ chargeType, chargeCode }: ServiceCharge) =>
    chargeType === TAX && intlPsc.includes(chargeCode);
  return charges.findLast(isIntlPsc)?.chargeCode ?? 'PSC';
}
