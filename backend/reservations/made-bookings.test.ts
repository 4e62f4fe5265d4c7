/*
 * Each test builds its own airline and talks to it as a traveller would, through the API, so
 * bookings and clock changes don't leak between tests. Time moves only where a test advances the
 * clock, which is how deadlines are made to pass. The demo bookings, asked for by name, supply
 * trips that exist already; the other tests search and sell first.
 */
import { describe, expect, test } from 'vitest';
import type { TripRating, TripRatingRequest, UpcomingFlightEntry } from '../../contract/trips.ts';
import { hour } from '../frame/clock.ts';
import { airlineOnMonday, daysAhead, traveller } from '../testing/traveller.ts';

describe('A look-up by code', () => {
  // These answer without a signature; the closed ones below need one.
  const open = [
    'booking/GetBookingByRecordLocatorForB2c',
    'booking/GetStationDetailsForB2C',
    'common/IsCorporateTicket',
  ];
  const closed = ['booking/GetBookingByRecordLocator', 'booking/GetStationDetails'];

  test.each([...open, ...closed])('at %s knows who may ask, and in any letter case', async (path) => {
    const airline = airlineOnMonday();
    const { Signature } = await traveller(airline);
    // Lower case on purpose: the look-ups below succeed only if the code is matched regardless of
    // case.
    const code = airline.demo.booking('direct').code.toLowerCase();
    const ask = (RecordLocator: string, Signature: string) =>
      airline.send('POST', `/api/${path}`, { json: { RecordLocator, Signature } });

    expect((await ask(code, Signature)).status).toBe(200);
    expect((await ask(code, '')).status).toBe(open.includes(path) ? 200 : 400);
    // A wrong signature is refused even by the open paths, so leaving it empty and making one up
    // are different cases.
    expect((await ask(code, 'made up')).status).toBe(400);
    expect(await ask('NOPE12', Signature)).toMatchObject({
      status: 400,
      body: { statusMessage: 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED' },
    });
  });
});

describe("A member's lists", () => {
  test('are for members with a session', async () => {
    const airline = airlineOnMonday();
    const { config } = airline.world;
    // The guest has a working token and signature, so the 401 below is about not being a member.
    // The member's 400 is about the signature alone.
    const guest = (await airline.signIn(config.b2cUname, config.b2cPwd)).body;
    const member = (await airline.signIn(config.loginTestUser)).body;
    const statusFor = async (token: string, signature: string) =>
      (await airline.send('POST', '/api/booking/GetUpcomingFlight', { token, json: { signature } })).status;

    expect(await statusFor(guest.access_token, guest['as:navitaire_token'])).toBe(401);
    expect(await statusFor(member.access_token, 'made up')).toBe(400);
  });

  test('hold a connection as one journey, with a deadline in UTC, until that passes', async () => {
    const airline = airlineOnMonday();
    const ratna = await traveller(airline, (await airline.signIn('ratna@skyvale.test')).body.access_token);
    const [day] = await ratna.search('CGK-DPS', daysAhead(airline, 20));
    // More than one segment makes it a connection, which the list must still show as one journey.
    await ratna.sell([day!.journeys.find(({ segments }) => segments.length > 1)!]);
    await ratna.addPassengers();
    await ratna.hold();
    const rows = () =>
      ratna.ask<UpcomingFlightEntry[]>('/api/booking/GetActivityFlight', { signature: ratna.Signature });

    // Arrays must match in length too, so this proves one booking, one journey and exactly two
    // segments. The seconds of the deadline are left open.
    expect(await rows()).toMatchObject([
      {
        holdDateTime: expect.stringMatching(/^2027-03-01T05:00:\d\d$/) as string,
        journeyHistories: [
          {
            depStation: 'CGK',
            arrStation: 'DPS',
            segmentHistories: [{ departure: 'CGK' }, { arrival: 'DPS' }],
          },
        ],
      },
    ]);
    airline.world.clock.advance(3 * hour);
    expect(await rows()).toEqual([]);
  });
});

describe('Extras for a paid booking', () => {
  // Moves the clock before the traveller's session starts, so the session belongs to the later
  // moment. The helpers returned share one booking and one airline.
  async function manage(hoursLater: number) {
    const airline = airlineOnMonday();
    const { clock, reservations } = airline.world;
    const { code } = airline.demo.booking('return');
    clock.advance(hoursLater * hour);
    const sari = await traveller(airline);
    // Takes the second journey, which is still ahead when the first has been flown. Its journey
    // key serves as the segment key, so it has to be a single flight.
    const SegmentSellKey = (await sari.booking(code)).journeys[1]!.journeySellKey;
    async function add(SsrCode: string) {
      const extras = [{ PassengerNumber: 0, SsrCode }];
      const made = { RecordLocator: code };
      await sari.sellExtras([SegmentSellKey], extras, made, 'SellSsrWithRecordLocator');
      return state();
    }
    async function state() {
      const { bookingInfo, bookingSum, bookingHold } = await sari.booking(code);
      // Stays undefined when nothing is on hold. Rounding absorbs the seconds that pass between
      // the sale and the look.
      const hoursLeft =
        bookingHold && Math.round((Date.parse(bookingHold.holdDateTime) - reservations.now()) / hour);
      return { status: bookingInfo.bookingStatus, due: bookingSum.balanceDue, hoursLeft };
    }
    return { clock, add, state, pay: () => reservations.pay(code, 'Cash') };
  }

  // 14 * 24 hours puts the clock two weeks on, after the first flight and before the return.
  test.each([
    ['before the trip', 0],
    ['between its flights', 14 * 24],
  ])('cost their own price %s, each time with all the time to pay', async (_, hoursLater) => {
    const { clock, add, state, pay } = await manage(hoursLater);
    expect(await add('XB10')).toEqual({ status: 2, due: 290_000, hoursLeft: 3 });
    pay();
    expect(await state()).toEqual({ status: 2, due: 0, hoursLeft: undefined });
    // With two hours gone, a deadline counted from the first extra would leave 1 hour. The 3
    // expected next shows that the second extra starts its own.
    clock.advance(2 * hour);
    expect(await add('MLNG')).toEqual({ status: 2, due: 65_000, hoursLeft: 3 });
  });

  test('never cost the flights when they stay unpaid', async () => {
    const { clock, add, state } = await manage(0);
    await add('XB10');
    // Four hours is past the three allowed for paying. The booking keeps its status and the
    // 290,000 stays due, but the deadline is gone.
    clock.advance(4 * hour);
    expect(await state()).toEqual({ status: 2, due: 290_000, hoursLeft: undefined });
  });
});

test('a through flight is sold as one segment, whose two legs meet at its stop', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const [day] = await dewi.search('SUB-AMQ', daysAhead(airline, 20));
  // One segment alone could also be a nonstop flight, so the check on `flightType` below makes
  // sure that this one has a stop.
  const journey = day!.journeys.find(({ segments }) => segments.length === 1)!;
  const info = day!.info.flightInfo.find(({ journeySellKey }) => journeySellKey === journey.journeySellKey)!;
  expect(info.flightType).not.toBe('Direct');
  await dewi.sell([journey]);

  const { std, sta, legs } = (await dewi.booking()).journeys[0]!.segments[0]!;
  // The segment's own times must return at the outer ends: `std` on the first leg, `sta` on the
  // last.
  expect(legs).toMatchObject([
    { departureStation: 'SUB', std, arrivalStation: 'UPG' },
    { departureStation: 'UPG', arrivalStation: 'AMQ', sta },
  ]);
  // Both times are local to UPG, so adding "Z" to each gives a true difference whatever the time
  // zone of the machine. 0.75 hours is 45 minutes on the ground.
  expect(Date.parse(`${legs[1]!.std}Z`) - Date.parse(`${legs[0]!.sta}Z`)).toBe(0.75 * hour);
});

