/** How many rupiah one unit of a currency costs. */
const rupiahFor: Record<string, number> = {
  IDR: 1,
  USD: 16_250,
  SGD: 12_600,
  MYR: 3_850,
  AUD: 10_700,
  CNY: 2_270,
  SAR: 4_330,
};

/** The factor from rupiah to a currency, if the airline deals in it. */
export function rateTo(currency: string): number | undefined {
  const price = rupiahFor[currency];
  return price && 1 / price;
}

/** An amount in a currency, to the cent. */
export function convert(rupiah: number, currency: string): number {
  const rate = rateTo(currency) ?? 1;
  return rate === 1 ? rupiah : Math.round(rupiah * rate * 100) / 100;
}
