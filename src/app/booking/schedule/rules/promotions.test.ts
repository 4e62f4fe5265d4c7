/*
 * Checks `promotionFlags` on a connection and on a direct flight, both built once when the tests
 * load. Each row fills just the lists under test; the others stay empty through `noPromotions`.
 */
import { fare, journey, schedule } from '../../../../testing/journeys';
import { noPromotions, promotionFlags } from './promotions';

// Its number is "ZV683 / ZV684", its class "W".
const connection = schedule(journey(683, [fare('W', 0)], [fare('W', 0)])).info.flightInfo[0]!;
const direct = schedule(journey(683, [fare('W', 0)])).info.flightInfo[0]!;

const flights = (...flightNos: string[]) => ({
  flightNoAvailabilities: flightNos.map((flightNo) => ({ flightNo })),
});
const youth = (flightNumber: string, classOfServices: string) => ({
  flightNumber,
  classOfServices,
  tag: '#YR',
});

// Matches are counted per entry, and the best entry decides. With 683 and 684 in separate entries
// the best count is 1, enough for `isRozuzPromo` but below the 2 that `isBXVPromo` needs.
it.each([
  { entries: [flights('683')], bxv: false, rozuz: true },
  { entries: [flights('683'), flights('684')], bxv: false, rozuz: true },
  { entries: [flights('683', '684')], bxv: true, rozuz: true },
  { entries: [flights('700', '701')], bxv: false, rozuz: false },
])('marks a connection by the flights of one entry: $entries', ({ entries, bxv, rozuz }) => {
  const list = { fn: [], fnReturn: entries };
  const promotions = { ...noPromotions(), bxv: list, rozuz: list };
  expect(promotionFlags(connection, 1, true, promotions)).toMatchObject({
    isBXVPromo: bxv,
    isRozuzPromo: rozuz,
  });
  // The same entries say nothing about the way there, whose list `fn` is empty.
  expect(promotionFlags(connection, 0, true, promotions).isRozuzPromo).toBe(false);
});

// An entry without a flight number fits whatever the class. Otherwise number and class must both
// fit, so "K" fails on a flight sold in "W". An empty way back or a one-way trip rules the offer
// out.
it.each([
  { there: [youth('683', 'W')], back: [youth('1', 'W')], isRoundTrip: true, marked: true },
  { there: [youth('', '')], back: [youth('1', 'W')], isRoundTrip: true, marked: true },
  { there: [youth('683', 'K')], back: [youth('1', 'W')], isRoundTrip: true, marked: false },
  { there: [youth('683', 'W')], back: [], isRoundTrip: true, marked: false },
  { there: [youth('683', 'W')], back: [youth('1', 'W')], isRoundTrip: false, marked: false },
])('marks a flight for the young: $marked', ({ there, back, isRoundTrip, marked }) => {
  const youngra = { fn: there, fnReturn: back };
  expect(promotionFlags(direct, 0, isRoundTrip, { ...noPromotions(), youngra })).toMatchObject({
    isYoungra: marked,
    isBestWestern: marked,
    promoCodeYoungra: marked ? '#YR' : null,
  });
});
