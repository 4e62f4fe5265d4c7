/*
 * Drives bookings through the airline's calls as its clients do: search, sell, fill in passengers,
 * hold, then pay, move or list. Each test opens its own airline, so books and clock are not shared
 * between tests. Within a test, two travellers use the same books through separate sessions, which
 * shows what one session's sale or change does to the other. Steps that no traveller's call
 * covers, such as payments and moving the clock, go straight to the airline's world.
 */
import { expect, test } from 'vitest';
import type { ServiceCharge } from '../../contract/reservation.ts';
import { openAirline } from '../testing/open-airline.ts';
import type { FlownTrip, UpcomingFlightEntry } from '../../contract/trips.ts';
import { airlineOnMonday, daysAhead, plainFare, traveller, withSeats } from '../testing/traveller.ts';

const family = { Adult: 2, Child: 1, Elderly: 1, Infant: 1 };
/**
 * Charge types whose amounts are listed as positive numbers but lower the price, so `sum`
 * subtracts them.
 */
const discounts = [1, 7];

/**
 * Adds up charges as a passenger would pay them: 100 of an ordinary type and 10 of type 1 give 90.
 */
function sum(charges: ServiceCharge[]): number {
  return charges.reduce(
    (total, { chargeType, amount }) => total + (discounts.includes(chargeType) ? -amount : amount),
    0,
  );
}

test('the charges of a booking add up to its total, which is what the search showed', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const trip = { Trip: 'RoundTrip', ReturnDate: daysAhead(airline, 44), PromoCode: 'TERBANG10' } as const;
  // By way of a hub, so that a journey has two flights.
  const schedules = await dewi.search('TJQ-LBJ', daysAhead(airline, 40), family, trip);
  const journeys = schedules.map((schedule) => withSeats(schedule, 4));
  // The same party as `family`, under the passenger types that the fares use; SRC is the elderly
  // one.
  const counts = { ADT: 2, CHD: 1, SRC: 1, INF: 1 };
  // Reads the first segment alone, though each journey has two: its fare already carries the price
  // of the whole journey. Adding the second segment would count too much.
  const shown = journeys
    .flatMap(({ segments }) => plainFare(segments[0].fares).paxFares)
    .reduce((total, { paxType, totalAmount }) => total + totalAmount * counts[paxType], 0);

  await dewi.sell(journeys, family, { PromoCode: 'TERBANG10' });
  await dewi.addPassengers(family);
  const { bookingSum, journeys: booked, passengers } = await dewi.booking();

  expect(booked.map(({ segments }) => segments.length)).toEqual([2, 2]);
  // Five people make four passengers, since the infant travels on the first adult's entry.
  expect(passengers.map(({ infant }) => !!infant)).toEqual([true, false, false, false]);
  // Here the charges are split by flight, so every segment counts, unlike in the search. The
  // infant's part is not among these fares but among the fees below.
  const fares = passengers.flatMap(({ passengerTypeInfo: { paxType } }) =>
    booked.flatMap(({ segments }) =>
      segments.flatMap(
        ({ fares: [fare] }) => fare!.paxFares.find((one) => one.paxType === paxType)!.serviceCharges,
      ),
    ),
  );
  const fees = passengers.flatMap(({ passengerFees }) => passengerFees.flatMap((fee) => fee.serviceCharges));
  expect(sum(fares) + sum(fees)).toBe(bookingSum.totalCost);
  // Nothing has been paid yet, so the balance equals the total.
  expect(bookingSum).toEqual({ totalCost: shown, balanceDue: shown });
});

test('a session sells once; emptied, it sells again, and the first seats are free', async () => {
  const airline = airlineOnMonday();
  const [dewi, bayu] = [await traveller(airline), await traveller(airline)];
  const date = daysAhead(airline, 20);
  // Searches in the other traveller's session, so the number is what the rest of the world sees
  // while dewi's session holds seats.
  const seats = async (key: string) => {
    const [schedule] = await bayu.search('CGK-TKG', date);
    const journey = schedule!.journeys.find(({ journeySellKey }) => journeySellKey === key)!;
    return plainFare(journey.segments[0]!.fares).seatLeft;
  };
  const [schedule] = await dewi.search('CGK-TKG', date);
  const [first, second] = schedule!.journeys;
  const left = plainFare(first!.segments[0]!.fares).seatLeft;

  // Buys as many seats as the search said were left. They are gone for others at once, before the
  // booking is held or has a code.
  await dewi.sell([first!], { Adult: left });
  expect(await seats(first!.journeySellKey)).toBe(0);
  await expect(bayu.sell([first!])).rejects.toThrow('400 Flight ZV286 is sold out.');

  await expect(dewi.sell([second!])).rejects.toThrow('400 This session holds flights already.');
  await dewi.ask('/api/booking/ClearBookingSession', { Signature: dewi.Signature });
  await dewi.sell([second!]);
  // A hold can name the journeys it expects. Naming the first one, which the cleared session no
  // longer has, must fail and not hold the second by mistake.
  await expect(dewi.hold(undefined, { JourneyKey: [first!.journeySellKey] })).rejects.toThrow(
    '400 The session holds other flights than these.',
  );
  expect((await dewi.booking()).journeys.map(({ journeySellKey }) => journeySellKey)).toEqual([
    second!.journeySellKey,
  ]);
  // Clearing the session gave back all the seats that the first sale had taken.
  expect(await seats(first!.journeySellKey)).toBe(left);
});

