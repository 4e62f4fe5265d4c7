import type { TierBenefits } from 'contract/addons';

/** The percent that a tier promises on a zone's seats. It is shown, and never taken off a price here. */
export function seatDiscount(benefits: TierBenefits, zone: string | null | undefined): number {
  const percents: Record<string, number> = { JZN: benefits.jznDiscount, RZN: benefits.rznDiscount };
  return percents[zone?.trim().toUpperCase() ?? ''] ?? 0;
}
