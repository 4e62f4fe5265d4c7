/*
 * Tests the sale of extras through the airline's API, from prices and tier discounts to stock and
 * the dining menu. Each test opens its own airline, so stock is shared only between couples made
 * on the same one. The couple helper searches, sells and adds two adults, then returns that
 * session with helpers that buy on all its flights.
 */
import { expect, test } from 'vitest';
import type { DiningMenu, SsrAvailabilityResponse } from '../../contract/addons.ts';
import { config } from '../testing/open-airline.ts';
import { airlineOnMonday, daysAhead, traveller, withSeats } from '../testing/traveller.ts';

/**
 * Passengers count from 0. The note is free text, except for WRPZ, where it is the number of
 * pieces.
 */
type Item = [passenger: number, code: string, note?: string | number];

/** Two adults on the first flights that have room for them. */
async function couple(
  airline: ReturnType<typeof airlineOnMonday>,
  route: string,
  Trip: 'OneWay' | 'RoundTrip' = 'OneWay',
  member?: { token: string; IsTier: boolean; call?: string },
) {
  const who = await traveller(airline, member?.token);
  const { Signature } = who;
  const party = { Adult: 2 };
  const schedules = await who.search(route, daysAhead(airline, 40), party, {
    Trip,
    ReturnDate: daysAhead(airline, 44),
  });
  await who.sell(
    schedules.map((schedule) => withSeats(schedule, 2)),
    party,
  );
  await who.addPassengers(party);
  const segments = async () => (await who.booking()).journeys.flatMap((journey) => journey.segments);
  const keys = (await segments()).map(({ segmentSellKey }) => segmentSellKey);
  const total = async () => (await who.booking()).bookingSum.totalCost;
  return {
    ...who,
    segments,
    /** Sells the items on every flight, and resolves to what that adds to the total. */
    async buy(...items: Item[]) {
      // Taking the difference keeps the fare out of the expected prices, while discounts still
      // show.
      const before = await total();
      const sellByOtherSsrs = items.map(([PassengerNumber, SsrCode, FeeNote]) => ({
        PassengerNumber,
        SsrCode,
        FeeNote,
      }));
      await who.sellExtras(keys, sellByOtherSsrs, { IsTier: member?.IsTier }, member?.call);
      return (await total()) - before;
    },
    async left(code: string) {
      const asked = { Signature, SegmentSellKey: keys[0] };
      const { ssrSegments } = await who.ask<SsrAvailabilityResponse>(
        '/api/booking/GetSsrAvailability',
        asked,
      );
      return ssrSegments[0]!.availablePaxSsrList.find(({ ssrCode }) => ssrCode === code)?.available;
    },
  };
}

// The route is domestic, so no price is multiplied for going abroad. SPL is charged per trip:
// 35,000 on the first flight and 0 on the second. SBG counts the 20 kg held before the sale, not
// the 30 kg after XB10, so each flight adds 290,000 + 30,000.
test.each<[string, Item[], number]>([
  ['a meal on each flight', [[0, 'MLRD']], 2 * 75_000],
  [
    'an insurance once for each passenger',
    [
      [0, 'SPL'],
      [1, 'SPL'],
    ],
    2 * 35_000,
  ],
  [
    'insured kilograms as they were before the bag',
    [
      [0, 'XB10'],
      [0, 'SBG'],
    ],
    2 * (290_000 + 20 * 1_500),
  ],
  ['each wrapped piece', [[0, 'WRPZ', 3]], 2 * 3 * 65_000],
  [
    'nothing for what a company or a campaign gives',
    [
      [0, 'CB10'],
      [0, 'ATBG'],
      [0, 'FB05'],
    ],
    0,
  ],
])('a round trip pays %s', async (_, items, price) => {
  const pair = await couple(airlineOnMonday(), 'CGK-DPS', 'RoundTrip');
  expect(await pair.buy(...items)).toBe(price);
});

