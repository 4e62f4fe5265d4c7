/*
 * Opens airlines in memory and checks what shows only when their parts work together: routing,
 * cross-origin answers, session limits, injected faults and trimmed answers. Each test, and each
 * case of a table, opens its own airline, so no clock, booking or fault carries over to the next.
 * Travellers search before they sell, because a sale is made from a schedule that the search
 * returned.
 */
import { expect, test } from 'vitest';
import type { BookingRecord } from '../contract/reservation.ts';
import type { Sent } from '../contract/sent.ts';
import { controllers } from './controllers.generated.ts';
import { hour } from './frame/clock.ts';
import { openAirline } from './testing/open-airline.ts';
import { airlineOnMonday, daysAhead, traveller, withSeats } from './testing/traveller.ts';

test('no address is answered by two controllers, of which one would never be asked', () => {
  const { world } = openAirline();
  // Hono lists a route once for each handler, so the set drops repeats within one controller. A
  // repeat that is left comes from two controllers.
  const addresses = controllers.flatMap((controller) => [
    ...new Set(controller(world).routes.map(({ method, path }) => `${method} ${path}`)),
  ]);
  expect(addresses.filter((address, index) => addresses.indexOf(address) !== index)).toEqual([]);
});

test.each([
  ['https://localhost', true],
  ['capacitor://localhost', true],
  ['https://elsewhere.test', false],
])('a page from %s may ask: %s', async (origin, may) => {
  // These headers make a preflight, which carries no session signature, so CORS has to answer it
  // ahead of the session check.
  const headers = { origin, 'Access-Control-Request-Method': 'POST' };
  const url = 'https://skyvale.test/api/booking/SellFlights';
  const answer = await openAirline().request(new Request(url, { method: 'OPTIONS', headers }));
  expect(answer.headers.get('Access-Control-Allow-Origin')).toBe(may ? origin : null);
});

test('a session that is idle loses its flights after two hours, and ends after a day', async () => {
  const airline = airlineOnMonday();
  const [idle, busy] = [await traveller(airline), await traveller(airline)];
  const [schedule] = await idle.search('CGK-DPS', daysAhead(airline, 20));
  await idle.sell([withSeats(schedule!, 1)]);
  const wait = async (hours: number) => {
    airline.world.clock.advance(hours * hour);
    await traveller(airline);
  };

  // The flights are still there 1.5 hours after the sale. The next 2.5 hours exceed the limit of
  // two, whether counted from this reading or from the sale.
  await wait(1.5);
  await idle.booking();
  await wait(2.5);
  await expect(idle.booking()).rejects.toThrow('This session holds no flights');
  // Two steps of 13 hours leave one session idle for 26, past the day. The busy one is quiet for
  // 17 hours at most (1.5 + 2.5 + 13), so its searches must still succeed.
  for (const hours of [13, 13]) {
    await wait(hours);
    await busy.search('CGK-DPS', daysAhead(airline, 20));
  }
  await expect(idle.booking()).rejects.toThrow('The booking session has ended');
  const clearing = idle.ask('/api/booking/ClearBookingSession', { Signature: idle.Signature });
  await expect(clearing).rejects.toThrow('401');
});

// The same 504 can mean either outcome: with losesAnswer the sale was made before the answer went
// missing, without it nothing was sold.
test.each([
  { fault: { status: 504 }, told: '504', isSold: false },
  { fault: { status: 504, losesAnswer: true }, told: '504', isSold: true },
  { fault: { losesAnswer: true }, told: 'The answer was lost', isSold: true },
])('a sale under the fault $fault takes effect: $isSold', async ({ fault, told, isSold }) => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const [schedule] = await dewi.search('CGK-DPS', daysAhead(airline, 20));
  airline.faults.add({ path: 'SellFlights', ...fault });

  await expect(dewi.sell([withSeats(schedule!, 1)])).rejects.toThrow(told);
  // Reading the booking is refused while a session holds no flights, so a rejection counts as not
  // sold.
  expect(await dewi.booking().then(Boolean, () => false)).toBe(isSold);
});

test('an answer is without what is empty and may be absent, and keeps all other lists', async () => {
  const airline = airlineOnMonday();
  const guest = await traveller(airline);
  const [schedule] = await guest.search('CGK-DPS', daysAhead(airline, 20));
  await guest.sell([withSeats(schedule!, 1)]);
  const { bookingInfo } = await guest.ask<Sent<BookingRecord>>('/api/booking/GetBookingFromStateAll', {
    RecordLocator: null,
    Signature: guest.Signature,
  });

  const { passengers, journeys, payments } = bookingInfo.booking;
  expect(payments).toEqual([]);
  expect(passengers[0]).not.toHaveProperty('passengerTravelDocuments');
  // Lists must match in length here: exactly one paxSegment, whatever it holds, and a paxBags that
  // is present but empty.
  expect(journeys![0]!.segments[0]).toMatchObject({ paxSegments: [{}], paxBags: [] });
  expect(journeys![0]!.segments[0]).not.toHaveProperty('paxSeats');
});
