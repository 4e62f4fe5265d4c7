import type { InsuranceOffer, InsuranceProduct } from '../frame/add-on-trip';

/** For the gallery and for tests. */
export const sampleProducts: InsuranceProduct[] = [
  { code: 'SSD', description: 'Zidoz Uvadav', price: 25_000 },
  { code: 'SPL', description: 'Rorizo Vavo', price: 42_000 },
  { code: 'SBG', description: 'Shield Baggage', price: 1_500 },
  { code: 'PPL', description: 'Virozuz Ozav', price: 60_000 },
];

/** The offer of hubs that sell only one insurance. */
export const samplePremium: InsuranceOffer = {
  products: [{ code: 'INS', description: 'Travel Insurance', price: 42_000 }],
  chosen: [],
  allowToInsurance: true,
};
