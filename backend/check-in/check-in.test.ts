/*
 * Tests check-in mostly through the API, on flights that `booked` searches, sells, holds and
 * usually pays for. The world's clock is moved relative to departure to reach the time limits and
 * the state after take-off. Results are read back from the booking, so the tests also cover what a
 * passenger would see later. The counter and the no-shows are driven through `CheckInDesk`
 * directly, and the choice of a seat through `pickSeat` alone.
 */
import { describe, expect, it } from 'vitest';
import type { CheckinPassengerResponse } from '../../contract/check-in.ts';
import { minute } from '../frame/clock.ts';
import { departs } from '../network/timetable.ts';
import { flightsOf } from '../reservations/booking.ts';
import { activity } from '../reservations/trips.ts';
import { cabinOf } from '../seats/cabins.ts';
import { asName } from '../testing/checkin-name.ts';
import { airlineOnMonday, daysAhead, traveller, withSeats } from '../testing/traveller.ts';
import { CheckInDesk } from './check-in-desk.ts';
import { pickSeat } from './pick-seat.ts';

/** Books one flight. `checkIn` and `seat` send the requests of its passengers. */
async function booked(
  { route = 'CGK-DPS', adults = 1, days = 3, isPaid = true },
  airline = airlineOnMonday(),
) {
  const party = { Adult: adults };
  const they = await traveller(airline);
  const [schedule] = await they.search(route, daysAhead(airline, days), party);
  await they.sell([withSeats(schedule!, 6)], party);
  await they.addPassengers(party);
  const { recordLocator: RecordLocator } = await they.hold();
  const { reservations, clock } = airline.world;
  // Left out for the case in which check-in is refused because money is still owed.
  if (isPaid) reservations.pay(RecordLocator, 'Bank transfer');

  // Names, IDs and the flight's key are read from the held booking, because the requests below
  // must match it exactly.
  const { passengers, journeys } = await they.booking(RecordLocator);
  const { segmentSellKey } = journeys[0]!.segments[0]!;
  const flight = { segmentSellKey, RecordLocator, Signature: they.Signature };
  // Taken from the flight itself, so `leaveIn` works for whatever departure the search has found.
  const leaves = departs(flightsOf(reservations.find(RecordLocator))[0]!.flight);
  return {
    airline,
    flight,
    they,
    // Gives back status and body even for a refusal, so tests can look at its code. `seat` goes
    // through `ask` instead, which rejects.
    checkIn: (number = 0, changes = {}) =>
      airline.send<CheckinPassengerResponse>('POST', '/api/webcheckin/CheckinPassenger', {
        json: { Name: asName(passengers[number]!.names[0]!), ...flight, ...changes },
      }),
    seat: (number = 0, changes = {}) =>
      they.ask('/api/webcheckin/AssignSeatAtCheckinPassenger', {
        PassengerNumbers: [number],
        PassengerIds: [passengers[number]!.passengerID],
        ...flight,
        isHaveSeat: false,
        ...changes,
      }),
    // Fetches the booking anew at each call, so tests can compare it before and after a step.
    segment: async () => (await they.booking(RecordLocator)).journeys[0]!.segments[0]!,
    // A negative number of minutes puts the clock after departure.
    leaveIn: (minutes: number) => clock.set(new Date(leaves - minutes * minute)),
    listed: () => activity([reservations.find(RecordLocator)], reservations.now())[0]!.journeyHistories[0]!,
  };
}