describe('A rating', () => {
  // Sends a rating that is valid by default, with flight number and departure read from the
  // booking. `changes` is spread last, so a case can spoil one field and leave the rest in order.
  async function rate(changes: Partial<TripRatingRequest>) {
    const airline = airlineOnMonday();
    const sari = await traveller(airline);
    const PNR = airline.demo.booking('flown').code;
    const { flightDesignator, std } = (await sari.booking(PNR)).journeys[0]!.segments[0]!;
    await sari.ask('/api/common/InsertRateTrips', {
      ...{ Arrival: 'LOP', Departure: 'SUB', Flightnumber: `ZV${flightDesignator.flightNumber}`, PNR },
      ...{ Rute: 'SUB - LOP', STD: std, Rate: 3, Remarks: '' },
      ...{ IsAircraftQuality: 0, IsCheckin: 0, IsEasyTrx: 0, IsFnB: 3 },
      ...{ IsFriendly: 0, IsPunctuality: 0, IsServiceQuality: 0, IsWebApps: 0 },
      ...changes,
    } satisfies TripRatingRequest);
    return (from: string, to: string) =>
      sari.ask<TripRating[]>(`/api/common/GetRateTrips?PNR=${PNR}&Departure=${from}&Arrival=${to}`);
  }

  test('is kept for its flight alone', async () => {
    const ratingsOf = await rate({});
    expect(await ratingsOf('SUB', 'LOP')).toMatchObject([{ rate: 3, isFnB: 3 }]);
    // The same booking asked for in the opposite direction has no rating.
    expect(await ratingsOf('LOP', 'SUB')).toEqual([]);
  });

  // The defaults give a Rate of 3 with IsFnB 3 as its reason. Clearing IsFnB leaves no reason, and
  // IsCheckin 1 disagrees with the 3. The DPS case changes Rute along with Arrival, so that it
  // gets past the check on Rute and fails on the flight. The space after "ZV1" keeps a longer
  // number from matching.
  test.each<[string, Partial<TripRatingRequest>]>([
    ['PNR: must be in capitals', { PNR: 'abc123' }],
    ['Rate: needs a reason', { IsFnB: 0 }],
    ['Rate: must be the score', { IsCheckin: 1 }],
    ['Rute: must be the two stations', { Rute: 'SUB-LOP' }],
    ['has no flight', { Arrival: 'DPS', Rute: 'SUB - DPS' }],
    ['has no flight ZV1 ', { Flightnumber: 'ZV1' }],
  ])('is refused: %s', async (reason, changes) => {
    // A string given to `toThrow` needs to be only a part of the message.
    await expect(rate(changes)).rejects.toThrow(reason);
  });
});
