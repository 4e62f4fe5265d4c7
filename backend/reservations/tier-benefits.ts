import type { TierBenefits } from '../../contract/addons.ts';
import { chargeTypes, sum } from '../fares/charges.ts';
import type { Booking, SoldService } from './booking.ts';
import type { Service } from './service-table.ts';

/** The member who buys with a TrailMiles card. */
export interface CardHolder {
  firstName: string;
  lastName: string;
  tierId: string;
}

const noBenefits: TierBenefits = {
  extraBaggage: 0,
  jznDiscount: 0,
  rznDiscount: 0,
  loungeDiscount: 0,
  pbmDiscount: 0,
};

/** By the id of the TrailMiles tier. */
const tierBenefits: Record<string, TierBenefits> = {
  LRL: { extraBaggage: 5, jznDiscount: 10, rznDiscount: 10, loungeDiscount: 10, pbmDiscount: 5 },
  ZNT: { extraBaggage: 10, jznDiscount: 20, rznDiscount: 25, loungeDiscount: 25, pbmDiscount: 10 },
  VGD: { extraBaggage: 15, jznDiscount: 30, rznDiscount: 50, loungeDiscount: 50, pbmDiscount: 15 },
};

export function benefitsOf(tierId: string): TierBenefits {
  return tierBenefits[tierId] ?? noBenefits;
}

/** Discounts what was just sold, if it is for the card's holder. For a zone, that lowers its seat's fee. */
export function grantDiscount(
  booking: Booking,
  sold: SoldService,
  service: Service,
  holder: CardHolder,
): void {
  if (fullName(booking.travellers[sold.traveller]!.name) !== fullName(holder)) return;
  sold.percentOff = percentOff(service, benefitsOf(holder.tierId));
  applyDiscount(booking, sold, service.feeCode === 'ZFE' ? 'SEAT' : service.feeCode);
}

/** Lowers the passenger's last fee of this code by the discount of a service. */
export function applyDiscount(
  booking: Booking,
  { traveller, flight, percentOff = 0 }: SoldService,
  code: string,
): void {
  const fee = booking.fees.findLast(
    (one) => one.traveller === traveller && one.flight === flight && one.code === code,
  );
  // With a second charge, it is already discounted.
  if (fee?.charges.length !== 1) return;
  const amount = Math.round((sum(fee.charges) * percentOff) / 100);
  if (amount) fee.charges.push({ ...fee.charges[0]!, chargeType: chargeTypes.discount, amount });
}

function percentOff({ code, feeCode, isLounge }: Service, benefits: TierBenefits): number {
  if (code === 'JZN') return benefits.jznDiscount;
  if (code === 'RZN') return benefits.rznDiscount;
  if (isLounge) return benefits.loungeDiscount;
  return feeCode.startsWith('HM') ? benefits.pbmDiscount : 0;
}

function fullName({ firstName, lastName }: Omit<CardHolder, 'tierId'>): string {
  return `${firstName} ${lastName}`.trim().toLowerCase();
}
