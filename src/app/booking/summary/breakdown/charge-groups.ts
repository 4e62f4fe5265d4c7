import type { BookedPassenger, ServiceCharge } from 'contract/reservation';
import { ChargeTypeEnum } from '../../../core/constants/enums';
import { getEnabledBundles } from '../../../travel/fares/flight-bundling-utils';
import { recordOf, sumOf } from './amounts';

const { DISCOUNT, SERVICE_CHARGE, TAX } = ChargeTypeEnum;

/** The number of items, and their price after discounts. */
export interface ChargeTally {
  count: number;
  sum: number;
}

/** A fee that one passenger pays besides the fare. */
export interface Fee {
  /** The words that name its flight. The last one is the city pair, as in "ZV683 CGKDPS". */
  flight: string[];
  feeCode: string;
  ssrCode: string;
  /** The services that the passenger holds on the same flight. */
  heldWith: string[];
  charges: ServiceCharge[];
}

/** What one charge of a fee adds to a group. */
type Share = (charge: ServiceCharge, fee: Fee) => ChargeTally;

const nothing: ChargeTally = { count: 0, sum: 0 };

/** The groups of a booking's fees. A charge may count in several, so each group looks at all charges. */
const chargeGroups = {
  seatRZN: seatsIn('RZN'),
  seatJZN: seatsIn('JZN'),
  seatPES: seatsIn('PES'),

  meal: codeContains('HM'),
  dex: codeIs('DEX'),
  souvra: codeContains('LE'),
  surprise: codeContains('SID'),
  fpk: codeIs('FPK'),

  /** Counted in kilograms. */
  xb: baggage,
  wrpz: codeContains('WRP'),

  // Insurances.
  ins: codeIs('INSX'),
  ssd: codeIs('SSD'),
  spl: codeIs('SPL'),
  sbg: codeIs('SBG'),
  ppl: codeIs('PPL'),

  // Health tests.
  rapid: codeIs('RPD'),
  rapidTax: codeIs('RTT'),
  ds1: codeIs('DS1'),
  ds2: codeIs('DS2'),

  // Lounges.
  lhx: codeIs('LHX'),
  aphl: codeIs('APHL'),
  apsl: codeIs('APSL'),
  lhlp: codeIs('LHLP'),

  // Company through the airport, at departure and at arrival.
  psjd: codeIs('PSJ'),
  psja: codeIs('PSJA'),
  pspd: codeIs('PSPD'),
  pspa: codeIs('PSPA'),

  bundling: codeIs(...getEnabledBundles()),

  // Shown inside the fares: the premium class with its insurance, its menu and its lounge, by the new code and the old.
  krv: codeIs('KRV'),
  sbd: codeIs('SBD'),
  krvm: codeIs('KVM'),
  lkrv: codeIs('LKRV'),
  lhx1: codeIs('LHX1'),
  // Shown inside the fares and their tax: the fare package.
  bpx: codeIs('BPX'),
  bpt: codeIs('BPT'),

  // Only the sub-total shows it.
  psx: codeIs('PSX'),
} satisfies Record<string, Share>;

export type ChargeGroup = keyof typeof chargeGroups;
export const groupNames = Object.keys(chargeGroups) as ChargeGroup[];

/** The fees of one passenger, ready to be tallied. */
export function GetServiceCharge({ passengerFees: fees }: BookedPassenger): Fee[] {
  return fees.map((fee) => ({
    // A fee that the airline has booked by hand names its city pair in the note.
    flight: fee.flightReference ? fee.flightReference.split(' ') : [fee.note],
    feeCode: fee.feeCode,
    ssrCode: fee.ssrCode,
    heldWith: fees
      .filter((other) => other.flightReference === fee.flightReference)
      .map(({ ssrCode }) => ssrCode),
    charges: fee.serviceCharges,
  }));
}

/** Adds up the fees of one group. */
export function tally(group: ChargeGroup, fees: readonly Fee[]): ChargeTally {
  return tallyBy(chargeGroups[group], fees);
}

/** The bundle that was sold last, or nothing. */
export function bundleCodeOf(fees: readonly Fee[]): string {
  const bundles = fees.flatMap((fee) =>
    fee.charges.filter((charge) => chargeGroups.bundling(charge, fee).count),
  );
  return bundles.at(-1)?.chargeCode ?? '';
}

/** The number of free meals: a meal's fee without any charge for a meal. */
export function freeMeals(fees: readonly Fee[]): number {
  return fees.filter((fee) => fee.feeCode.includes('HM') && !tally('meal', [fee]).count).length;
}

const infantTaxes = { inf_sud: 'SUD', iwjr: 'IWJR', vat: 'VAT', vx: 'VX' } as const;
type InfantTax = keyof typeof infantTaxes;

/** Infants have no fare of their own: their adults pay a fee for them. These taxes count on whichever fee. */
export function infantCharges(fees: readonly Fee[]): Record<'fare' | InfantTax, number> {
  const taxes = fees.flatMap(({ charges }) => charges).filter(({ chargeType }) => chargeType === TAX);
  return {
    fare: tallyBy(codeIs('INF'), fees).sum,
    ...recordOf(Object.keys(infantTaxes) as InfantTax[], (tax) =>
      sumOf(taxes, ({ chargeCode, amount }) => (chargeCode === infantTaxes[tax] ? amount : 0)),
    ),
  };
}

function tallyBy(share: Share, fees: readonly Fee[]): ChargeTally {
  return together(fees.flatMap((fee) => fee.charges.map((charge) => share(charge, fee))));
}

function together(tallies: readonly ChargeTally[]): ChargeTally {
  return { count: sumOf(tallies, ({ count }) => count), sum: sumOf(tallies, ({ sum }) => sum) };
}

/** A service charge sells something; a discount only lowers its price. */
function sale({ chargeType, amount }: ServiceCharge, count = 1, price = amount): ChargeTally {
  if (chargeType === SERVICE_CHARGE) return { count, sum: price };
  return chargeType === DISCOUNT ? { count: 0, sum: -amount } : nothing;
}

function codeIs(...codes: string[]): Share {
  return (charge) => (codes.includes(charge.chargeCode) ? sale(charge) : nothing);
}

function codeContains(letters: string): Share {
  return (charge) => (charge.chargeCode.includes(letters) ? sale(charge) : nothing);
}

/** A seat is two fees on one flight: one holds its price, the other names its zone. */
function seatsIn(zone: string): Share {
  return (charge, { heldWith }) => {
    if (!heldWith.includes(zone)) return nothing;
    if (charge.chargeCode === 'ZFE') return { count: 1, sum: 0 };
    return charge.chargeCode === 'SEAT' ? sale(charge, 0) : nothing;
  };
}

/** Granted baggage has its weight in the service's code ("FB10"), bought baggage in the charge's ("XB15"). */
function baggage(charge: ServiceCharge, { ssrCode, feeCode }: Fee): ChargeTally {
  const kilograms = (code: string, letters: RegExp) => parseInt(code.replace(letters, ''), 10) || 0;
  const { chargeCode: code, amount } = charge;
  return together([
    code.includes('FB') ? sale(charge, kilograms(ssrCode, /FB|MB|TB/)) : nothing,
    code.includes('XB') ? sale(charge, kilograms(code, /XB/), feeCode ? amount : 0) : nothing,
  ]);
}
