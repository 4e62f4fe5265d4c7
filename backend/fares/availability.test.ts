/*
 * Checks that the flights, fares and refusals an airline gives agree with each other, whichever
 * request asks for them. Two tests walk the Timetable directly; the rest start an airline, send a
 * traveller's requests to it and compare the answers, mostly against a plain search. Tests that
 * need an airline start their own, so seats or sessions taken in one don't change the prices in
 * another.
 */
import { expect, test } from 'vitest';
import type { DuoBudgetFlight, LowFareResponse } from '../../contract/availability.ts';
import type { CalendarPriceEntry } from '../../contract/routes.ts';
import { dayOf } from '../frame/days.ts';
import { comingSoon, routeTable } from '../network/route-table.ts';
import { stations } from '../network/stations.ts';
import { Timetable, departs, duration, journeyKey, segmentKey } from '../network/timetable.ts';
import { airlineOnMonday, daysAhead, plainFare, traveller } from '../testing/traveller.ts';

test('two airlines that start on the same day sell the same flights at the same fares', async () => {
  const [one, other] = [airlineOnMonday(), airlineOnMonday()];
  // One date serves both airlines, which works only because they start on the same day.
  const date = daysAhead(one, 50);
  const answers = await Promise.all(
    [one, other].map(async (airline) => (await traveller(airline)).search('SIN-YIA', date)),
  );
  // Without this, two empty answers would count as equal.
  expect(answers[0]![0]!.journeys.length).toBeGreaterThan(2);
  expect(answers[0]).toEqual(answers[1]);
});

test('every flight of a week can be found again by its key and arrives after it has left', () => {
  const timetable = new Timetable();
  const monday = dayOf('2027-03-01');
  const keys = new Set<string>();
  for (let day = monday; day < monday + 7; day++)
    for (const [one, other] of routeTable)
      for (const [from, to] of [[one, other] as const, [other, one] as const])
        for (const flights of timetable.itineraries(from, to, day)) {
          expect(flights.map((flight) => timetable.find(segmentKey(flight)))).toEqual(flights);
          expect(duration(flights)).toBeGreaterThan(30);
          // A single flight has no second departure, so 1 stands in and passes. For a connection,
          // the second flight must leave after the first.
          expect(flights[1] ? departs(flights[1]) - departs(flights[0]!) : 1).toBeGreaterThan(0);
          // Screens join keys by "." and "^" and read the origin between "~~" and "~".
          expect(journeyKey(flights)).toMatch(new RegExp(`^ZV\\d+[^.^]*~~${from}~`));
          keys.add(journeyKey(flights));
        }
  // The set drops duplicates, so keys that collide lower the count, as an empty timetable would.
  expect(keys.size).toBeGreaterThan(3000);
});

test('every station on offer can be reached, and left again, in any week', () => {
  const timetable = new Timetable();
  const week = [...Array(7).keys()].map((days) => dayOf('2027-03-01') + days);
  const isFlown = (from: string, to: string) =>
    week.some((day) => timetable.itineraries(from, to, day).length);
  // A pair is listed when either direction is never flown that week, so a route missing one way
  // shows up both ways.
  const unflown = stations.flatMap(({ code: from }) =>
    timetable
      .destinations(from)
      .filter((to) => !isFlown(from, to) || !isFlown(to, from))
      .map((to) => [from, to]),
  );
  // Order counts here: the pairs come out in the order of the stations and their destinations, and
  // comingSoon has to match it.
  expect(unflown).toEqual(
    comingSoon.flatMap(([one, other]) => [
      [one, other],
      [other, one],
    ]),
  );
});

test("the calendar's price of a day is the lowest that the search for it shows", async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  // Both ends are included: days 3 to 9 make the seven entries expected below.
  const days = { st: daysAhead(airline, 3), ed: daysAhead(airline, 9) };
  for (const route of ['CGK-DPS', 'TJQ-LBJ', 'DPS-PER']) {
    const [dep, arr] = route.split('-') as [string, string];
    const query = new URLSearchParams({ dep, arr, ...days });
    const calendar = await dewi.ask<CalendarPriceEntry[]>(`/api/booking/GetNewCalendarPrice?${query}`);
    expect(calendar).toHaveLength(7);
    for (const { date, price } of calendar) {
      const [schedule] = await dewi.search(route, date.slice(0, 10));
      // Flights without seats still carry fares, so they are left out of the minimum. If none had
      // seats, Math.min would give Infinity and the comparison would fail.
      const prices = schedule!.journeys
        .map(({ segments }) => plainFare(segments[0]!.fares))
        .filter(({ seatLeft }) => seatLeft)
        .map(({ paxFares }) => paxFares[0]!.totalFixAMount - paxFares[0]!.discountAmount);
      // The calendar counts in thousands of rupiah: 1234.5 stands for 1,234,500. The product may
      // be off by a rounding error, hence toBeCloseTo.
      expect(price * 1000).toBeCloseTo(Math.min(...prices));
    }
  }
});

