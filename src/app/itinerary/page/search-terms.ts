import type { SearchTerms } from '../../travel/bookings/booked-search';
import type { RequestType } from '../../travel/search/flight-search-request';

/** Promotions by the code that a booking has redeemed, with the code for a search. The first match counts. */
const promotions: readonly [family: RegExp, codeOf: (redeemed: string) => string, type?: RequestType][] = [
  [/FBD/, () => 'FBD', 'Family'],
  [
    /HERJ|EVRHJ/,
    (code) => (/HERJ0?5/.test(code) ? 'HERJ05' : /HERJ1|HJ1/.test(code) ? 'HERJ10' : 'HERJ20'),
    'Hjn',
  ],
  [/EVRMBR/, () => 'ZVSWIVO'],
  [/EVRMINT/, () => 'OWNDC'],
  [/REFZV/, () => 'REFZV01'],
  [/SPCM/, (code) => (code.includes('SPCM1') ? 'MEM15' : code.includes('SPCM2') ? 'MEM20' : 'MEM30')],
];

/** The terms on which the booking was sold, so that a change of it is priced alike. */
export const asSold: SearchTerms = ({ typeOfSale, journeys }) => {
  const redeemed = typeOfSale.promotionCode.toUpperCase();
  const [, codeOf, RequestType = 'Swivo'] = promotions.find(([family]) => family.test(redeemed)) ?? [];
  return {
    PromoCode: codeOf?.(redeemed),
    Class: '',
    RequestType,
    TripInfo: journeys[0]!.segments[0]!.international ? 'International' : 'Domestic',
    FlightPurpose: 'Traveling',
  };
};
