/*
 * Tests seats from the cabin plans up to the calls that a traveller makes. A helper books two
 * adults on a flight and returns functions bound to that session and segment, so each test starts
 * with a booking that has no seats. Tests choose their seats by row from those open at the start,
 * because which ones are taken depends on the flight.
 */
import { describe, expect, it } from 'vitest';
import type { AssignSeatRequest, SeatAvailabilityResponse } from '../../contract/seats.ts';
import { airlineOnMonday, daysAhead, traveller } from '../testing/traveller.ts';
import { cabinOf } from './cabins.ts';

/** Two adults on the first flight of an aircraft to Bali, three weeks ahead. */
async function onBoard(airline = airlineOnMonday(), equipment = '320') {
  const party = { Adult: 2 };
  const guest = await traveller(airline);
  const [day] = await guest.search('CGK-DPS', daysAhead(airline, 21), party);
  // The quote after the number ties the match to the end of a text value, so `320` can't match the
  // start of a longer one. A single segment means that there is no change of flights.
  const journey = day!.journeys.find(
    ({ segments }) => segments.length === 1 && JSON.stringify(segments[0]!.legs).includes(`${equipment}"`),
  )!;
  await guest.sell([journey], party);
  await guest.addPassengers(party);
  const { Signature } = guest;
  const SegmentSellKey = (await guest.booking()).journeys[0]!.segments[0]!.segmentSellKey;
  const segment = { Signature, SegmentSellKey };

  // `more` comes last so that a test can override a default, such as the currency.
  const map = (more: object = {}) =>
    guest.ask<SeatAvailabilityResponse>('/api/booking/GetSeatAvaibility', {
      ...segment,
      IsBundling: false,
      IsPackage: false,
      SeatType: 1,
      DisplayCurrencyCode: 'IDR',
      ...more,
    });
  const states = async () =>
    new Map(
      (await map()).equipmentInfos[0]!.compartments[0]!.seats.map((seat) => [
        seat.seatDesignator,
        seat.seatAvailability,
      ]),
    );
  // Read once, during the setup, so `openIn` doesn't notice seats that are taken later. The call
  // also leaves a quote in IDR for the session, which is why tests can assign a seat without
  // showing the cabin again.
  const open = [...(await states()).keys()];
  return {
    ...guest,
    airline,
    map,
    states,
    /** Open seats of the rows that the pattern names. */
    openIn: (rows: RegExp) => open.filter((seat) => rows.test(seat.slice(0, -1))),
    // By default a regular seat at its full price. Tests override only what they are about.
    assign: (unitDesignator = '', more: Partial<AssignSeatRequest> = {}) =>
      guest.takeSeat({
        segmentSellKey: SegmentSellKey,
        unitDesignator,
        ssr: 'RZN',
        price: 75_000,
        ...more,
      }),
    cancel: (UnitDesignator = '', PassengerNumber = 0) =>
      guest.ask('/api/booking/CancelSeat', { ...segment, PassengerNumber, UnitDesignator }),
    cancelZone: (SsrCode: string) =>
      guest.ask('/api/booking/CancelSsr', { ...segment, PassengerNumber: 0, SsrNumber: 1, SsrCode }),
    sellZone: (SsrCode: string) => guest.sellExtras([SegmentSellKey], [{ PassengerNumber: 0, SsrCode }]),
    cost: async () => (await guest.booking()).bookingSum.totalCost,
    fees: async () => (await guest.booking()).passengers[0]!.passengerFees,
  };
}

/**
 * Rows 20 to 29 are in zone RZN on both the A320 and the A330, and have no exits.
 */
const regularRows = /^2\d$/;
/**
 * These rows are JZN on an A320 for any class. On an A330 they would be PES.
 */
const jadeRows = /^[1-5]$/;

