import * as fc from 'fast-check';
import type { DemoName } from '../../../backend/demo/trips';
import { sum } from '../../../backend/fares/charges';
import { departs } from '../../../backend/network/timetable';
import { balanceOf, type Booking, type Fee, flightsOf } from '../../../backend/reservations/booking';
import type { World } from '../../../backend/world';
import { newAirline, useAirline } from '../../testing/airline';
import { chooseFestivalTrip, chooseTrip, hold, pay } from '../../testing/life/buying';
import { addExtras, checkIn, move, tap, upgrade } from '../../testing/life/changes';
import { type Extra, shop } from '../../testing/life/extras';
import { seatsOf, servicesOf, soldTwice } from '../../testing/life/holdings';
import { hearRefusals, letIn, visit } from '../../testing/life/visit';
import { clock } from '../core/dates/clock';
import { Logger, LogLevel } from '../core/log/logger';

/*
 * A booking is made, and then changed time and again, even after its first flight has left. What was paid
 * stays on it, what is due can be paid, nothing is on it twice, and no page admits a traveller whom the next
 * one refuses. The app is used through the stores of its pages. What it refuses beforehand isn't a step.
 */

const now = '2027-03-01T02:00:00Z';
const demos: DemoName[] = ['return', 'corporate', 'agent', 'connecting', 'crestline', 'threeJourneys'];

/** The last one's company adds a bag to each purchase for the booking "corporate". */
const who = fc.constantFrom('guest', 'member', 'andi@skyvale.test');
/** Selects one of the free flights. */
const place = fc.nat(99);
/** 0 is the way there, 1 the way back. */
const way = fc.nat(1);
const ways = fc.subarray([0, 1], { minLength: 1 });
const kind = fc.constantFrom<Extra['kind']>('seat', 'baggage', 'meals', 'dining');
const extras = fc.array(fc.record({ kind, way }), { minLength: 1, maxLength: 3 });

/** Extras that are added and held, but not paid. The traveller removes them before anything is paid. */
const regrets = fc.option(extras);

const steps = fc.oneof(
  { weight: 3, arbitrary: fc.record({ does: fc.constant('move'), who, ways, place, regrets, payer: who }) },
  { weight: 3, arbitrary: fc.record({ does: fc.constant('upgrade'), who, ways, regrets, payer: who }) },
  { weight: 3, arbitrary: fc.record({ does: fc.constant('add'), who, extras }) },
  { weight: 2, arbitrary: fc.record({ does: fc.constant('regret'), who, regrets, payer: who }) },
  { weight: 2, arbitrary: fc.record({ does: fc.constant('check in'), who, way }) },
  { weight: 2, arbitrary: fc.record({ does: fc.constant('fly') }) },
);
const lives = fc.record({
  begins: fc.constantFrom(...demos, 'economy', 'premium', 'festival'),
  /** Until the flights of a new booking. Some things need 48 hours' notice. */
  days: fc.constantFrom(1, 20),
  /** With two places, the traveller comes back from payment and chooses other flights. */
  places: fc.array(place, { minLength: 1, maxLength: 2 }),
  extras: fc.option(extras),
  steps: fc.array(steps, { maxLength: 5 }),
});
type Life = typeof lives extends fc.Arbitrary<infer Value> ? Value : never;
type Step = Life['steps'][number];