// FareDesk.offer sells both V and K down to the last seat: V skips the check of the load, and K
// closes only at a load of 1.
test.each(['V', 'K', undefined])(
  'the days around a search in class %s cost what it shows',
  async (FareClass) => {
    const airline = airlineOnMonday();
    // The rest pattern copies own properties only, so search and ask must not live on a prototype.
    const { Signature, ...dewi } = await traveller(airline);
    const day = daysAhead(airline, 20);
    const [schedule] = await dewi.search('CGK-SUB', day, { Adult: 1 }, { FareClass });
    const prices = schedule!.journeys.map(({ totalAmountWithTax }) => totalAmountWithTax);
    // No FareClass is sent here. Signature ties the request to the search above, which therefore
    // has to run first.
    const { journeyDateMarkets } = await dewi.ask<LowFareResponse>('/api/booking/GetLowFareAvailability', {
      ...{ Departure: 'CGK', Arival: 'SUB', BeginDate: day, EndDate: day, Adult: 1, Child: 0, Infant: 0 },
      ...{ DisplayCurrencyCode: 'IDR', Signature },
    });
    expect(journeyDateMarkets[0]!.journeys[0]!.totalAmountWithTax).toBe(Math.min(...prices));
  },
);

test('a sold-out flight is shown without a price and can not be bought', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  // So far ahead, made-up demand is at most 1.05 * (0.12 + 0.88 * exp(-200 / 28)), about 13% of
  // the seats. Only a flight in alwaysFull is sold out by then.
  const [schedule] = await dewi.search('CGK-DPS', daysAhead(airline, 200));
  // flightInfo and journeys run in parallel, so one index serves both.
  const index = schedule!.info.flightInfo.findIndex(({ flightNumber }) => flightNumber === 'ZV102');
  const journey = schedule!.journeys[index]!;
  expect(schedule!.info.flightInfo[index]).toMatchObject({ price: 0 });
  expect(schedule!.info.flightInfo[index]).not.toHaveProperty('fareClasses');
  // One fare for each kind that FareDesk.offers knows; a kind without seats stays in the list with
  // 0.
  expect(journey.segments[0]!.fares.map(({ seatLeft }) => seatLeft)).toEqual([0, 0, 0]);
  await expect(dewi.sell([journey])).rejects.toThrow('400 Flight ZV102 is sold out.');
});

test('each flight within a budget can be searched alone, at a fare within the budget before any discount', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const [Date, Price] = [daysAhead(airline, 15), 1_000_000];
  const flights = await dewi.ask<DuoBudgetFlight[]>('/api/booking/GetAvailabilityDUO', {
    Departure: 'CGK',
    Date,
    Price,
    PromoCode: '',
  });
  expect(flights.length).toBeGreaterThan(3);
  for (const { arrivalCodeStation, flightNumber, classOfService } of flights) {
    // Class A is not among bookingClasses, so a search finds it only when it is named.
    const alone = { FlightNo: flightNumber, FareClass: classOfService };
    const [schedule] = await dewi.search(`CGK-${arrivalCodeStation}`, Date, { Adult: 1 }, alone);
    const [journey, ...others] = schedule!.journeys;
    expect(others).toEqual([]);
    expect(journey!.journeySellKey).toContain(flightNumber);
    // totalFixAMount is the price before the discount, as flightsWithin compares it: 950,000 after
    // a discount of 100,000 counts as 1,050,000 and doesn't fit.
    expect(journey!.segments[0].fares[0]!.paxFares[0]!.totalFixAMount).toBeLessThanOrEqual(Price);
  }
});

test('the budget that the form proposes leads out of Jakarta on every day of the year', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const daysWithout: string[] = [];
  // Day 365 is the last on sale; FareDesk.itineraries returns nothing beyond it.
  for (let days = 1; days <= 365; days++) {
    // On a domestic flight from CGK without an offer, a fare of 320,000 comes to 490,200 with VAT,
    // insurance and airport charge. The next step, 330,000, comes to 501,300 and is too dear.
    const search = { Departure: 'CGK', Date: daysAhead(airline, days), Price: 500_000, PromoCode: null };
    const flights = await dewi.ask<DuoBudgetFlight[]>('/api/booking/GetAvailabilityDUO', search);
    // Days are collected rather than checked one by one, so a failure names them all.
    if (!flights.length) daysWithout.push(search.Date);
  }
  expect(daysWithout).toEqual([]);
}, 30_000);

// Each row holds a title, the fields that replace those of a valid search, and the start of the
// expected sentence.
test.each([
  ['no destination', { Arival: null }, 'Please choose a destination.'],
  ['the same place twice', { Arival: 'CGK' }, 'Origin and destination must differ.'],
  ['an unknown place', { Arival: 'XXX' }, 'There is no station "XXX".'],
  [
    'a return before the departure',
    { Trip: 'RoundTrip', ReturnDate: '2020-01-01' },
    'The return must not be before',
  ],
  ['children alone', { Adult: 0, Child: 2 }, 'Children need an adult'],
  ['a count that is no number', { Adult: null }, 'Adult: Invalid input'],
  ['a day that never comes', { Date: '2027-02-29' }, 'Date: must be a day'],
  ['a session that never was', { Signature: 'x' }, 'The booking session has ended.'],
] as const)(
  'a search for %s is refused with a sentence, never as unauthorised',
  async (_, wrong, sentence) => {
    const airline = airlineOnMonday();
    const dewi = await traveller(airline);
    // toThrow looks for a part of the message, so the beginning of a sentence is enough. The 400
    // in front rules out a 401, even for the unknown session.
    await expect(
      dewi.search('CGK-DPS', daysAhead(airline, 5), { Adult: 1 }, wrong as object),
    ).rejects.toThrow(`400 ${sentence}`);
  },
);
