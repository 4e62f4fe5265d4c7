/*
 * Checks how the list's tiles follow from a trip and its totals, without rendering anything. Each
 * test gets a fresh sample trip and alters it in place before it builds the tiles. Totals are
 * passed in by hand and not derived from the trip, so a test that needs both a choice and its
 * price has to set both.
 */
import { standInHub } from '../../../../../testing/add-on-flow';
import { useAirline } from '../../../../../testing/airline';
import { oneOf } from '../../../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../../../flows/frame/add-on-trip';
import { tileTotals } from '../../engine/sync/sync';
import { hasDiscountedItem, type ListFacts, listTiles, sellsSeats } from './list-tiles';

useAirline();

/**
 * The neutral start for totals: tests spread it and raise only the amount they are about.
 */
const nothing = tileTotals([]);
/** A round trip with a change of planes on the way there only. */
let trip: AddOnTrip;
beforeEach(async () => {
  trip = await (await standInHub()).sample.trip();
});

/**
 * The assertion at the end holds for every add-on of the list, since `listTiles` returns all its
 * tiles whatever the facts; only their contents vary.
 */
function tileOf(addOn: string, facts: Partial<ListFacts> = {}) {
  const none = { totals: nothing, totalsByJourney: [], booked: nothing, isReseated: false };
  return listTiles({ trip, ...none, ...facts }).find((one) => one.addOn === addOn)!;
}
/**
 * Seats are kept on `seatSegments`, whereas meals, lounges and baggage are kept on `segments`.
 */
const seatOf = (number: number) => trip.journeys[0]!.seatSegments[1]!.passenggers[number]!;
const onTheReturn = (number: number) => trip.journeys[1]!.segments[0]!.passenggers[number]!;

it('prices a seat that costs nothing, and offers the other journey', () => {
  expect(tileOf('seat')).not.toHaveProperty('price');
  // `hasSeat` wants both the designator and the code. The price of 0 comes from the untouched
  // totals.
  Object.assign(seatOf(1), { unitDesignator: '12A', ssr: 'RZN' });
  expect(tileOf('seat')).toMatchObject({
    price: 0,
    rows: [
      { journeyIndex: 0, text: 'CGK to DPS', isChosen: true },
      { journeyIndex: 1, text: 'DPS to CGK', isChosen: false },
    ],
  });
});

it('edits meals flight by flight, counted within their journey', () => {
  onTheReturn(2).mealSsrCodes = [oneOf('MLNG', 65_000)];
  // The total is needed as well as the meal, because `charged` gives no rows for a tile whose
  // total is 0.
  const { rows } = tileOf('meals', { totals: { ...nothing, meals: 65_000 } });
  expect(
    rows.map(({ journeyIndex, segmentIndex, isChosen }) => [journeyIndex, segmentIndex, isChosen]),
  ).toEqual([
    [0, 0, false],
    [0, 1, false],
    [1, 0, true],
  ]);
});

it('tells what is on the booking from what is new, and whether it is paid', () => {
  const { bookingSum } = trip.booking.bookingInfo.booking;
  const bookedOn = (addOn: 'baggage' | 'seat', before: number) => {
    Object.assign(seatOf(1), { unitDesignator: '12A', ssr: 'RZN' });
    const [totals, booked] = [960_000, before].map((amount) => ({ ...nothing, [addOn]: amount }));
    return tileOf(addOn, { totals, booked, isReseated: true }).booked;
  };
  // With a total of 960,000: nothing charged before gives 0, a part gives that part, 420,000, and
  // the whole amount gives true.
  expect([0, 420_000, 960_000].map((before) => bookedOn('baggage', before))).toEqual([0, 420_000, true]);
  // The amount due may also come from a more expensive flight.
  const labels = [0, bookingSum.totalCost - 1, bookingSum.totalCost].map((due) => {
    bookingSum.balanceDue = due;
    return tileOf('baggage').heldLabel.split('.').at(-1);
  });
  // Only a booking that owes its entire cost is called unpaid; one rupiah less and it is called
  // booked.
  expect(labels).toEqual(['booked', 'booked', 'unpaid']);

  // While something is due, the seat may be a new choice.
  expect(bookedOn('seat', 420_000)).toBe(false);
  bookingSum.balanceDue = 0;
  // Paid, but with seats changed since the hub was opened, so the tile reports the amount already
  // charged.
  expect(bookedOn('seat', 420_000)).toBe(420_000);

  // The meals total is 0 here, so the tile has no price, and the purchase on the passenger alone
  // makes it booked.
  onTheReturn(2).mealBought = ['MLNG'];
  expect(tileOf('meals').booked).toBe(true);
});

it.each([0, 75_000])('tells a booked seat for %i from another one at the same price', (seat) => {
  trip.booking.bookingInfo.booking.bookingSum.balanceDue = 0;
  const totals = { ...nothing, seat };
  // Equal amounts don't suffice: nobody has a seat yet, so there is none that could be booked.
  expect(tileOf('seat', { totals, booked: totals }).booked).toBe(false);
  Object.assign(seatOf(1), { unitDesignator: '2A', ssr: 'JZN' });
  expect(tileOf('seat', { totals, booked: totals }).booked).toBe(true);
  // After a change of seats an equal price no longer proves that it is the same seat, so the
  // result is the charged amount, 0 or 75,000, instead of true.
  expect(tileOf('seat', { totals, booked: totals, isReseated: true }).booked).toBe(seat);
  // Given up and taken again, the seat has lost its charge.
  expect(tileOf('seat', { totals }).booked).toBe(true);
});

it('has no seats to sell once every journey’s fare has paid for them', () => {
  const [there, back] = trip.booking.bookingInfo.booking.journeys;
  there!.segments[0]!.fares[0]!.productClass = 'CE';
  // One journey whose fare doesn't include seats is enough to keep them on sale.
  expect(sellsSeats(trip)).toBe(true);
  back!.segments[0]!.fares[0]!.productClass = 'CE';
  expect(sellsSeats(trip)).toBe(false);
});

it('names only the benefits that a tier has', () => {
  // The two zeros stand for benefits that the tier lacks: `badge` drops them as it drops an absent
  // value.
  const benefits = { jznDiscount: 10, rznDiscount: 0, pbmDiscount: 5, loungeDiscount: 0, extraBaggage: 15 };
  expect(['seat', 'baggage', 'lounge', 'meals'].map((addOn) => tileOf(addOn, { benefits }).badges)).toEqual([
    ['Jade Zone Disc 10%'],
    ['Extra Baggage 15Kg'],
    [],
    ['Discount 5%'],
  ]);
});

// The choices are functions because this table is built before `beforeEach` has set `trip`.
it.each([
  ['lounge', () => (onTheReturn(1).loungeSsr = oneOf('LHX', 1))],
  ['meal', () => (onTheReturn(1).mealSsrCodes = [oneOf('MLNG', 1)])],
  ['seat', () => (seatOf(1).unitDesignator = '12A')],
])('announces a discount to the one who has a %s, and to nobody else', (_, choose) => {
  choose();
  // Only passenger 1 has the item, so 0 and 2 show that the search doesn't stop at "somebody has
  // one". A seat counts here by its designator alone, without the code that `hasSeat` asks for.
  expect([0, 1, 2].map((number) => hasDiscountedItem(trip, number))).toEqual([false, true, false]);
});
