/*
 * Buys random trips from the schedule to the payment page and checks that the price stays the same
 * throughout. `buy` sums the listed prices of the chosen flights, enters the passengers, compares
 * the sum with the total of the extras, adds a bag and compares again with the balance due in the
 * booking. The sum is kept apart from the app's own totals, so it must grow by each thing that is
 * bought.
 */
import type { WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import * as fc from 'fast-check';
import { newAirline, useAirline } from '../../../testing/airline';
import { now } from '../../../testing/hub';
import { handedOver, openSchedule } from '../../../testing/schedule-page';
import { providePassengerStep } from '../../booking/passengers/passenger-step';
import { PassengerSubmission } from '../../booking/passengers/passenger-submission.service';
import { PassengersStore } from '../../booking/passengers/passengers.store';
import type { Person } from '../../booking/passengers/sheet/situation';
import { guestStep, memberStep } from '../../booking/passengers/steps';
import { guestRoad, memberRoad } from '../../booking/road';
import type { ScheduleJourneyItem } from '../../booking/schedule/rules/journey-list';
import { promotionFlags } from '../../booking/schedule/rules/promotions';
import { SsrItemState } from '../../core/constants/enums';
import { dayFromNow } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { oneOf } from '../../travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../travel/add-ons/offers';
import { takesNoMoney } from '../../travel/flights/flight-selection';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { HUB } from './engine/hub';
import { HubStore } from './engine/hub.store';
import { guestHub, memberHub } from './hubs';

const roads = {
  guest: { road: guestRoad, step: guestStep, hub: guestHub, code: 'LTFRB' },
  member: { road: memberRoad, step: memberStep, hub: memberHub, code: 'JZWUWSI' },
};
const packages = ['REG', 'KRV', 'BPX'];
/** The only routes with flights that are paid with vouchers. */
const voucherRoutes = ['SUB-DPS', 'DPS-KUL'];

/**
 * There is at least one adult and at most one infant, so no infant is without an adult.
 */
const wishes = fc.record({
  who: fc.constantFrom('guest' as const, 'member' as const),
  route: fc.constantFrom('CGK-DPS', 'SUB-CGK', 'CGK-SIN', 'KNO-DPS', 'SUB-LOP', 'SOC-KUL', ...voucherRoutes),
  days: fc.integer({ min: 20, max: 200 }),
  party: fc.record({
    Adult: fc.integer({ min: 1, max: 3 }),
    Elderly: fc.nat(1),
    Child: fc.nat(1),
    Infant: fc.nat(1),
  }),
  /** What the traveller types as a promo code. */
  typed: fc.constantFrom('', 'TERBANG10', 'LIBURAN15'),
  /** The promotion whose flights are chosen, if there are any. */
  mark: fc.constantFrom('isYoungra' as const, 'isRozuzPromo' as const, 'isBXVPromo' as const),
  /** For each direction, the position of the chosen journey in the list. */
  journeys: fc.array(fc.nat(9999), { minLength: 1, maxLength: 2 }),
});
type Wishes = typeof wishes extends fc.Arbitrary<infer Value> ? Value : never;

/** What the listed fares come to for the whole party. */
function listedPrice(
  { price, fares }: ScheduleJourneyItem,
  { Adult, Elderly, Child, Infant }: Wishes['party'],
): number {
  // Called for all four types even if the party has none of one, so the first fare must list each
  // of them.
  const fare = (type: string) => fares[0]!.paxFares.find(({ paxType }) => paxType === type)!.totalAmount;
  // Those of the premium class, which come with a seat.
  const services = price!.now - fare('ADT');
  // If an adult pays 1000 with a fare of 900, the services come to 100. With a child's fare of 800
  // and an infant's of 90, two adults, a child and an infant pay 2000 + 900 + 90 = 2990. An infant
  // gets no seat and so no services.
  return (
    Adult * price!.now +
    Elderly * (fare('SRC') + services) +
    Child * (fare('CHD') + services) +
    Infant * fare('INF')
  );
}

/** Goes through the passenger step, which may apply a promotion. */
async function enterPassengers(): Promise<void> {
  const passengers = TestBed.inject(PassengersStore);
  passengers.enter();
  const person = { FirstName: 'Sari', LastName: 'Wulandari', DocNumberId: 'B1234567', DocIssue: 'ID' };
  // Stands in for the form: it fills the person's signal with the same valid details for everybody
  // and keeps the rest, such as the type of passenger.
  vi.spyOn(TestBed.inject(Overlays), 'sheet').mockImplementation(async (_opener, _sheet, { Datapax }) => {
    (Datapax as WritableSignal<Person>).update((one) => ({ ...one, ...person, DocExp: dayFromNow(3000) }));
    return {};
  });
  for (const place of passengers.paxes().keys()) await passengers.editPax(place);
  await TestBed.inject(PassengerSubmission).next();
}

async function buy(code: string, isConnection: boolean, wished: Wishes): Promise<void> {
  // One test calls this many times, while `beforeEach` runs only once. Modules, storage and
  // airline are therefore renewed here, or a run would find the booking of the one before.
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  newAirline({ now });
  const { who, route, days, party, typed, mark, journeys } = wished;
  const { road, step, hub, code: own } = roads[who];
  TestBed.configureTestingModule({
    providers: [
      ...[{ provide: HUB, useValue: hub }, HubStore],
      ...[providePassengerStep(step), PassengersStore, PassengerSubmission],
    ],
  });
  const [Departure, Arival = ''] = route.split('-');
  // The return date is set even for one way, where `Trip` tells that it does not count.
  const trip = { Departure, Arival, Date: dayFromNow(days), ReturnDate: dayFromNow(days + 4), ...party };
  const isRoundTrip = journeys.length > 1;
  const Trip = isRoundTrip ? 'RoundTrip' : 'OneWay';
  const { store, search, pageState } = await openSchedule(
    road,
    { ...trip, Trip, PromoCode: typed || own },
    code,
  );
  // Confirms every alert, so that the purchase goes on, and records the headers for the check
  // further down.
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue('confirm');

  let total = 0;
  for (const [direction, place] of journeys.entries()) {
    // Leaves out full flights and keeps either connections or single flights: two segments give
    // true, which must equal `isConnection`.
    const offered = store
      .availableFlightJourney()
      .filter((item) => !item.isFullyBooked && item.journey.segments.length > 1 === isConnection);
    // Discards the wish, without failing, if this direction has no such flight. This also keeps
    // the remainder below from dividing by zero.
    fc.pre(offered.length > 0);
    const marked = offered.filter(
      ({ info }) => promotionFlags(info, direction, isRoundTrip, search.promotions())[mark],
    );
    // Prefers flights of the wished promotion, but takes any if none has it.
    const choices = marked.length ? marked : offered;
    // Turns any number into a valid position: with 7 choices, 9999 gives position 3.
    const item = choices[place % choices.length]!;
    total += listedPrice(item, party);
    store.chooseJourney(item);
    // This is the price for one adult, whereas `total` counts the whole party.
    expect(store.taken()?.price).toBe(item.price!.now);
    // The page goes on after a moment, so that the traveller sees the choice.
    await vi.advanceTimersByTimeAsync(500);
  }
  await handedOver();
  const isWarned = alert.mock.calls.some(([{ header }]) => header === 'payment.obstacle.promotion');
  // Holds in one direction only: a warning implies such a route, but a flight on that route need
  // not cause one.
  if (isWarned) expect(voucherRoutes).toContain(route);
  await enterPassengers();
  expect(TestBed.inject(Router).url).toBe(road.pages.extras);

  const extras = TestBed.inject(HubStore);
  await extras.enter();
  // The passenger step may have applied a promotion by now, and still the sum must be what the
  // cards showed.
  expect(extras.total()).toBe(total);
  extras.change(({ journeys: [journey] }) => {
    // Takes the price from the journey's own offer, as it is not the same for every route.
    const price = priceOf(getSsrDetail(journey!.offer, 'XB15'))!;
    const bag = { ...oneOf('XB15', price), state: SsrItemState.NEW, totalWeight: 15 };
    journey!.segments[0]!.passenggers[0]!.bagSsrs = [bag];
    total += price;
  });
  await extras.goToPayment();
  expect(TestBed.inject(Router).url).toBe(hub.payment);
  const { dataSummary, keySelected } = pageState.read(PAYMENT_HANDOVER)!;
  const { booking } = dataSummary!.bookingInfo;
  // The bag is included, so this also proves that it was booked before the payment page opened.
  expect(booking.bookingSum.balanceDue).toBe(total);
  if (typed) expect(booking.typeOfSale.promotionCode).toBe(typed);
  // By this, the payment page decides whether to offer a card.
  expect(keySelected!.some(takesNoMoney)).toBe(isWarned);
  // Comes back as from the payment page. The bag is part of the booking by now and must be neither
  // lost nor counted twice.
  await extras.enter();
  expect(extras.total()).toBe(total);
}

describe('what the cards show is what the extras come to and the airline charges', () => {
  useAirline();
  beforeEach(() => {
    clock.set(now);
    // Fakes only intervals, which the pause after choosing a journey needs. Promises and
    // `setTimeout` go on in real time.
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
  )('for $flights in $code', async ({ code, isConnection }) => {
    // Each of the six cases makes 15 purchases; discarded wishes do not count towards them.
    await fc.assert(
      fc.asyncProperty(wishes, (wished) => buy(code, isConnection, wished)),
      { numRuns: 15 },
    );
  });
});
