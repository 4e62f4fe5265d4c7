/*
 * Checks with random plans that the airline's booking ends up holding just what was chosen in a
 * hub, whatever failed on the way. `rounds` generates the plans; `walk` plays one against a
 * simulated airline, making choices, tapping "Payment" twice and sometimes injecting a fault.
 * Beside the hub, `walk` keeps its own record of the choices, and compares it with the booking and
 * the totals each time that the payment page is reached. The tables above them say which add-ons,
 * faults and hubs take part.
 */
import { TestBed } from '@angular/core/testing';
import * as fc from 'fast-check';
import type { Fault } from '../../../../backend/frame/faults';
import { newAirline, useAirline } from '../../../testing/airline';
import { now, prepareHub, servicesOf } from '../../../testing/hub';
import { SsrItemState, SurpriseSsrState } from '../../core/constants/enums';
import { CurrencyService } from '../../core/money/currency.service';
import { type AddOnItem, type AddOnPassenger, oneOf } from '../../travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../travel/add-ons/offers';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import type { Hub } from './engine/hub';
import { festivalHub, guestHub, memberHub, retailHub } from './hubs';
import type { AddOn } from './openers/flows';
import type { Openers } from './openers/opener';
import { guestOpeners, memberOpeners, retailOpeners } from './openers/openers';

// The sample family flies out on segments 0 and 1, and back on segment 2.
const segments = [0, 1, 2];
/**
 * The segment that opens each journey: 0 on the way out, 2 on the way back.
 */
const firstSegments = [0, 2];
const passengers = [0, 1, 2];

/** How a flow writes an add-on into a passenger's record; with no items, how it takes the choice back. */
interface Choice {
  /** The possible choices, of which only one can be made. */
  codes: string[][];
  /**
   * The segments on which a plan may make this choice.
   */
  on: number[];
  write: (passenger: AddOnPassenger, items: AddOnItem[]) => unknown;
}

/** Seats and insurance are chosen in ways of their own. */
type Kind = Exclude<AddOn, 'seat' | 'insurance'>;

const { NEW } = SsrItemState;
/**
 * With no items, each `write` must leave a value that means "nothing chosen": null, an empty list,
 * or a count of 0 for the wrapping.
 */
const addOns = {
  meals: {
    codes: [['MLNG', 'MLRD'], ['MLRD']],
    on: segments,
    write: (one, items) => (one.mealSsrCodes = items),
  },
  baggage: {
    codes: [['XB15'], ['XB20']],
    on: firstSegments,
    write: (one, items) => (one.bagSsrs = items.map((item) => ({ ...item, state: NEW, totalWeight: 15 }))),
  },
  lounge: { codes: [['LHX'], ['APHL']], on: [0], write: (one, [item]) => (one.loungeSsr = item ?? null) },
  swab: {
    codes: [['DDS1'], ['DDS2']],
    on: firstSegments,
    write: (one, [item]) => (one.pcrSwabSsr = item ?? null),
  },
  paxService: { codes: [['PSJD']], on: firstSegments, write: (one, items) => (one.paxServiceSsr = items) },
  wondera: {
    codes: [['SID2'], ['SID2', 'SID3']],
    on: firstSegments,
    write: (one, items) =>
      (one.surpriseSsrs = items.map((item) => ({ ...item, note: 'Sari', state: SurpriseSsrState.NEW }))),
  },
  wrapping: {
    codes: [['WRPZ'], ['WRPZ', 'WRPZ']],
    on: firstSegments,
    // The wrapping is one entry with a count, so two `WRPZ` codes become `wrapCount: 2`.
    write: (one, items) => (one.valewrapSsr = [{ ssrCode: 'WRPZ', wrapCount: items.length }]),
  },
  souvra: { codes: [['SVR1']], on: segments, write: (one, items) => (one.souvraSsrCodes = items) },
  rapid: { codes: [['RPD']], on: firstSegments, write: (one, [item]) => (one.rapidTestSsr = item ?? null) },
  dining: {
    codes: [
      ['DXR1', 'DXM1', 'DXS1', 'DEX'],
      ['DXR1', 'DXM2', 'DXS1', 'DEX'],
    ],
    on: [2],
    // `DEX`, the fourth code, isn't written into the record, yet it is expected in the booking:
    // the sale has to add it.
    write: (one, items) => (one.dexSsrCodes = items.slice(0, 3)),
  },
} satisfies Record<Kind, Choice>;

/**
 * The faults hit the sale, the reading of the booking, or the cancelling. `unread` needs three
 * failures, because `getBookingFromState` retries twice: with fewer, a retry would succeed and
 * hide the fault.
 */
