/*
 * Taps tiles of the six opener lists in a simulated hub and compares what happened, in order, with
 * one expected string. Each table case names a hub, an add-on and some changes. `tap` builds a
 * round trip that offers everything, applies the changes to one shared scene, then notes the grey
 * state, toasts, questions and shown flows as words joined by commas. Three further tests cover a
 * hub destroyed halfway, a dropped tray and the keys that the flows hand over.
 */
import { createEnvironmentInjector, EnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { dateAdd } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { Overlays } from '../../../core/overlays/overlays.service';
import { type AddOnPassenger, oneOf } from '../../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';
import { HubStore } from '../engine/hub.store';
import { FlowHost } from './flow-host';
import { type AddOn, flows } from './flows';
import { HubMenuStore } from './hub-menu.store';
import { OPENERS } from './opener';
import {
  embeddedOpeners,
  festivalOpeners,
  guestOpeners,
  memberOpeners,
  olderOpeners,
  retailOpeners,
} from './openers';

/**
 * A function, not the airline itself: `offerFails` calls it only while its case runs.
 */
const airline = useAirline();
// `leavesIn` sets the clock, which would otherwise stay set for the cases after it.
afterEach(() => clock.reset());

const hubs = {
  guest: guestOpeners,
  member: memberOpeners,
  retail: retailOpeners,
  embedded: embeddedOpeners,
  festival: festivalOpeners,
  older: olderOpeners,
};

/**
 * What a change may alter before the tap. The stubs read it when they are called, so they see the
 * altered values.
 */
interface Scene {
  trip: AddOnTrip;
  /** The journey that the traveller chooses when asked for one. */
  picks: string;
  allowSeePrice: boolean;
}
/**
 * The result is ignored, so a one-line arrow may return whatever its assignment or call yields.
 */
type Change = (scene: Scene) => unknown;

/**
 * Drops the last journey and says so in the search as well. The booking keeps both of its
 * journeys.
 */
const oneWay: Change = ({ trip }) => {
  trip.journeys.pop();
  trip.requestBooking.Trip = 'OneWay';
};
/**
 * The copy goes into both the booking and the trip. `push` returns the new length, 3, so the new
 * journey gets index 2, which is its place in the booking. The clones keep later changes to one
 * journey out of the other.
 */
const aThirdJourney: Change = ({ trip: { journeys, booking } }) => {
  const booked = booking.bookingInfo.booking.journeys;
  journeys.push({ ...structuredClone(journeys[1]!), index: booked.push(structuredClone(booked[1]!)) - 1 });
};
/**
 * The roles count among the open journeys: with only journeys 1 and 2 left, 'return' opens journey
 * 2. 'backdrop' is a sheet closed without an answer, after which baggage opens nothing but meals
 * fall back to the first journey.
 */
const picks =
  (role: string): Change =>
  (scene) =>
    (scene.picks = role);
/** Removes journeys, as the hub does if they have left or somebody has checked in for them. */
const closed =
  (...places: number[]): Change =>
  ({ trip }) =>
    (trip.journeys = trip.journeys.filter(({ index }) => !places.includes(index)));
/**
 * Finds the journey by its place in the array, which equals its `index` only while `closed` has
 * not run before.
 */
const multiLeg =
  (index: number): Change =>
  ({ trip }) =>
    (trip.journeys[index]!.segments[0]!.isMultiLeg = true);
/**
 * Takes matching codes out of the offer for the first segment, for example all that begin with LH
 * or AP for `/^(LH|AP)/`. Whatever does not match stays on sale.
 */
const lacks =
  (index: number, codes: RegExp): Change =>
  ({ trip }) => {
    const offer = trip.journeys[index]!.offer!.ssrSegments[0]!;
    offer.availablePaxSsrList = offer.availablePaxSsrList.filter(({ ssrCode }) => !codes.test(ssrCode));
  };
/** In Jakarta's time zone, whatever the device's is. */
const leavesIn =
  (minutes: number): Change =>
  ({ trip }) =>
    clock.set(dateAdd(`${trip.journeys[0]!.segments[0]!.std}+07:00`, -minutes, 'minute'));
/**
 * Alters only the search and leaves the flights as they are. `fromHalim` does the opposite, so the
 * swab and dining cases exercise gates that depend on different data.
 */
const searched =
  (search: Partial<AddOnTrip['requestBooking']>): Change =>
  ({ trip }) =>
    Object.assign(trip.requestBooking, search);
/**
 * The cases set the limit: with 5 sold the flow still opens, with 6 it is sold out.
 */
const traysSold =
  (sold: number): Change =>
  ({ trip }) =>
    (trip.journeys[0]!.diningMenu!.sold = sold);
/** A tray that this visit has already sold. */
const ownTray: Change = ({ trip }) => {
  const { segmentSellKey: SegmentSellKey } = trip.journeys[0]!.segments[0]!;
  // Together with `traysSold(6)` this opens the flow again, because one of the six trays is the
  // traveller's own.
  trip.sold = [{ SegmentSellKey, PassengerNumber: 0, SsrCode: 'DEX', SsrNumber: 1 }];
};
/**
 * Places count in the booking, not in the trip's journeys, so they hold even after `closed` has
 * filtered those.
 */
const crestline =
  (...places: number[]): Change =>
  ({ trip }) => {
    for (const index of places)
      trip.booking.bookingInfo.booking.journeys[index]!.segments[0]!.fares[0]!.productClass = 'CE';
  };
/**
 * Sets both conditions at once: a booking opened from the traveller's list, and prices that may
 * not be seen.
 */
const anAgents: Change = (scene) => {
  scene.trip.isFromMyBooking = true;
  scene.allowSeePrice = false;
};
/**
 * One minute under the 100 that the embedded hub's message names. That hub refuses before it asks
 * for a journey; the retail hub has no such gate and opens page 0.
 */
const shortReturn: Change = ({ trip }) => (trip.journeys[1]!.key.flightDuration = 99);
const fromHalim: Change = ({ trip }) => (trip.journeys[0]!.segments[0]!.departure = 'HLP');
/**
 * Adds the return's segment to the outbound journey, which then has two segments and so a change
 * of planes.
 */
const connecting: Change = ({ trip: { journeys } }) => journeys[0]!.segments.push(journeys[1]!.segments[0]!);
const noMenu: Change = ({ trip }) => (trip.journeys[0]!.diningMenu = null);
/**
 * Takes effect after the trip has been built, so only the loading of the fresh offer fails. The
 * case then expects neither a toast nor a flow after the question.
 */
const offerFails: Change = () => airline().faults.add({ path: 'GetSsrAvailability', status: 500 });
const makassar = searched({ Departure: 'UPG', Arival: 'SUB' });

/** Taps a tile for a round trip to Bali, with flows that go on to the return. Resolves to what happened. */
async function tap(hub: keyof typeof hubs, addOn: AddOn, changes: Change[]): Promise<string> {
  const happened: string[] = [];
  const no = signal(false);
  // The arrows refer to `scene`, which is declared further down. That works because nothing calls
  // them before it exists; an earlier call would throw.
  const hubStore = {
    ...{ isPaying: no, isLoading: no, isLoadingCatalogues: no, hasFailed: no },
    trip: () => scene.trip,
    allowSeePrice: () => scene.allowSeePrice,
    sync: () => {},
  };
  // Has to come before anything is injected, since TestBed accepts no more providers once its
  // injector exists.
  TestBed.configureTestingModule({
    providers: [
      [HubMenuStore, FlowHost],
      { provide: HubStore, useValue: hubStore },
      { provide: OPENERS, useValue: hubs[hub] },
    ],
  });
  const { sample, toast } = await standInHub();
  const trip = await sample.trip({ flights: ['Direct', 'Direct'] });
  const scene: Scene = { trip, picks: 'depart', allowSeePrice: true };
  // Both journeys offer everything, so that each case removes only what it names.
  trip.journeys[1]!.offer = structuredClone(trip.journeys[0]!.offer);
  // Runs after the return got its own copy of the offer. The other way round, `lacks(0, …)` would
  // take the codes from both journeys.
  for (const change of changes) change(scene);

  // Shortens a key like `page.x.label.mmb_disabled` to `mmb_disabled`. Other texts, such as the
  // agency advice or the English messages, stay whole.
  toast.mockImplementation(async (text) => void happened.push(text.replace(/^page\.\w+\.label\./, '')));
  vi.spyOn(TestBed.inject(Overlays), 'actionSheet').mockImplementation(async () => {
    happened.push('asks');
    return scene.picks;
  });
  // Skips the first two arguments and defaults the options, which are absent for some flows.
  vi.spyOn(TestBed.inject(FlowHost), 'show').mockImplementation(
    async (...[, , { journeys }, { asSheet } = {}]) => {
      // Notes the journey's index in the booking, not its place among the open ones, so the way
      // home is 1 even when it is the only one left.
      happened.push(`${asSheet ? 'sheet' : 'page'} ${journeys[0]!.index}`);
      // This answer makes the menu go on to the next journey that passes the gates, hence 'page 0,
      // page 1'. Where the traveller chose one journey, nothing follows.
      return 'NEXTFLIGHT';
    },
  );
  // Injected only after the changes: the stub's trip is no signal, so a computed value that had
  // read it earlier would not notice them.
  const menu = TestBed.inject(HubMenuStore);
  // A grey tile is tapped all the same, because it still has to give its reason.
  if (menu.isGreyed(addOn)) happened.push('grey');
  // The second tap of a double tap counts for nothing.
  await Promise.all([menu.open(addOn), menu.open(addOn)]);
  return happened.join(', ');
}

// prettier-ignore
it.each<[keyof typeof hubs, AddOn, string, Change[], string]>([
  ['guest', 'seat', 'once both flights have left', [closed(0, 1)], 'grey, mmb_disabled'],
  ['guest', 'seat', 'for the way home', [closed(0)], 'sheet 1'],
  ['guest', 'baggage', 'one way', [oneWay], 'sheet 0'],
  ['guest', 'baggage', 'for the last of three journeys', [aThirdJourney, closed(0, 1)], 'sheet 2'],
  ['guest', 'wondera', 'there and back', [], 'page 0, page 1'],
  ['guest', 'wondera', 'on three journeys', [aThirdJourney], 'page 0, page 1, page 2'],
  ['guest', 'lounge', 'on the return only', [lacks(0, /^(LH|AP)/)], 'sheet 1'],
  ['guest', 'lounge', 'on no journey', [lacks(0, /^(LH|AP)/), lacks(1, /^(LH|AP)/)], 'grey, mmb_disabled'],
  ['guest', 'lounge', 'in Crestline', [crestline(0, 1)], 'grey, mmb_disabled'],
  ['guest', 'lounge', 'in Crestline one way', [crestline(0)], 'sheet 1'],
  ['guest', 'meals', 'in Crestline', [crestline(0, 1)], 'mmb_disabled'],
  ['guest', 'meals', 'in Crestline on the way home', [crestline(1)], 'sheet 0'],
  ['guest', 'meals', 'on the way home', [closed(0)], 'sheet 1'],
  ['guest', 'meals', 'with stops on one journey', [multiLeg(0)], 'sheet 0, sheet 1'],
  ['guest', 'meals', 'with stops on both', [multiLeg(0), multiLeg(1)], 'mmb_disabled'],
  ['guest', 'meals', 'one way with stops', [oneWay, multiLeg(0)], 'sheet 0'],
  ['guest', 'insurance', 'in Crestline', [crestline(0, 1)], 'grey, not_available'],
  ['guest', 'insurance', 'after check-in', [closed(0)], 'mmb_disabled'],
  ['guest', 'paxService', 'there and back', [], 'page 0, page 1'],
  ['guest', 'paxService', 'with a closed return', [closed(1)], 'page 0'],
  ['guest', 'paxService', 'not on the return', [lacks(1, /PSJ/)], 'page 0'],
  ['guest', 'paxService', 'on the return only', [lacks(0, /PSJ/)], 'page 1'],
  ['guest', 'paxService', 'one way after check-in', [oneWay, closed(0)], 'grey, mmb_disabled'],
  ['guest', 'swab', 'on the way home', [closed(0)], 'page 1'],
  ['guest', 'swab', 'when none is offered', [lacks(0, /DDS/), lacks(1, /DDS/)], 'grey, mmb_disabled'],
  ['guest', 'swab', 'from Makassar and back', [makassar], 'grey, mmb_disabled'],
  ['guest', 'swab', 'one way from Makassar', [makassar, oneWay], 'page 0'],
  ['guest', 'swab', 'turning in Jakarta', [searched({ Departure: 'SUB', Arival: 'CGK' })], 'page 0, page 1'],
  ['member', 'swab', 'from Makassar and back', [makassar], 'page 0, page 1'],
  ['guest', 'wrapping', 'four hours ahead', [leavesIn(240)], 'page 0, page 1'],
  ['guest', 'wrapping', 'a minute later', [leavesIn(239)], 'page 1'],
  ['guest', 'wrapping', 'a minute later, one way', [leavesIn(239), oneWay], 'grey, mmb_disabled'],

  ['retail', 'seat', 'for the way home', [closed(0)], 'page 1'],
  ['retail', 'seat', 'for a third journey', [aThirdJourney, picks('2')], 'asks, page 2'],
  ['retail', 'seat', 'for the last of two open journeys', [aThirdJourney, closed(0), picks('return')], 'asks, page 2'],
  ['retail', 'insurance', 'on the way home', [closed(0)], 'mmb_disabled'],
  ['retail', 'baggage', 'without an answer', [picks('backdrop')], 'asks'],
  ['retail', 'baggage', 'one way', [oneWay], 'page 0'],
  ['retail', 'meals', 'without an answer', [picks('backdrop')], 'asks, page 0'],
  ['retail', 'meals', 'for a return with stops', [picks('return'), multiLeg(1)], 'asks, mmb_disabled'],
  ['retail', 'meals', 'with stops on both', [multiLeg(0), multiLeg(1)], 'grey, mmb_disabled'],
  ['retail', 'lounge', 'where there are only others', [lacks(0, /LHX/), lacks(1, /LHX/)], 'grey, mmb_disabled'],
  ['festival', 'lounge', 'on the return only', [lacks(0, /LHX/)], 'asks, mmb_disabled'],
  ['festival', 'lounge', 'of an agent’s booking', [anAgents], 'grey, payment.obstacle.agency.advice'],
  ['guest', 'seat', 'of an agent’s booking', [anAgents], 'grey, payment.obstacle.agency.advice'],
  ['embedded', 'dining', 'of an agent’s booking', [anAgents], 'grey, payment.obstacle.agency.advice'],
  ['member', 'baggage', 'of an agent’s booking', [anAgents], 'sheet 0, sheet 1'],
  ['retail', 'baggage', 'of an agent’s booking', [anAgents], 'asks, page 0'],
  ['older', 'seat', 'of an agent’s booking', [anAgents], 'Please contact our customer service'],
  ['older', 'dining', 'of an agent’s booking', [anAgents], 'asks, page 0'],

  ['retail', 'dining', 'abroad', [searched({ TripInfo: 'International' })], 'mmb_international'],
  ['retail', 'dining', 'from Halim', [fromHalim], 'asks, mmb_cgksubdps'],
  ['retail', 'dining', 'with a change of planes', [connecting], 'asks, mmb_connecting'],
  ['older', 'dining', 'with a change of planes', [connecting], 'asks, Connecting flight not allowed'],
  ['retail', 'dining', '48 hours ahead', [leavesIn(2880)], 'asks, page 0'],
  ['retail', 'dining', 'a minute later', [leavesIn(2879)], 'asks, mmb_48hrs'],
  ['retail', 'dining', 'with a short return', [shortReturn], 'asks, page 0'],
  ['embedded', 'dining', 'with a short return', [shortReturn], 'you can not select this menu unless departure time is more than 100 minutes from now'],
  ['retail', 'dining', 'that was not offered at the entry', [lacks(0, /DEX/)], 'asks, page 0'],
  ['retail', 'dining', 'with the last tray', [traysSold(5)], 'asks, page 0'],
  ['retail', 'dining', 'with none left', [traysSold(6)], 'asks, mmb_dining_soldout'],
  ['retail', 'dining', 'with none left but their own', [traysSold(6), ownTray], 'asks, page 0'],
  ['retail', 'dining', 'without a menu', [noMenu], 'asks, mmb_dining_none'],
  ['retail', 'dining', 'when the airline fails', [offerFails], 'asks'],
])('%s: %s %s', async (hub, addOn, _, changes, expected) => {
  // Comparing the whole string also proves that nothing else happened, such as a second flow from
  // the double tap. The third column only serves the title.
  expect(await tap(hub, addOn, changes)).toBe(expected);
});

it('opens nothing over the next hub, once its own was left while the screen was being fetched', async () => {
  await tap('guest', 'wrapping', []);
  // Forgets the calls of the first tap but keeps the stub, so that the assertion sees only what
  // the second hub does.
  const show = vi.mocked(TestBed.inject(FlowHost).show).mockClear();
  // The child injector makes its own `HubMenuStore` and takes the rest from TestBed, including the
  // stubbed `FlowHost`. It can thus be destroyed alone.
  const hub = createEnvironmentInjector([HubMenuStore], TestBed.inject(EnvironmentInjector));
  // Not awaited, so that the hub is destroyed while the opening is still under way.
  const opening = hub.get(HubMenuStore).open('wrapping');
  hub.destroy();
  // Waits for the opening to end, without which the assertion could pass too early. It also
  // requires that `open` does not reject.
  await opening;
  expect(show).not.toHaveBeenCalled();
});

it('drops a tray whose seat was given up, in whichever flow', async () => {
  let passenger: AddOnPassenger | undefined;
  // Keeps hold of the passenger, since the trip is made inside `tap` and not returned.
  const orderTray: Change = ({ trip }) => {
    passenger = trip.journeys[0]!.segments[0]!.passenggers[0]!;
    passenger.dexSsrCodes = [oneOf('DXR1', 0)];
  };
  // `show` is a stub that touches no passenger, so the tray has to be dropped by the code around
  // the flow.
  await tap('guest', 'seat', [orderTray]);
  // If the change had never run, this would be undefined and the test would fail.
  expect(passenger?.dexSsrCodes).toEqual([]);
});

it('leaves the search and the flights to the hub, which knows its visit by them', async () => {
  const trip = await (await standInHub()).sample.trip();
  const own = { requestBooking: trip.requestBooking, keySelected: trip.journeys.map(({ key }) => key) };
  for (const [name, flow] of Object.entries(flows)) {
    // What a flow hands over replaces the hub's own values; what it leaves out falls back to them.
    const { requestBooking, keySelected } = { ...own, ...flow.keys(trip) };
    expect(requestBooking, name).toBe(own.requestBooking);
    // Compares identity. The array was made in this test, so a flow that returns any `keySelected`
    // fails, even with equal keys.
    expect(keySelected, name).toBe(own.keySelected);
  }
});