// The meal loses 5 % of 75,000, which is 3,750; the lounge loses 17,500 of 175,000. A bag has no
// tier discount, whoever buys it.
test.each<[string, boolean, Item, number, string?]>([
  ['5 % off her meal', true, [0, 'MLRD'], 71_250],
  ['the same off a sale that holds the booking', true, [0, 'MLRD'], 71_250, 'SellSsrWithRecordLocator'],
  ['10 % off her lounge', true, [0, 'LHX'], 157_500],
  ['nothing off her bag', true, [0, 'XB10'], 290_000],
  ["nothing off her companion's meal", true, [1, 'MLRD'], 75_000],
  ['nothing off a sale that does not ask for it', false, [0, 'MLRD'], 75_000],
])("a member's tier takes %s", async (_, IsTier, item, price, call) => {
  // Discounts go by full name, so passenger 0 must be given the card holder's name before buying.
  // Upper and lower case may differ.
  const airline = airlineOnMonday();
  const token = (await airline.signIn(config.loginTestUser)).body.access_token;
  const pair = await couple(airline, 'CGK-DPS', 'OneWay', { token, IsTier, call });
  const { name } = airline.world.reservations.current(pair.Signature).travellers[0]!;
  Object.assign(name, { firstName: 'SARI', lastName: 'Wulandari' });
  expect(await pair.buy(item)).toBe(price);
});

test('more pieces and kilograms join those that a passenger has', async () => {
  const pair = await couple(airlineOnMonday(), 'CGK-DPS');
  await pair.buy([0, 'WRPZ', 3], [0, 'XB20']);
  await pair.buy([0, 'WRPZ', 2], [0, 'XB5']);

  // Each piece is a service of its own, so 3 + 2 makes five entries. The allowance is 20 + 20 + 5
  // kg; the companion keeps the 20 kg of the fare.
  const { paxSSRs, paxSegments } = (await pair.segments())[0]!;
  expect(paxSSRs.filter(({ ssrCode }) => ssrCode === 'WRPZ')).toHaveLength(5);
  expect(paxSegments.map(({ baggageAllowanceWeight }) => baggageAllowanceWeight)).toEqual([45, 20]);
});

// An ATR carries two of SID1, so one sale leaves 1. The held booking must count once, even though
// the session that made it still has it open.
test('bookings share the stock of a flight, and a refused sale sells nothing', async () => {
  const airline = airlineOnMonday();
  const [first, second] = [await couple(airline, 'CGK-TKG'), await couple(airline, 'CGK-TKG')];
  await first.buy([0, 'SID1', 'Mum']);
  await first.hold();
  expect(await second.left('SID1')).toBe(1);

  await expect(second.buy([0, 'MLRD'], [0, 'SID1', 'Dad'], [1, 'SID1', 'Dad'])).rejects.toThrow(
    '400 Birthday cake is sold out',
  );
  await expect(second.buy([0, 'SVR3'])).rejects.toThrow('400 Toraja coffee is not on sale yet.');
  await expect(second.buy([0, 'MLRD'], [0, 'APSL'])).rejects.toThrow(
    '400 Dazedar Ozaror is not offered on this flight.',
  );
  // Selling adds the meal before the cake is refused, so this stays empty only if a refusal
  // discards the whole request.
  expect((await second.segments())[0]!.paxSSRs).toEqual([]);
});

test('the dining menu counts the trays of its flight', async () => {
  const pair = await couple(airlineOnMonday(), 'CGK-DPS');
  const { flightDesignator, std } = (await pair.segments())[0]!;
  const sold = async (flightNo: string) => {
    const query = new URLSearchParams({
      flightNo,
      flightDate: std,
      departure: 'CGK',
      arrival: 'DPS',
      product: 'DEX',
    });
    return (await pair.ask<DiningMenu[]>(`/api/booking/GetAllDiningMenu?${query}`))[0]!.sold;
  };
  // One tray each makes 2 on the couple's own flight; 120 and 122 show just the trays that
  // busyGalleys starts them with.
  await pair.buy([0, 'DEX'], [1, 'DEX']);
  expect([await sold(flightDesignator.flightNumber), await sold('120'), await sold('122')]).toEqual([
    2, 5, 6,
  ]);
});
