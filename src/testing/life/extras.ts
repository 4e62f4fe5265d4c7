/*
 * Chooses extras in an add-on hub without showing its screens. `shop` provides the hub's real
 * stores but replaces the host that would show a flow: when the menu opens one, the replacement
 * runs the matching function of `picks` on the first passenger. The extra being handled is shared
 * through `wanted`, so extras are chosen strictly one after another. What was chosen is returned
 * as "journey traveller code".
 */
import { type EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ActionSheetButton } from '@ionic/angular';
import { HubStore } from '../../app/addons/hubs/engine/hub.store';
import type { Hub } from '../../app/addons/hubs/engine/hub';
import { festivalHub, guestHub, memberHub } from '../../app/addons/hubs/hubs';
import { FlowHost } from '../../app/addons/hubs/openers/flow-host';
import { HubMenuStore } from '../../app/addons/hubs/openers/hub-menu.store';
import type { Openers } from '../../app/addons/hubs/openers/opener';
import { festivalOpeners, guestOpeners, memberOpeners } from '../../app/addons/hubs/openers/openers';
import { provideHub } from '../../app/addons/hubs/provide-hub';
import type { AddOnJourney } from '../../app/addons/flows/frame/add-on-trip';
import { Overlays } from '../../app/core/overlays/overlays.service';
import { PageStateService } from '../../app/core/page-state/page-state.service';
import { bagOptions, withPick } from '../../app/seats/bags/bag-options';
import { cabinOf } from '../../app/seats/map/cabins';
import { floorPlan, seatsIn } from '../../app/seats/map/floor-plan';
import { SeatLookup } from '../../app/seats/map/seat-rows';
import { SeatSegmentSession } from '../../app/seats/session/seat-segment-session';
import { oneOf } from '../../app/travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../app/travel/add-ons/offers';
import { ask, on } from './visit';

export interface Extra {
  kind: 'seat' | 'baggage' | 'meals' | 'dining';
  /**
   * The index of the journey, 0 for the first.
   */
  way: number;
}

/**
 * `satisfies` checks the pairs but keeps the three names, which become the permitted values of
 * `hub` in `shop`. Each pair is spread into `provideHub`, so its order matters.
 */
const hubs = {
  guest: [guestHub, guestOpeners],
  member: [memberHub, memberOpeners],
  festival: [festivalHub, festivalOpeners],
} satisfies Record<string, [Hub, Openers]>;

const seatPolicy = { assignsAtOnce: true, cancelsZone: true, knowsFare: true, showsUnpricedSeats: true };

/** Each chooses an extra for the first passenger of a journey, and resolves to its code if one was left. */
const picks: Record<
  Extra['kind'],
  (journey: AddOnJourney, injector: EnvironmentInjector) => Promise<string | undefined>
