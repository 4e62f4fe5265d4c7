import type { InsuranceProduct } from '../frame/add-on-trip';

const premiums = new Intl.NumberFormat('en-US', {
  minimumIntegerDigits: 4,
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** "IDR 42,000.00/pax". The insurer names rupiah, whatever currency the traveller sees elsewhere. */
export function premiumOf({ code, price }: InsuranceProduct): string {
  return `IDR ${premiums.format(price)}/${code === 'SBG' ? 'kg' : 'pax'}`;
}