describe('seats', () => {
  it.each([
    ['A320', 180],
    ['A330', 365],
    ['ATR', 72],
  ] as const)('the %s has %i', (aircraft, count) => {
    // Counting distinct designators also shows that no seat is listed twice. The A320 has rows 1
    // to 31 without 13, so 30 rows of 6 make 180. The ATR has 18 rows of 4, which make 72.
    expect(new Set(cabinOf(aircraft, 'NR').map(({ designator }) => designator)).size).toBe(count);
  });

  it('leaves taken seats out of the cabin, and says who sits there only when asked', async () => {
    const guest = await onBoard();
    const open = await guest.states();
    const { seatByGenders } = await guest.map({ ShowGender: true });

    // Makes sure that the next check doesn't pass merely because the list is empty.
    expect(seatByGenders.length).toBeGreaterThan(10);
    expect(seatByGenders.filter(({ unitDesignator }) => open.has(unitDesignator))).toEqual([]);
    // Together the two lists account for the whole A320, so no seat is missing from both.
    expect(open.size + seatByGenders.length).toBe(180);
    expect(await guest.map()).not.toHaveProperty('seatByGenders');
    // The flag may be left out, but the call doesn't accept it as false.
    await expect(guest.map({ ShowGender: false })).rejects.toThrow('ShowGender');
    // The refusal for a taken seat comes before the price check, so the default zone and price do
    // for any seat.
    await expect(guest.assign(seatByGenders[0]!.unitDesignator)).rejects.toThrow('has just taken');
  });

  it('charges one seat and one zone however often a passenger moves, and nothing after both are cancelled', async () => {
    const guest = await onBoard();
    const fare = await guest.cost();
    const [[regular], [jade]] = [guest.openIn(regularRows), guest.openIn(jadeRows)];

    await guest.assign(regular);
    await guest.sellZone('RZN');
    // Seat and zone are both on the booking now, yet together they add the price of one.
    expect(await guest.cost()).toBe(fare + 75_000);
    // Moves without cancelling first: assigning the new seat removes the old one and its fee.
    await guest.assign(jade, { ssr: 'JZN', price: 149_000 });
    await guest.sellZone('JZN');

    // The seat's fee comes first because it was added before the second zone. `more` has to be
    // empty, so the first zone must have gone when JZN was sold.
    const [seatFee, zoneFee, ...more] = await guest.fees();
    expect(seatFee).toMatchObject({ feeCode: 'SEAT', flightReference: expect.stringMatching(/ CGKDPS$/) });
    expect(zoneFee).toMatchObject({
      feeCode: 'ZFE',
      ssrCode: 'JZN',
      flightReference: seatFee!.flightReference,
    });
    expect(more).toEqual([]);
    expect(await guest.cost()).toBe(fare + 149_000);
    const states = await guest.states();
    expect([states.get(regular!), states.get(jade!)]).toEqual(['Open', 'HeldForThisSession']);

    // The seat belongs to passenger 0, so passenger 1 can't give it up.
    await expect(guest.cancel(jade, 1)).rejects.toThrow('does not have seat');
    // Sent together on purpose: the result must not depend on which of the two arrives first.
    await Promise.all([guest.cancelZone('JZN'), guest.cancel(jade)]);
    expect(await guest.fees()).toEqual([]);
    // A seat that was chosen a moment ago has no zone on the booking yet.
    await guest.cancelZone('RZN');
  });

  it('keeps a seat from everybody else until it is given up', async () => {
    const first = await onBoard();
    // The same airline, so both sessions compete for one flight. This list of open seats is read
    // before the first session takes one, so it still contains that seat.
    const second = await onBoard(first.airline);
    const [seat] = second.openIn(regularRows);

    await first.assign(seat);
    // Within one booking the seat isn't counted as taken, so a different sentence has to refuse
    // it.
    await expect(first.assign(seat, { passengerNumber: 1 })).rejects.toThrow('Another passenger');
    await expect(second.assign(seat)).rejects.toThrow(`Somebody else has just taken seat ${seat}`);
    expect((await second.states()).has(seat!)).toBe(false);

    await first.cancel(seat);
    await second.assign(seat);
  });

  it('refuses in a sentence, and leaves the passenger where they sat', async () => {
    const guest = await onBoard(undefined, '330');
    const [seat, other] = guest.openIn(regularRows);
    await guest.assign(seat);

    // Row 36 is an exit row, row 15 has only the letters D to G, and row 8 is in the CE cabin. The
    // two adults are passengers 0 and 1, so number 2 doesn't exist.
    const refusals: [string | undefined, Partial<AssignSeatRequest>, string][] = [
      ['36A', {}, 'emergency exit'],
      ['15A', {}, 'has no seat 15A'],
      ['8A', { ssr: 'JZN' }, 'another class'],
      [other, { price: 0 }, 'costs IDR 75000'],
      [other, { ssr: 'JZN' }, 'is sold as "RZN"'],
      [other, { passengerNumber: 2 }, 'no passenger number 2'],
      [other, { segmentSellKey: 'elsewhere' }, 'does not hold this flight'],
    ];
    for (const [wanted, more, sentence] of refusals)
      await expect(guest.assign(wanted, more)).rejects.toThrow(sentence);
    // The refusals over price and zone come after the old seat has been removed within the edit.
    // The seat is still held, so a refused edit must leave no trace.
    expect((await guest.states()).get(seat!)).toBe('HeldForThisSession');
  });

  // Each case gives what the cabin is asked for, what the assignment offers, and what the booking
  // should then cost more in rupiah. The seat paid in USD still adds 75,000.
  it.each([
    ['in the currency that was shown', { DisplayCurrencyCode: 'USD' }, { price: 4.62 }, 75_000],
    ['for nothing with the dining experience', {}, { ssr: '', price: 0 }, 0],
    ['for nothing on Her Journey', { ShowGender: true }, { price: 0 }, 0],
  ] as const)('sells a regular seat %s', async (_, asked, offer, rupiah) => {
    const guest = await onBoard();
    const fare = await guest.cost();
    // Replaces the quote from the setup, which was in IDR and without genders.
    await guest.map(asked);
    await guest.assign(guest.openIn(regularRows)[0], offer);
    expect(await guest.cost()).toBe(fare + rupiah);
  });
});
