/*
 * Holds the catalogue of awards and turns its entries into the form that the app reads. awardsFor
 * narrows the catalogue to a member's tier, and asRedeemable then converts one entry at a time.
 * Ended awards pass through both and are merely marked, so code that gives out awards has to check
 * hasEnded itself.
 */
import type { RedeemableAward } from '../../contract/loyalty.ts';
import { picture } from '../frame/addresses.ts';

/**
 * The picked fields go to the app unchanged; those declared here are translated by asRedeemable.
 * An award may lack fixprice, as GIVE does, so code that charges miles must handle that case.
 */
export interface Award extends Pick<
  RedeemableAward,
  'awardcode' | 'description' | 'partnername' | 'fixprice' | 'categorytype' | 'categorycode'
> {
  /**
   * Name of a picture, made into an address by picture().
   */
  drawing: string;
  /** One sentence each. */
  terms: readonly string[];
  /** Tiers that can't have it. */
  notFor?: readonly string[];
  /** Shown, but no longer given out. */
  hasEnded?: true;
}

/**
 * Shared by the partner awards. Each sentence becomes a list item in asRedeemable and a paragraph
 * of its own in the award's mail.
 */
const atPartner = [
  'The code in the mail is valid for 90 days.',
  'Show it before you pay. It can’t be exchanged for money.',
];
/**
 * The same for awards on the airline's own flights.
 */
const onFlight = [
  'For Skyvale’s own flights, with seats as they are free.',
  'The booking is made by our customer care with the code in the mail.',
];

/** What members can have for their miles. */
export const awards: readonly Award[] = [
  {
    awardcode: 'COFFEE50',
    description: 'Coffee and cake for Rp50.000',
    partnername: 'Kopi Sudut',
    fixprice: 1_500,
    categorytype: 'PARTNER',
    categorycode: 'VOUCHER',
    drawing: 'dish-coffee',
    terms: atPartner,
  },
  {
    awardcode: 'SHOP250',
    description: 'Shopping voucher of Rp250.000',
    partnername: 'Pasar Raya',
    fixprice: 6_000,
    categorytype: 'PARTNER',
    categorycode: 'VOUCHER',
    drawing: 'gift-pouch',
    terms: atPartner,
  },
  {
    awardcode: 'KUTA1N',
    description: 'One night for two, with breakfast',
    partnername: 'Kuta Garden Hotel',
    fixprice: 18_500,
    categorytype: 'PARTNER',
    categorycode: 'HOTEL',
    drawing: 'hotel-pool',
    terms: ['Please book at least seven days ahead.', ...atPartner],
  },
  {
    awardcode: 'FLYJAVA',
    description: 'A free flight within Java',
    partnername: 'Skyvale',
    fixprice: 9_000,
    categorytype: 'AIR',
    categorycode: 'FREEFLIGHT',
    drawing: 'above-the-clouds',
    terms: onFlight,
  },
  {
    awardcode: 'UPCREST',
    description: 'Upgrade to Crestline, one way',
    partnername: 'Skyvale',
    fixprice: 32_000,
    categorytype: 'AIR',
    categorycode: 'UPGRADE',
    drawing: 'cabin',
    terms: onFlight,
    notFor: ['NEW'],
  },
  {
    awardcode: 'PARKDAY',
    description: 'A day at the theme park',
    partnername: 'Dunia Ceria',
    fixprice: 4_500,
    categorytype: 'PARTNER',
    categorycode: 'TICKET',
    drawing: 'family-trip',
    terms: atPartner,
    hasEnded: true,
  },
  {
    awardcode: 'GIVE',
    description: 'Give miles to a good cause',
    partnername: 'Skyvale',
    categorytype: 'PARTNER',
    categorycode: 'DONATION',
    drawing: 'gift',
    terms: ['Our customer care takes any number of miles.'],
  },
];

/**
 * An award without notFor suits every tier. For 'NEW' this drops UPCREST and returns the other six
 * of seven; ended awards stay in the list.
 */
export function awardsFor(tier: string): Award[] {
  return awards.filter(({ notFor }) => !notFor?.includes(tier));
}

/**
 * The fields named in the pattern are taken out, so the rest can be spread without leaking them
 * into the answer. alltiers depends on notFor being absent: an empty list would already make it
 * false.
 */
export function asRedeemable({ drawing, terms, notFor, hasEnded, ...award }: Award): RedeemableAward {
  return {
    ...award,
    awardstatus: hasEnded ? 'INACTIVE' : 'ACTIVE',
    urlimage: picture(drawing),
    active: !hasEnded,
    termcondition: `<ul>${terms.map((term) => `<li>${term}</li>`).join('')}</ul>`,
    pricingby: 'FIX',
    allbranch: true,
    alltiers: !notFor,
  };
}
