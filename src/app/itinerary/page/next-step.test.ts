/*
 * Runs `nextStepOf` on bookings from the demo airline, read through the real `BookingLookup`. The
 * first table takes them as they are; the second records check-ins in the airline's world first,
 * and `stepOn` reads the booking only afterwards. Payment goes before check-in: "unpaidExtras"
 * gives "pay".
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { DemoName } from '../../../../backend/demo/trips';
import { segmentKey } from '../../../../backend/network/timetable';
import { useMorning } from '../../../testing/booking-change';
import { signIn } from '../../../testing/payment-step';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { type NextStep, nextStepOf } from './next-step';

const airline = useMorning();

it.each<[DemoName, NextStep | undefined]>([
  ['held', 'pay'],
  ['unpaidExtras', 'pay'],
  ['lapsed', undefined],
  ['direct', 'checkIn'],
  ['family', 'checkIn'],
  ['halfFlown', 'checkIn'],
  ['lastOfThree', 'checkIn'],
  ['agent', 'checkIn'],
  ['leavesIn40Minutes', undefined],
  ['international', undefined],
  ['freeOfCharge', undefined],
  ['checkedIn', undefined],
  ['inTheAir', undefined],
  ['noShow', undefined],
  ['flown', undefined],
])('on "%s", the next step is %s', async (name, next) => {
  expect(await stepOn(name)).toBe(next);
});

/** The first `done` passengers have checked in for `journeys` journeys. Check-in offers only the next two. */
it.each<{ name: DemoName; done: number; journeys?: number; lastSeat?: string; next?: NextStep }>([
  { name: 'family', done: 2, next: 'checkIn' },
  { name: 'family', done: 2, lastSeat: '11A' },
  { name: 'family', done: 3 },
  { name: 'threeJourneys', done: 1, next: 'checkIn' },
  { name: 'threeJourneys', done: 1, journeys: 2 },
])('once some have checked in, as in %j', async ({ name, done, journeys = 1, lastSeat, next }) => {
  const { demo, world } = airline();
  const at = world.reservations.now();
  world.reservations.amend(demo.booking(name).code, (booking) => {
    // Only the first flight of each journey is marked. That is enough for these cases, as the last
    // row shows: with two of three journeys done, the third isn't offered yet.
    const flights = booking.journeys.slice(0, journeys).map((journey) => journey.flights[0]!.flight);
    for (const flight of flights.map(segmentKey)) {
      for (const { number } of booking.travellers.slice(0, done))
        booking.checkIns.push({ traveller: number, flight, at, sequence: number + 1 });
      // The seat goes to the traveller numbered `done`, the one after those just checked in when
      // numbers count from 0. With seat 11A, that traveller no longer makes check-in the next
      // step.
      if (lastSeat) booking.seats.push({ traveller: done, flight, designator: lastSeat });
    }
  });
  expect(await stepOn(name)).toBe(next);
});

async function stepOn(name: DemoName): Promise<NextStep | undefined> {
  await signIn('guest');
  const { code } = airline().demo.booking(name);
  const whole = { session: 'fresh', paths: 'plain', beside: ['ticket', 'miles'] } as const;
  return nextStepOf(await firstValueFrom(TestBed.inject(BookingLookup).find(code, whole)));
}