const failures = {
  refused: { path: 'SellByOtherSsr', status: 400 },
  broken: { path: 'SellByOtherSsr', status: 500 },
  lost: { path: 'SellByOtherSsr', status: 504, losesAnswer: true },
  unread: { path: 'GetBookingFromStateAll', status: 500, times: 3 },
  kept: { path: 'CancelSsr', status: 500 },
  returned: { path: 'CancelSsr', status: 504, losesAnswer: true },
  stays: { path: 'CancelSsr', status: 400 },
  ignored: { path: 'CancelSsr', status: 200 },
} satisfies Record<string, Fault>;

interface Row {
  name: string;
  hub: Hub;
  openers: Openers;
  /** The insurance, and the segments that it is sold on. */
  insurance: Record<string, number[]>;
  /** What the rules add for everybody on every segment. */
  added: string[];
}

/**
 * `SSD` covers only the two outbound segments, so for three passengers it gives 2 × 3 = 6 expected
 * lines, and the others 9 each.
 */
const products = { SSD: [0, 1], SPL: segments, SBG: segments };
const grid: Omit<Row, 'name' | 'hub'> = {
  openers: retailOpeners,
  insurance: { INS: [0] },
  added: ['FDRK'],
};
const rows: Row[] = [
  { name: 'guest', hub: guestHub, openers: guestOpeners, insurance: products, added: ['FDRK'] },
  { name: 'member', hub: memberHub, openers: memberOpeners, insurance: products, added: ['FDRK', 'FB05'] },
  { name: 'retail', hub: retailHub, ...grid },
  { name: 'festival', hub: festivalHub, ...grid },
];

/** The steps between two taps on "Payment", and what fails at the second. Nothing is held or paid yet. */
function rounds({ openers, insurance }: Row) {
  // Only kinds that the hub has an opener for are drawn.
  const kinds = (Object.keys(addOns) as Kind[]).filter((kind) => kind in openers);
  const passenger = fc.constantFrom(...passengers);
  // The kind is drawn first, since the possible codes and segments depend on it. The empty list
  // takes a choice back.
  const choice = fc.constantFrom(...kinds).chain((kind) =>
    fc.record({
      kind: fc.constant(kind),
      codes: fc.constantFrom([], ...addOns[kind].codes),
      segment: fc.constantFrom(...addOns[kind].on),
      passenger,
    }),
  );
  // Undefined takes the seat back.
  const zone = fc.constantFrom('RZN' as const, 'JZN' as const, undefined);
  // Unweighted steps count as 1, so 8 of 14 steps are add-ons and 4 are seats on average. Only
  // passengers 0 and 1 get seats, so a tray for passenger 2 is never expected in the booking.
  const step = fc.oneof(
    { weight: 8, arbitrary: fc.record({ choose: choice }) },
    {
      weight: 4,
      arbitrary: fc.record({
        seat: fc.record({ segment: fc.constantFrom(0, 2), passenger: fc.nat(1), zone }),
      }),
    },
    fc.record({ insure: fc.subarray(Object.keys(insurance)) }),
    fc.constant({ looksAtSummary: true }),
  );
  const failure = fc.option(fc.constantFrom(...(Object.keys(failures) as (keyof typeof failures)[])), {
    freq: 2,
  });
  const round = fc.record({ steps: fc.array(step, { maxLength: 12, size: 'max' }), failure });
  return fc.array(round, { minLength: 2, maxLength: 3 });
}
/**
 * Derived from the generator, so that a new sort of step there also changes the type that `walk`
 * has to handle.
 */
type Rounds = ReturnType<typeof rounds> extends fc.Arbitrary<infer Value> ? Value : never;

