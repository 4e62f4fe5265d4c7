import type { Booking } from 'contract/reservation';
import { asSold } from './search-terms';

const soldWith = (promotionCode: string, international = false) =>
  asSold({ typeOfSale: { promotionCode }, journeys: [{ segments: [{ international }] }] } as Booking);

it.each([
  ['xherj05abc', 'HERJ05', 'Hjn'],
  ['HERJ50', 'HERJ05', 'Hjn'],
  ['HERJ15', 'HERJ10', 'Hjn'],
  ['EVRHJ1X', 'HERJ10', 'Hjn'],
  ['EVRHJ05', 'HERJ20', 'Hjn'],
  ['FBDHERJ10', 'FBD', 'Family'],
  ['EVRMBR3', 'ZVSWIVO', 'Swivo'],
  ['EVRMINT', 'OWNDC', 'Swivo'],
  ['REFZV7', 'REFZV01', 'Swivo'],
  ['SPCM15', 'MEM15', 'Swivo'],
  ['SPCM2025', 'MEM20', 'Swivo'],
  ['SPCMX', 'MEM30', 'Swivo'],
  ['TERBANG10', undefined, 'Swivo'],
  ['', undefined, 'Swivo'],
])('searches again for a booking of "%s" with %s, as %s', (redeemed, PromoCode, RequestType) => {
  expect(soldWith(redeemed)).toMatchObject({ PromoCode, RequestType });
});

it('searches abroad for a booking whose first flight goes there', () => {
  expect([soldWith('', true).TripInfo, soldWith('').TripInfo]).toEqual(['International', 'Domestic']);
});