describe('Check-in', () => {
  it('is for one passenger, whose seat it tells', async () => {
    const { checkIn, seat, segment, listed } = await booked({ adults: 2 });
    await checkIn(1);
    await seat(1);

    const { paxSegments, paxSeats } = await segment();
    // Status 0 is for the passenger who did not check in and 1 for the one who did.
    expect(paxSegments.map(({ liftStatus }) => liftStatus)).toEqual([0, 1]);
    expect(listed().segmentHistories[0]!.passenggers.map(({ status }) => status)).toEqual([
      'Default',
      'CheckedIn',
    ]);
    // The passenger had no seat at the first check-in, so the request is repeated to see the one
    // given since.
    expect((await checkIn(1)).body.segments[0]!.paxSeats).toEqual(paxSeats);
  });

  it('may be asked for again, also after it has closed, and changes nothing then', async () => {
    const { checkIn, segment, leaveIn } = await booked({});
    await checkIn();
    const first = (await segment()).paxSegments;
    // Well past the limit of 45 minutes for CGK. The repeat still succeeds, because the rules are
    // skipped for those already checked in.
    leaveIn(10);
    expect((await checkIn()).status).toBe(200);
    expect((await segment()).paxSegments).toEqual(first);
  });

  it('gives no number and no seat twice on a flight, and keeps a party in one row', async () => {
    const one = await booked({ adults: 3 });
    // Shares the first booking's airline, route and day, which puts both parties on one flight.
    // The expectation below makes sure of it, as the rest would prove nothing on two flights.
    const other = await booked({ adults: 2 }, one.airline);
    expect(other.flight.segmentSellKey).toBe(one.flight.segmentSellKey);
    for (const [party, number] of [
      [one, 0],
      [one, 1],
      [one, 2],
      [other, 0],
      [other, 1],
    ] as const) {
      // The requests run one after another, so the order of the list is the order of the boarding
      // numbers.
      await party.checkIn(number);
      await party.seat(number);
    }

    const segments = [await one.segment(), await other.segment()];
    const numbers = segments.flatMap(({ paxSegments }) => paxSegments.map((pax) => pax.boardingSequence));
    // The first number depends on how many strangers the flight has, so only the distances from it
    // are compared.
    expect(numbers.map((number) => number - numbers[0]!)).toEqual([0, 1, 2, 3, 4]);
    const seats = segments.map(({ paxSeats }) => paxSeats.map(({ unitDesignator }) => unitDesignator));
    expect(new Set(seats.flat()).size).toBe(5);
    // `parseInt` stops at the letter and leaves the row: 20A and 20B both give 20. One distinct
    // row per party means that it sits together.
    expect(seats.map((party) => new Set(party.map((seat) => parseInt(seat))).size)).toEqual([1, 1]);
  });

  it('outlasts a hold by a session that had opened the booking before', async () => {
    const { airline, flight, checkIn, seat, segment } = await booked({});
    const earlier = await traveller(airline);
    // Opens the booking before check-in, so this session works on a state with neither the
    // check-in nor the seat. Holding it must not bring that state back.
    await earlier.booking(flight.RecordLocator);
    await checkIn();
    await seat();
    const { reservations } = airline.world;
    reservations.edit(earlier.Signature, (booking) => reservations.hold(booking));
    expect(await segment()).toMatchObject({ paxSegments: [{ liftStatus: 1 }], paxSeats: [{}] });
  });

  // One minute on either side of each limit: 45 minutes from CGK and 30 from DPS.
  it.each([
    { route: 'CGK-DPS', minutes: 46, answer: { isInfant: false } },
    { route: 'CGK-DPS', minutes: 44, answer: { statusCode: 58649 } },
    { route: 'DPS-CGK', minutes: 31, answer: { isInfant: false } },
    { route: 'DPS-CGK', minutes: 29, answer: { statusCode: 58649 } },
  ])('for $route, $minutes minutes before it leaves: $answer', async ({ route, minutes, answer }) => {
    const { checkIn, leaveIn } = await booked({ route });
    leaveIn(minutes);
    expect((await checkIn()).body).toMatchObject(answer);
  });

  it.each([
    { trip: { isPaid: false }, reason: /paid in full/ },
    { trip: { route: 'CGK-SIN' }, reason: /International/ },
    { trip: { days: 102 }, reason: /100 days/ },
    { changes: { Name: { Title: 'MR', FirstName: 'No', LastName: 'Body' } }, reason: /no passenger/ },
    { changes: { segmentSellKey: 'ZV1' }, reason: /not on the booking/ },
    { changes: { Signature: 'nobody' }, reason: /session has ended/ },
  ])('is refused: $reason', async ({ trip = {}, changes, reason }) => {
    // Cases without changes pass `undefined`, for which the default of an empty object steps in.
    const { checkIn, segment } = await booked(trip);
    expect(await checkIn(0, changes)).toMatchObject({
      status: 400,
      body: { statusMessage: expect.stringMatching(reason) as string },
    });
    // A refusal must leave no trace: the passenger is still not checked in.
    expect((await segment()).paxSegments[0]!.liftStatus).toBe(0);
  });

  it('takes neither of two namesakes for the other', async () => {
    const { airline, flight, checkIn, segment } = await booked({ adults: 3 });
    airline.world.reservations.amend(flight.RecordLocator, ({ travellers }) => {
      // Gives the second traveller the first one's whole name, title included, since all three
      // parts are compared.
      travellers[1]!.name = travellers[0]!.name;
    });
    // The third passenger's name is still unique, so the refusal must not spread to the rest of
    // the party.
    expect((await checkIn(0)).status).toBe(400);
    await checkIn(2);
    expect((await segment()).paxSegments.map(({ liftStatus }) => liftStatus)).toEqual([0, 0, 1]);
  });

  // The order matters: each successful step removes one reason for refusal and uncovers the next.
  it('seats only the passenger it knows, after check-in and once', async () => {
    const { checkIn, seat } = await booked({});
    await expect(seat()).rejects.toThrow(/not checked in/);
    await checkIn();
    await expect(seat(0, { PassengerIds: [1] })).rejects.toThrow(/number and ID/);
    await seat();
    await expect(seat()).rejects.toThrow(/has a seat already/);
  });

  // Nothing is requested after take-off. The status follows from the check-in, the no-show mark
  // and the clock when the booking is read.
  it.each([
    { isNoShow: false, liftStatus: 2 },
    { isNoShow: true, liftStatus: 3 },
  ])('ends in the lift status $liftStatus once the flight has left', async ({ isNoShow, liftStatus }) => {
    const { airline, flight, segment, leaveIn } = await booked({});
    const desk = new CheckInDesk(airline.world.reservations, airline.world.inventory);
    desk.atCounter(flight.RecordLocator, flight.segmentSellKey);
    if (isNoShow) desk.markNoShow(flight.RecordLocator, flight.segmentSellKey);
    leaveIn(-1);
    expect((await segment()).paxSegments).toMatchObject([{ liftStatus }]);
  });
});

// For NR, 20A is preferred to the free seats further forward, while 12A and 14F are not given even
// when nothing else is left. The result is then undefined, which the desk turns into a refusal.
it.each([
  { free: '1A 11A 12A 20A', product: 'NR', seat: '20A' },
  { free: '12A 14F 2C', product: 'NR', seat: '2C' },
  { free: '12A 14F', product: 'NR', seat: undefined },
  { free: '20A 3C', product: 'CE', seat: '3C' },
] as const)('Of $free on an A320, check-in gives $product the seat $seat', ({ free, product, seat }) => {
  // Starts from the product's cabin as the desk does, so a listed seat outside it is never
  // offered.
  const seats = cabinOf('A320', product).filter(({ designator }) => free.split(' ').includes(designator));
  // An empty list and 1 describe somebody travelling alone, with no party to sit beside.
  expect(pickSeat(seats, product, [], 1)).toBe(seat);
});