test('a held booking has a code for good, can be found by it, and lapses when nobody pays', async () => {
  const airline = airlineOnMonday();
  const { clock, reservations } = airline.world;
  const [dewi, stranger] = [await traveller(airline), await traveller(airline)];
  const [schedule] = await dewi.search('SUB-UPG', daysAhead(airline, 30));
  await dewi.sell([withSeats(schedule!, 1)]);
  await expect(dewi.hold()).rejects.toThrow('400 Please fill in the passengers first.');
  await dewi.addPassengers();

  const { recordLocator, pnrAmount } = await dewi.hold();
  // Holding again without a change returns the same code and amount, so a client may repeat a call
  // whose answer was lost.
  expect(await dewi.hold()).toEqual({ recordLocator, pnrAmount });
  await dewi.ask('/api/booking/AddComment', {
    Signature: dewi.Signature,
    RecordLocator: recordLocator,
    Comments: ['#PromoYoungra'],
  });
  // The code is found in lower case too, and from a session that had no part in the booking.
  const found = await stranger.booking(recordLocator.toLowerCase());
  expect(found).toMatchObject({
    recordLocator,
    bookingSum: pnrAmount,
    bookingInfo: { bookingStatus: 1 },
    bookingComments: [{ commentText: '#PromoYoungra' }],
  });

  // The booking states its own deadline, so the test steps one second past or before it and
  // doesn't depend on how long a hold lasts.
  const hold = new Date(found.bookingHold!.holdDateTime).getTime();
  clock.set(new Date(hold + 1000));
  expect((await stranger.booking(recordLocator)).bookingInfo.bookingStatus).toBe(4);
  await expect(stranger.hold()).rejects.toThrow('The time to pay for this booking has run out.');
  expect(() => reservations.pay(recordLocator, 'Card')).toThrow('The time to pay');
  // Back before the deadline, the lapsed booking can be paid after all: its state is calculated
  // from the clock on demand, and nothing was written when it lapsed.
  clock.set(new Date(hold - 1000));
  reservations.pay(recordLocator, 'Card');
  // Past the same deadline again, but now paid in full, so it stays confirmed.
  clock.set(new Date(hold + 1000));
  expect(await stranger.booking(recordLocator)).toMatchObject({
    bookingInfo: { bookingStatus: 2 },
    bookingSum: { balanceDue: 0 },
  });
});

test('two who change one booking at a time never undo what the other did', async () => {
  const airline = airlineOnMonday();
  const [dewi, bayu] = [await traveller(airline), await traveller(airline)];
  const [schedule] = await dewi.search('SUB-UPG', daysAhead(airline, 30));
  await dewi.sell([withSeats(schedule!, 1)]);
  await dewi.addPassengers();
  const { recordLocator } = await dewi.hold();

  // Loads a copy into bayu's session. The hold by dewi then writes the booking anew, which makes
  // that copy out of date, even though she changed nothing in it.
  await bayu.booking(recordLocator);
  await dewi.hold();
  await expect(bayu.hold()).rejects.toThrow('Somebody else has changed this booking.');
  // Loading the booking again brings the copy up to date, and the same hold goes through.
  await bayu.booking(recordLocator);
  expect((await bayu.hold()).recordLocator).toBe(recordLocator);
});

