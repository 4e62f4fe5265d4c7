import type { TierBenefits } from 'contract/addons';

/** A tier's discount on a zone's seats, in percent. Only displayed: it doesn't change the price. */
export function seatDiscount(benefits: TierBenefits, zone: string | null | undefined): number {
  const percents: Record<string, number> = { JZN: benefits.jznDiscount, RZN: benefits.rznDiscount };
  return percents[zone?.trim().toUpperCase() ?? ''] ?? 0;
}