async function live({ extras, steps, ...trip }: Life): Promise<void> {
  const { begins } = trip;
  clock.set(now);
  const { world, demo } = newAirline({ now });
  hearRefusals();
  const { reservations } = world;

  async function buy(): Promise<string> {
    const isFestival = begins === 'festival';
    let chosen: string[] = [];
    const goOn = async () => (chosen = await shop(isFestival ? 'festival' : 'guest', extras ?? []));
    await visit('guest');
    const code = await letIn('Purchase', async () => {
      await (isFestival ? chooseFestivalTrip : chooseTrip)(trip, reservations, goOn);
      return pay(reservations);
    });
    holds(reservations.find(code), chosen);
    return code;
  }

  async function take(step: Step): Promise<void> {
    if (step.does === 'fly') return passDeparture(world, reservations.find(code));
    await visit(step.who);
    if (step.does === 'check in') return checkIn(code, step.way);
    if (step.does === 'add') {
      const chosen = await addExtras(code, step.extras);
      if (chosen.length) await letIn('Payment of extras', () => pay(reservations));
      return holds(reservations.find(code), chosen);
    }
    if (step.does === 'move') await move(code, step.ways, step.place);
    if (step.does === 'upgrade') await upgrade(code, step.ways);
    if (step.regrets) await regret(step.regrets);
    if (balanceOf(reservations.find(code)) <= 0) return;
    // A guest may not see what an agency's booking costs: who has changed it pays.
    await visit(begins === 'agent' ? step.who : step.payer);
    expect(await tap(code, (actions, shown) => actions.payNow(shown)), 'What is due can be paid').toBe(true);
    await letIn('Payment', () => pay(reservations));
  }

  async function regret(extras: readonly Extra[]): Promise<void> {
    const before = reservations.find(code);
    const chosen = await addExtras(code, extras);
    if (!chosen.length) return;
    await letIn('Payment of extras', () => hold(reservations));
    // A cheaper seat in place of a paid one may have paid for the rest.
    if (balanceOf(reservations.find(code)) <= 0) return;
    await letIn('Removal of extras', () => tap(code, (actions, shown) => actions.removeUnpaidExtras(shown)));
    takesBack(before, reservations.find(code));
  }

  const code = demos.includes(begins as DemoName) ? demo.booking(begins as DemoName).code : await buy();
  for (const step of steps) {
    const before = structuredClone(reservations.find(code));
    await take(step);
    keepsPromises(before, reservations.find(code));
  }
}

function keepsPromises(before: Booking, after: Booking): void {
  const premium = ({ journeys }: Booking) =>
    journeys.flatMap((journey, way) => (journey.package === 'KRV' ? [way] : []));
  expect(without(premium(before), premium(after)), 'No longer in the premium class').toEqual([]);
  expect(without(servicesOf(before), servicesOf(after)), 'Paid, and no longer on the booking').toEqual([]);
  expect(soldTwice(after), 'Sold twice').toEqual([]);
  expect(balanceOf(after), 'Still due').toBeLessThanOrEqual(0);
}

/** What is free may stay, and so may a better seat in place of another: the difference is due. */
function takesBack(before: Booking, after: Booking): void {
  const named = ({ flight, traveller, code }: Pick<Fee, 'flight' | 'traveller' | 'code'>) =>
    `${flight} ${traveller} ${code}`;
  const held = [...before.fees, ...before.seats.map((seat) => ({ ...seat, code: 'SEAT' }))].map(named);
  const charged = after.fees.filter(({ charges }) => sum(charges) > 0).map(named);
  expect(without(charged, held), 'Neither paid nor removed').toEqual([]);
  expect(without(servicesOf(before), servicesOf(after)), 'Removed with the extras').toEqual([]);
}

function holds(booking: Booking, chosen: readonly string[]): void {
  const held = [...servicesOf(booking), ...seatsOf(booking)];
  expect(without(chosen, held), 'Chosen and paid, and not on the booking').toEqual([]);
}

function without<Item>(items: readonly Item[], others: readonly Item[]): Item[] {
  return items.filter((item) => !others.includes(item));
}

/** The next flight has just left, for the airline and the app. */
function passDeparture(world: World, booking: Booking): void {
  const departures = flightsOf(booking).map(({ flight }) => departs(flight));
  const next = departures.find((time) => time > clock.now().getTime());
  if (!next) return;
  const justAfter = new Date(next + 60_000);
  world.clock.set(justAfter);
  clock.set(justAfter);
}

describe('a whole life', () => {
  useAirline();
  beforeEach(() => {
    Logger.level = LogLevel.Off;
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  });
  afterEach(() => {
    Logger.level = LogLevel.Debug;
    clock.reset();
    vi.useRealTimers();
  });

  it('keeps what was paid, and leads nobody to a closed door', { timeout: 600_000 }, () =>
    fc.assert(fc.asyncProperty(lives, live), { numRuns: 200 }),
  );
});