test('a moved journey keeps its passengers and the services they carry over; the difference is due', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const trip = { Trip: 'RoundTrip', ReturnDate: daysAhead(airline, 34) } as const;
  const party = { Adult: 2, Infant: 1 };
  const schedules = await dewi.search('CGK-DPS', daysAhead(airline, 30), party, trip);
  const [out, back] = schedules.map((schedule) => withSeats(schedule, 2));
  await dewi.sell([out!, back!], party);
  await dewi.addPassengers(party);
  await dewi.sellExtras([out!.journeySellKey], [{ PassengerNumber: 1, SsrCode: 'MLRD' }]);
  const { recordLocator, pnrAmount } = await dewi.hold();
  airline.world.reservations.pay(recordLocator, 'Card');

  // Moves the outbound journey to another day and asks for passenger 1's meal on the new flight.
  // It names `out` as the journey to remove, so it can succeed just once in this test.
  const move = async (days: number) => {
    const [schedule] = await dewi.search('CGK-DPS', daysAhead(airline, days), party);
    const moved = withSeats(schedule!, 2);
    const change = await dewi.ask<{ balanceDue: number; totalCost: number }>('/api/booking/Reschedule', {
      Signature: dewi.Signature,
      PNR: recordLocator,
      JourneySellKeyRemove: out!.journeySellKey,
      JourneySellKeyAdd: moved.journeySellKey,
      FareSellKeyAdd: plainFare(moved.segments[0]!.fares).fareSellKey,
      ListSegments: [{ PaxNumber: 1, SegmentFareKey: moved.journeySellKey, SSR: [{ SSR: 'MLRD' }] }],
    });
    return { moved, change };
  };
  // The way back is on day 34, so day 35 is too late. The refusal leaves the booking fit for the
  // next move.
  await expect(move(35)).rejects.toThrow('The return flight leaves before the first journey has ended.');
  const { moved, change } = await move(31);

  // The old total was paid in full, so what is due is just the growth of the total.
  expect(change.balanceDue).toBe(change.totalCost - pnrAmount.totalCost);
  const { journeys, passengers } = await dewi.booking(recordLocator);
  expect(journeys.map(({ journeySellKey }) => journeySellKey)).toEqual([
    moved.journeySellKey,
    back!.journeySellKey,
  ]);
  expect(journeys.map(({ segments }) => segments[0]!.paxSSRs.map(({ ssrCode }) => ssrCode))).toEqual([
    ['MLRD'],
    [],
  ]);
  // Passenger 0 has the infant's fee for each of the two journeys, and passenger 1 has the meal. A
  // fee left behind by the old flight would raise these numbers.
  expect(passengers.map(({ passengerFees }) => passengerFees.length)).toEqual([2, 1]);
});

test('miles pay the fares of a member who has enough of them', async () => {
  const airline = airlineOnMonday();
  const member = async (email: string) => traveller(airline, (await airline.signIn(email)).body.access_token);
  const [sari, maya] = [await member('sari@skyvale.test'), await member('maya@skyvale.test')];
  const balance = async () => {
    const request = { source: 'MOBILE', parameter: { data: {} } };
    return (await sari.ask<{ result: { awardmiles: number }[] }>('/api/orvane/milesinfo', request)).result[0]!
      .awardmiles;
  };
  const [schedule] = await sari.search('CGK-YIA', daysAhead(airline, 25));
  const journey = withSeats(schedule!, 1);
  const before = await balance();

  // Both can sell and fill in passengers with miles; a lack of them comes to light at the hold.
  for (const who of [maya, sari]) {
    await who.sell([journey], { Adult: 1 }, { UseTrailMiles: true });
    await who.addPassengers();
  }
  await expect(maya.hold()).rejects.toThrow('You do not have enough miles for these flights.');
  const { pnrAmount } = await sari.hold();
  // A second hold must not draw the miles again, which the balance below would show.
  await sari.hold();

  expect(await balance()).toBe(before - journey.totalTrailMilesAmount);
  // Insurance and the airport's charge.
  expect(pnrAmount.totalCost).toBe(5_000 + 130_000);

  // The rest was never paid. Four hours later the miles are back on the account.
  airline.world.clock.advance(4 * 3_600_000);
  expect(await balance()).toBe(before);
});

test('a member sees the bookings made before: upcoming, waiting for payment, flown', async () => {
  const airline = openAirline();
  const sari = await traveller(airline, (await airline.signIn('sari@skyvale.test')).body.access_token);
  const list = async (call: string) => {
    const rows = await sari.ask<UpcomingFlightEntry[]>(`/api/booking/${call}`, { signature: sari.Signature });
    return rows.map(({ bookingStatus, dep, arr, balanceDue }) => [bookingStatus, dep, arr, balanceDue > 0]);
  };
  const [bali, home, yogya] = [
    ['Confirm', 'Jakarta', 'Denpasar, Bali', false],
    ['Confirm', 'Denpasar, Bali', 'Jakarta', false],
    ['Hold', 'Jakarta', 'Yogyakarta', true],
  ];
  const soon = [bali, home, ['Confirm', 'Jakarta', 'Surabaya', false]];
  // The two lists differ in one row: the second trip to Bali appears here without its way home,
  // which the activity list does include.
  expect(await list('GetUpcomingFlight')).toEqual([...soon, bali, yogya]);
  expect(await list('GetActivityFlight')).toEqual([...soon, bali, home, yogya]);
  const flown = await sari.ask<FlownTrip[]>('/api/booking/GetHistoryFlight', { signature: sari.Signature });
  expect(flown.map(({ journeyHistories: [there] }) => there!.arrCity)).toEqual(['Lombok', 'Medan']);
});