> = {
  async seat({ seatSegments: [segment] }, injector) {
    // The session is created with `new` rather than by the injector, so it needs an injection
    // context of its own.
    const session = runInInjectionContext(injector, () => new SeatSegmentSession(segment!, seatPolicy));
    await session.load();
    session.select(0);
    const data = session.seatData();
    // Without seat data there is no plan, and the search below then finds no free seat.
    const plan = data && floorPlan(cabinOf(segment!.planeType)!, new SeatLookup(data));
    const free = seatsIn(plan?.flatMap(({ rows }) => rows) ?? []).find(({ standing }) => standing === 'free');
    if (!free) return undefined;
    await session.choose(free.seat);
    // Choosing changes the session; this update tells the rest of the app about the assigned seat.
    injector.get(PageStateService).publishUpdate({ status: 'seat', data: session.assigned() });
    return free.seat.name;
  },
  async baggage({ offer, segments: [segment] }) {
    const [passenger] = segment!.passenggers;
    // Takes the first option. Without an offer `bag` is undefined, and so is the resulting code.
    const [bag] = offer ? bagOptions(offer, passenger!.bagSsrs) : [];
    passenger!.bagSsrs = withPick(passenger!.bagSsrs, bag);
    return bag?.ssrCode;
  },
  async meals({ offer, segments: [segment] }) {
    const [passenger] = segment!.passenggers;
    // Skips meals that the passenger already has: with MLNG bought, the choice is MLRD. A meal
    // without a price, or a segment with several legs, yields nothing.
    const code = ['MLNG', 'MLRD', 'MLBL'].find((one) => !passenger!.mealBought.includes(one))!;
    const price = priceOf(getSsrDetail(offer, code));
    if (!price || segment!.isMultiLeg) return undefined;
    passenger!.mealSsrCodes = [oneOf(code, price)];
    return code;
  },
  async dining(journey, injector) {
    const { diningMenu, segments, seatSegments } = journey;
    const [passenger] = segments[0]!.passenggers;
    if (!diningMenu || passenger!.dexSsrCodesTemp.length) return undefined;
    // Dining requires a seat, so one is picked first if the passenger has none. If that fails too,
    // dining is left out.
    const isSeated = seatSegments[0]!.passenggers[0]!.unitDesignator ?? (await picks.seat(journey, injector));
    if (!isSeated) return undefined;
    // One dish from each subcategory, at a price of 0. However many there are, they count as the
    // single code DEX.
    const dishes = diningMenu.subCategories.map(({ menuItems }) => menuItems[0]!.ssrCode);
    passenger!.dexSsrCodes = dishes.map((code) => oneOf(code, 0));
    return 'DEX';
  },
};

/**
 * Chooses extras in a hub, and goes on to payment if anything is due. A flow makes its choice as soon as the
 * hub opens it; extras whose flow doesn't open are left out. Resolves to what was chosen.
 */
export async function shop(hub: keyof typeof hubs, extras: readonly Extra[]): Promise<string[]> {
  // Keyed by kind and journey, so a second seat for the same journey replaces the first: "seat 0"
  // might hold "0 0 12A".
  const chosen = new Map<string, string>();
  let wanted: Extra;
  let injector!: EnvironmentInjector;
  const host: Pick<FlowHost, 'show' | 'back' | 'close'> = {
    back: () => {},
    close: () => {},
    async show(_flow, _screen, { journeys: [journey, ...later] }) {
      // A flow starts at the first journey and lists the later ones. For `way` 1, the first call
      // sees journey 1 among them and moves on; the next call starts at journey 1 and picks there.
      if (later.some(({ index }) => index <= wanted.way)) return 'NEXTFLIGHT';
      const code = await picks[wanted.kind](journey!, injector);
      if (code) chosen.set(`${wanted.kind} ${journey!.index}`, `${journey!.index} 0 ${code}`);
      return 'MMB';
    },
  };
  // Where the hub asks which journey is meant, the button at that index is pressed. If there is
  // none, the role is undefined.
  vi.spyOn(TestBed.inject(Overlays), 'actionSheet').mockImplementation(({ buttons }) =>
    Promise.resolve((buttons as ActionSheetButton[])[wanted.way]?.role),
  );
  const page = [provideHub(...hubs[hub]), HubStore, HubMenuStore, { provide: FlowHost, useValue: host }];
  await on(page, async (get, own) => {
    injector = own;
    const menu = get(HubMenuStore);
    await menu.enter();
    // The loop assigns the outer `wanted`, which the host and the action sheet read while `open`
    // is running. Hence the wait for each one.
    for (wanted of extras) await ask(() => menu.open(wanted.kind));
    const store = get(HubStore);
    // After two changes, a seat can be the booking's own again.
    if (!store.isReseated()) for (const { index } of store.trip()!.journeys) chosen.delete(`seat ${index}`);
    // A trip that doesn't come from an existing booking goes on to payment even without extras.
    if (chosen.size || !store.trip()!.isFromMyBooking) await store.goToPayment();
  });
  return [...chosen.values()];
}
