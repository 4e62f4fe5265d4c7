import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import * as fc from 'fast-check';
import { newAirline, useAirline } from '../../../testing/airline';
import { now } from '../../../testing/hub';
import { handedOver, openSchedule } from '../../../testing/schedule-page';
import { guestRoad, memberRoad } from '../../booking/road';
import { dayFromNow } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { HUB } from './engine/hub';
import { HubStore } from './engine/hub.store';
import { guestHub, memberHub } from './hubs';

const roads = { guest: { road: guestRoad, hub: guestHub }, member: { road: memberRoad, hub: memberHub } };
const packages = ['REG', 'KRV', 'BPX'];

/** Seniors pay the price for adults, which the cards show. */
const wishes = fc.record({
  who: fc.constantFrom('guest' as const, 'member' as const),
  route: fc.constantFrom('CGK-DPS', 'SUB-CGK', 'CGK-SIN', 'KNO-DPS', 'SUB-LOP'),
  days: fc.integer({ min: 20, max: 200 }),
  party: fc.record({ Adult: fc.integer({ min: 1, max: 3 }), Elderly: fc.nat(1) }),
  /** For each direction, the position of the chosen journey in the list. */
  journeys: fc.array(fc.nat(9999), { minLength: 1, maxLength: 2 }),
});
type Wishes = typeof wishes extends fc.Arbitrary<infer Value> ? Value : never;

async function buy(code: string, isConnection: boolean, wished: Wishes): Promise<void> {
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  const { world } = newAirline({ now });
  const { who, route, days, party, journeys } = wished;
  const { road, hub } = roads[who];
  TestBed.configureTestingModule({ providers: [{ provide: HUB, useValue: hub }, HubStore] });
  const [Departure, Arival = ''] = route.split('-');
  const trip = { Departure, Arival, Date: dayFromNow(days), ReturnDate: dayFromNow(days + 4), ...party };
  const Trip = journeys.length > 1 ? 'RoundTrip' : 'OneWay';
  const { store, pageState } = await openSchedule(road, { ...trip, Trip }, code);

  let shown = 0;
  for (const place of journeys) {
    const offered = store
      .availableFlightJourney()
      .filter((item) => !item.isFullyBooked && item.journey.segments.length > 1 === isConnection);
    fc.pre(offered.length > 0);
    const item = offered[place % offered.length]!;
    shown += item.price!.now;
    store.chooseJourney(item);
    expect(store.taken()?.price).toBe(item.price!.now);
    // The page goes on after a moment, so that the traveller sees the choice.
    await vi.advanceTimersByTimeAsync(500);
  }
  await handedOver();
  const { Signature } = pageState.read(FLIGHT_SELECTION)!.requestBooking;
  for (const { name } of world.reservations.current(Signature).travellers) name.firstName = 'Sari';

  const total = shown * (party.Adult + party.Elderly);
  const extras = TestBed.inject(HubStore);
  await extras.enter();
  expect(extras.total()).toBe(total);
  await extras.goToPayment();
  expect(TestBed.inject(Router).url).toBe(hub.payment);
  const { booking } = pageState.read(PAYMENT_HANDOVER)!.dataSummary!.bookingInfo;
  expect(booking.bookingSum.balanceDue).toBe(total);
  await extras.enter();
  expect(extras.total()).toBe(total);
}

describe('what the cards show is what the extras come to and the airline charges', () => {
  useAirline();
  beforeEach(() => {
    clock.set(now);
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  });
  afterEach(() => {
    clock.reset();
    vi.useRealTimers();
  });

  it.each(
    packages.flatMap((code) => [
      { code, flights: 'one flight', isConnection: false },
      { code, flights: 'a connection', isConnection: true },
    ]),
  )('for $flights in $code', { timeout: 60_000 }, async ({ code, isConnection }) => {
    await fc.assert(
      fc.asyncProperty(wishes, (wished) => buy(code, isConnection, wished)),
      { numRuns: 8 },
    );
  });
});
