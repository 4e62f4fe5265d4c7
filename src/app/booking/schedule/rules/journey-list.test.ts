/*
 * Follows journeys from the airline's answer to the cards of a schedule page: the order of the
 * directions, the journeys that a package lists, their sorting, and the prices shown. The sample
 * journeys below are shared by several cases, and a case that needs a variant spreads a copy.
 * Their numbers return in the flight numbers, so journey 300 with two flights reads "ZV300/ZV301".
 */
import type { AvailabilityResponse } from 'contract/availability';
import type { Sent } from 'contract/sent';
import { fare, journey, schedule } from '../../../../testing/journeys';
import { wholeAvailability } from '../../../api/whole-availability';
import { fareKey, lowestPrice } from '../../../travel/fares/fares';
import { directionsOf, journeyList } from './journey-list';

const bundle = { bundlingCode: 'BPX' } as const;
const premium = { productClass: 'CE' } as const;

const direct = journey(100, [fare('W', 500_000), fare('H', 800_000, bundle), fare('D', 900_000, premium)]);
// Cheaper only because of its discount.
const cheaper = journey(200, [
  fare('W', 400_000, { discount: 50_000 }),
  fare('Y', 520_000, { discount: 70_000 }),
]);
const connecting = journey(
  300,
  [fare('W', 100_000, { discount: 10_000 }), fare('H', 200_000, bundle)],
  [fare('V', 0)],
);
const soldOut = journey(400, []);
const free = { ...fare('W', 0), paxFares: [] };

const numbers = (code: string, ...journeys: Parameters<typeof schedule>) =>
  journeyList(schedule(...journeys), { code }).map(({ flightNumbers }) => flightNumbers);

it('lists direct flights first, then by price, and a flight without a price last', () => {
  // It has a fare but no passengers in it, so it ranks as if it had 10 stops, behind the
  // connection. The sold-out journey keeps its real number of stops and gets the highest amount,
  // which puts it after the other direct flights.
  const unpriced = journey(500, [free]);
  // ZV200 leads because 520,000 - 70,000 = 450,000 is less than 500,000. By the prices before
  // discount, ZV100 would come first.
  expect(numbers('REG', unpriced, soldOut, connecting, direct, cheaper)).toEqual([
    'ZV200',
    'ZV100',
    'ZV400',
    'ZV300/ZV301',
    'ZV500',
  ]);
});

it.each([
  { code: 'REG', listed: ['ZV400', 'ZV200', 'ZV100', 'ZV300/ZV301'] },
  { code: 'KRV', listed: ['ZV100', 'ZV400'] },
  // The connection's second flight doesn't have the bundle.
  { code: 'BPX', listed: ['ZV100', 'ZV400'] },
])('lists what is sold under $code, and what is fully booked', ({ code, listed }) => {
  // Both sides are sorted, since only the presence of a journey counts here.
  expect(numbers(code, direct, cheaper, connecting, soldOut).toSorted()).toEqual(listed.toSorted());
});

it('shows the fare that is sold first: the class furthest down the alphabet', () => {
  const [card] = journeyList(schedule(cheaper), { code: 'REG' });
  expect(card?.price).toEqual({ before: 520_000, now: 450_000 });
  expect(card).toMatchObject({
    stops: 'Direct',
    duration: '2h ',
    isFullyBooked: false,
  });
});

it('adds the premium services of each flight in that class to both prices of a fare', () => {
  const [first, next, economy] = [
    fare('D', 1_000_000, { ...premium, discount: 100_000 }),
    fare('D', 0, premium),
    fare('W', 0),
  ];
  const listed = schedule(journey(1, [first]), journey(2, [first], [next]), journey(3, [first], [economy]));
  // One premium flight gives 1,000,000 + 725,000 = 1,725,000, and two give 2,450,000; the discount
  // of 100,000 then lowers the second price. The connection with an economy flight pays the extra
  // once, so it is listed before the one with two premium flights.
  const cards = journeyList(listed, { code: 'KRV', premiumExtra: 725_000 });
  expect(cards.map(({ price }) => price)).toEqual([
    { before: 1_725_000, now: 1_625_000 },
    { before: 1_725_000, now: 1_625_000 },
    { before: 2_450_000, now: 2_350_000 },
  ]);
});

it('knows a journey as fully booked without fares, and without seats at the fare shown', () => {
  // W is sold before K, so its lack of seats decides, although K costs more and is still listed.
  const full = journey(1, [fare('W', 1, { seatLeft: 0 }), fare('K', 2)]);
  const cards = journeyList(schedule(full, soldOut), { code: 'REG' });
  expect(cards.map(({ isFullyBooked }) => isFullyBooked)).toEqual([true, true]);
});

// The connection is the cheapest regular journey at 100,000 - 10,000 = 90,000. Its bundle fare of
// 200,000 doesn't count for BPX, as the second flight has none.
it.each([
  { code: 'REG', price: 90_000 },
  { code: 'KRV', price: 900_000 },
  { code: 'BPX', price: 800_000 },
  { code: 'BPY', price: 'Unavailable' },
])('finds $price as the lowest price of $code', ({ code, price }) => {
  expect(lowestPrice([direct, cheaper, connecting, soldOut], code)).toBe(price);
});

it('sells each segment at a fare of the package, or at its first one', () => {
  const second = [fare('M', 0, bundle), fare('Z', 0, premium)];
  // The first fare is the one sold first, not the one at the start of the array: W wins over Q,
  // and Z over M. Under BPX the first flight has no bundle fare and falls back to W.
  const journeyToSell = journey(1, [fare('Q', 0), fare('W', 0)], second);
  expect(fareKey(journeyToSell, 'REG')).toBe('W^Z');
  expect(fareKey(journeyToSell, 'BPX')).toBe('W^M');
});

it('puts the directions in the order of travel, and has none for half a round trip', () => {
  const way = (date: string, ...journeys: Parameters<typeof schedule>) => {
    // The date is set on a copy, because the directions are sorted by info.date alone.
    const direction = schedule(...journeys);
    return { ...direction, info: { ...direction.info, date } };
  };
  const [there, back, empty] = [way('2026-03-01', direct), way('2026-03-04', direct), way('2026-03-04')];
  expect(directionsOf({ schedules: [back, there] }, 'RoundTrip')).toEqual([there, back]);
  expect(directionsOf({ schedules: [there, empty] }, 'RoundTrip')).toEqual([]);
  expect(directionsOf({ schedules: [there] }, 'RoundTrip')).toEqual([]);
  // A one-way answer is returned as it is, even without journeys, whereas an empty direction rules
  // out a whole round trip.
  expect(directionsOf({ schedules: [empty] }, 'OneWay')).toEqual([empty]);
});

it('lists a flight of which the airline tells neither its legs nor its prices', () => {
  const [segment] = direct.segments;
  const bare = { ...segment, legs: undefined, fares: [{ ...segment.fares[0], paxFares: undefined }] };
  // The cast is needed because the type doesn't allow the gaps. The answer passes through
  // wholeAvailability before it is listed, as the list reads legs and passengers' fares without
  // checking for them.
  const answer = { schedules: [schedule({ ...direct, segments: [bare as unknown as typeof segment] })] };
  const { schedules } = wholeAvailability(answer as Sent<AvailabilityResponse>);
  const cards = journeyList(schedules[0]!, { code: 'REG' });
  expect(cards).toMatchObject([{ from: 'CGK', to: 'DPS', flightNumbers: '', price: undefined }]);
});
