/*
 * Tests the search terms that `asSold` derives from a booking, in two ways. The first tests feed
 * it bare bookings and compare codes, which pins down the patterns and their order. The last one
 * sells a journey at a test airline, searches again with the derived code and compares the price.
 */
import type { Booking } from 'contract/reservation';
import { airlineOnMonday, daysAhead, traveller, withSeats } from '../../../../backend/testing/traveller';
import { asSold } from './search-terms';

/**
 * Holds just the fields that `asSold` reads, hence the cast.
 */
const soldWith = (promotionCode: string, international = false) =>
  asSold({ typeOfSale: { promotionCode }, journeys: [{ segments: [{ international }] }] } as Booking);

// The rows include the edges of the patterns. "HERJ50" contains "HERJ5" and so becomes HERJ05,
// while "EVRHJ05" contains neither "HERJ" nor "HJ1" and falls through to HERJ20. "FBDHERJ10" fits
// two families, and the earlier one wins.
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

it.each([
  ['PHJZ19', 'Hjn'],
  ['UTQA03', 'Hjn'],
  ['ELHU74', 'Hjn'],
  ['OWNDC', 'Swivo'],
  ['MEM15', 'Swivo'],
  ['MEM20', 'Swivo'],
  ['MEM30', 'Swivo'],
])('searches again at the discount that "%s" had, as %s', async (PromoCode, RequestType) => {
  const airline = airlineOnMonday();
  const sari = await traveller(airline);
  // Both searches share route, day and party, so that only the promotion code can make their
  // prices differ.
  const find = async (PromoCode?: string | null) => {
    const [flights] = await sari.search('CGK-DPS', daysAhead(airline, 9), { Adult: 3 }, { PromoCode });
    return withSeats(flights!, 3);
  };
  const journey = await find(PromoCode);
  await sari.sell([journey], { Adult: 3 }, { PromoCode });

  const search = asSold(await sari.booking());
  expect(search.RequestType).toBe(RequestType);
  // Compares the price rather than the code, since the derived code may differ from the redeemed
  // one.
  expect((await find(search.PromoCode)).totalAmountWithTax).toBe(journey.totalAmountWithTax);
});