async function walk({ hub, insurance, added }: Row, currency: string, plan: Rounds): Promise<void> {
  // One test runs many plans, and hooks such as `beforeEach` don't run between them. Without this
  // reset, one plan's choices could leak into the next.
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  const { faults } = newAirline({ now });
  const { store, handover, pageState, router, booking, choose, seat, enter, toast } = await prepareHub(hub, {
    isMade: hub === retailHub,
  });
  const money = TestBed.inject(CurrencyService);
  money.init(currency, [currency]);
  await vi.waitUntil(() => money.shownCurrency === currency, { interval: 1 });
  // The hand-over is changed before `enter`, so that the hub opens with this currency and
  // promotion.
  Object.assign(handover.requestBooking, { DisplayCurrencyCode: currency, PromoCode: 'FBD' });
  for (const key of handover.keySelected) key.isRozuzPromo = true;
  await enter();

  // The choices, recorded independently of the hub: lines of "segment passenger code".
  const everybody = (on: number[], code: string) =>
    on.flatMap((at) => passengers.map((one) => `${at} ${one} ${code}`));
  // The key is the slot, such as "meals 0 1", so a later choice replaces the earlier one, and an
  // empty one adds no lines. What follows "dining " in a key, from character 7, is also a key of
  // `zones`.
  const chosen = new Map<string, string[]>();
  const zones = new Map<string, string>();
  let policies: string[] = [];

  // The added last round has no steps and no fault. It must reach the payment page, so the
  // comparisons below run at least once in each plan, also after a fault in the round before.
  for (const { steps, failure } of [...plan, { steps: [], failure: null }]) {
    for (const step of steps) {
      if ('choose' in step) {
        const { kind, codes, segment, passenger } = step.choose;
        // Segments 0 and 1 belong to the first journey, segment 2 to the second.
        const { offer } = store.trip()!.journeys[segment === 2 ? 1 : 0]!;
        chosen.set(
          `${kind} ${segment} ${passenger}`,
          codes.map((code) => `${segment} ${passenger} ${code}`),
        );
        const items = codes.map((code) => oneOf(code, priceOf(getSsrDetail(offer, code))!));
        choose(segment, passenger, (record) => addOns[kind].write(record, items));
      } else if ('seat' in step) {
        const { segment, passenger, zone } = step.seat;
        const place = `${segment} ${passenger}`;
        // `delete` returns false if no seat was chosen here, and then there is nothing to take
        // back.
        if (!zone && !zones.delete(place)) continue;
        if (zone) zones.set(place, zone);
        await seat(segment, passenger, zone);
      } else if ('insure' in step) {
        // Each such step replaces the whole selection, so an empty one drops all policies.
        policies = step.insure;
        const data = store.trip()!.insurance.products.filter(({ code }) => step.insure.includes(code));
        pageState.publishUpdate({ status: 'insurance', data });
      } else {
        await enter();
      }
    }

    const shown = store.total();
    if (failure) faults.add(failures[failure]);
    // The second call starts before the first has finished, as with a double tap, and mustn't sell
    // anything again.
    await Promise.all([store.goToPayment(), store.goToPayment()]);
    // The faults must be gone before the booking is read for the comparison.
    faults.clear();
    if (!failure) expect(router.url).not.toBe('/hub');
    // A fault may leave the customer in the hub. The choices stay recorded, and the next round
    // builds on them.
    if (router.url === '/hub') continue;

    const { dataSummary, dataSsr } = pageState.read(PAYMENT_HANDOVER)!;
    const { bookingSum, ...after } = await booking();
    // A tray is sold only with its passenger's seat.
    const wanted = [...chosen].filter(([slot]) => !slot.startsWith('dining') || zones.has(slot.slice(7)));
    // Extras that the airline has kept are sold besides the choices, and are in the total.
    const hasKept = toast.mock.calls.some(([message]) => message === 'page.manage.label.stays');
    // Repeated lines are kept, so that a service which was sold twice makes the lists differ.
    const services = [
      ...added.flatMap((code) => everybody(segments, code)),
      ...wanted.flatMap(([, lines]) => lines),
      ...[...zones].map(([place, zone]) => `${place} ${zone}`),
      // A policy that was kept for one passenger isn't a choice for the others.
      ...(hasKept ? [] : policies).flatMap((code) => everybody(insurance[code]!, code)),
    ].sort();
    // `arrayContaining` ignores additional and repeated lines, so after kept extras this only
    // proves that no choice is missing.
    expect(servicesOf(after)).toEqual(hasKept ? expect.arrayContaining(services) : services);
    expect(dataSsr.ssrSegments).toEqual([]);
    expect(dataSummary!.bookingInfo.booking.bookingSum).toEqual(bookingSum);
    // The hub is opened again on what is now sold: its total must not have moved, and the next
    // round starts from here.
    await enter();
    // The weight of a kept bag raises the hub's price for "SBG", but not what the airline has charged for it.
    // Only the lists sell it, and they show no total.
    if (!hasKept || !policies.includes('SBG'))
      expect([shown, store.total()]).toEqual([bookingSum.totalCost, bookingSum.totalCost]);
  }
}

describe.each(['IDR', 'USD'])('what was chosen is what is sold, once, with prices in %s', (currency) => {
  useAirline();

  it.each(rows)('in the $name hub', async (row) => {
    // 30 plans for each of 4 hubs in 2 currencies make 240 plans. After a failure, fast-check runs
    // `walk` again with smaller plans to find a short one that still fails.
    await fc.assert(
      fc.asyncProperty(rounds(row), (plan) => walk(row, currency, plan)),
      { numRuns: 30 },
    );
  });
});
