import type { InsuranceProduct } from '../frame/add-on-trip';

const premiums = new Intl.NumberFormat('en-US', {
  minimumIntegerDigits: 4,
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** "IDR 42,000.00/pax". Always in rupiah, whatever currency is shown elsewhere. */
export function premiumOf({ code, price }: InsuranceProduct): string {
  return `IDR ${premiums.format(price)}/${code === 'SBG' ? 'kg' : 'pax'}`;
}
