/*
 * Checks that a traveller who owes money finds a way to pay, or a reason and a way on. Two tests
 * buy a bag in five hubs: `openBags` gives fixed answers in place of the dialogs and the flow, and
 * the function that it returns goes from the hub to payment and tells what was met there. The last
 * test goes from an itinerary straight to payment. The booking passes from step to step through
 * the page state, so its hand-over must be stored before the next page is opened.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { type DemoName, demoTrips } from '../../../backend/demo/trips';
import { useAirline } from '../../testing/airline';
import { showHub } from '../../testing/payment-hub';
import { signIn } from '../../testing/payment-step';
import type { Hub } from '../addons/hubs/engine/hub';
import { HubStore } from '../addons/hubs/engine/hub.store';
import { festivalHub, guestHub, memberHub, olderHub, retailHub } from '../addons/hubs/hubs';
import { FlowHost } from '../addons/hubs/openers/flow-host';
import { HubMenuStore } from '../addons/hubs/openers/hub-menu.store';
import type { Openers } from '../addons/hubs/openers/opener';
import * as openers from '../addons/hubs/openers/openers';
import { provideHub } from '../addons/hubs/provide-hub';
import { prepareNewBooking } from '../addons/hubs/screens/sample-hub';
import { SsrItemState } from '../core/constants/enums';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { MmbPaymentRetailComponent } from '../payment/hub/mmb-payment-retail.component';
import { oneOf } from '../travel/add-ons/add-on-segment';
import { MANAGE_HANDOVER } from '../travel/add-ons/manage-handover';
import { isOpen } from '../travel/bookings/allowance';
import { BookingLookup } from '../travel/bookings/booking-lookup';
import { hasLapsed } from '../travel/bookings/made-booking';
import { PAYMENT_HANDOVER } from '../travel/payment/payment-handover';
import { orderStatus } from './page/cards/order-status';
import { forExtras, manageHandover, paymentHandover } from './page/handovers';
import { itineraryOf } from './page/itinerary';

const airline = useAirline();

/**
 * The expectations for one hub. `agent` and `promotion` hold either one of `waysOn` or the key of
 * a toast, since a purchase may end in the hub or on the payment page.
 */
interface Row {
  name: string;
  hub: Hub;
  openers: Openers;
  /** The way to pay for a bag. */
  pays: string;
  /** What the traveller is shown for a bag on an agency's booking, and for one on a promotion's flight. */
  agent: string;
  promotion: string;
}

/**
 * For the agency's booking, the guest and festival hubs expect a toast, so there the purchase
 * never reaches payment. The retail hub is the one that expects a way to pay on a promotion's
 * flight too.
 */
const rows: Row[] = [
  {
    ...{ name: 'guest', hub: guestHub, openers: openers.guestOpeners },
    ...{ pays: 'Credit Card', agent: 'payment.obstacle.agency.advice', promotion: 'Choose another flight' },
  },
  {
    ...{ name: 'member', hub: memberHub, openers: openers.memberOpeners },
    ...{ pays: 'Credit Card', agent: 'Credit Card', promotion: 'Choose another flight' },
  },
  {
    ...{ name: 'retail', hub: retailHub, openers: openers.retailOpeners },
    ...{ pays: 'Indomart', agent: 'Indomart', promotion: 'Indomart' },
  },
  {
    ...{ name: 'festival', hub: festivalHub, openers: openers.festivalOpeners },
    ...{ pays: 'Credit Card', agent: 'payment.obstacle.agency.advice', promotion: 'Choose another flight' },
  },
  {
    ...{ name: 'older', hub: olderHub, openers: openers.olderOpeners },
    ...{ pays: 'Credit Card', agent: 'Credit Card', promotion: 'Choose another flight' },
  },
];

/** The first of these that the payment page has. */
const waysOn = ['Credit Card', 'Indomart', 'Sign In', 'Choose another flight'];

/**
 * The order of `waysOn` decides, not that of the page: if both 'Sign In' and 'Credit Card' are
 * offered, the result is 'Credit Card'. If none of the four is there, it is undefined.
 */
async function atPayment(page?: Type<unknown>): Promise<string | undefined> {
  const { fixture, rows } = await showHub(page);
  const offered = rows();
  // Comes after the rows were read, as a destroyed page has none. It keeps the pages of a loop
  // from piling up.
  fixture.destroy();
  return waysOn.find((way) => offered.includes(way));
}

/** Sets up a hub whose flows all choose a bag for the first passenger. Returns a function that buys one. */
async function openBags({ hub, openers }: Row) {
  // Must come before the first `inject`, after which the testing module can't be configured any
  // more.
  TestBed.configureTestingModule({
    providers: [HubStore, HubMenuStore, FlowHost, provideHub(hub, openers)],
  });
  // A hub with the same buyer as the member hub is tried as a member, the others as a guest.
  await signIn(hub.buyer === memberHub.buyer ? 'member' : 'guest');
  const [overlays, router] = [TestBed.inject(Overlays), TestBed.inject(Router)];
  const [store, menu] = [TestBed.inject(HubStore), TestBed.inject(HubMenuStore)];
  vi.spyOn(overlays, 'sheet').mockResolvedValue({});
  vi.spyOn(overlays, 'actionSheet').mockResolvedValue('depart');
  // Takes the place of whichever flow the menu starts. The bag isn't returned but written into the
  // journeys that were passed in, so a booking without a journey, segment or passenger would make
  // this throw.
  vi.spyOn(TestBed.inject(FlowHost), 'show').mockImplementation(async (_flow, _screen, { journeys }) => {
    const bag = { ...oneOf('XB15', 300_000), state: SsrItemState.NEW, totalWeight: 15 };
    journeys[0]!.segments[0]!.passenggers[0]!.bagSsrs.push(bag);
    return 'MMB';
  });

  return async () => {
    // Spying on a method again gives the same spy with its old calls. Without the clearing, a
    // toast for the previous booking would be taken for this one's.
    const toast = vi.spyOn(overlays, 'toast').mockClear().mockResolvedValue();
    await router.navigateByUrl('/hub?promo=Indomart');
    await menu.enter();
    await menu.open('baggage');
    // A toast ends the purchase, and its text or key is the outcome.
    if (toast.mock.lastCall) return toast.mock.lastCall[0];
    await store.goToPayment();
    // `atPayment` shows a payment page wherever the router is, so a hub that led elsewhere would
    // go unnoticed without this line.
    expect(router.url).toContain(hub.payment);
    return atPayment(hub === retailHub ? MmbPaymentRetailComponent : undefined);
  };
}

/**
 * The itinerary is looked up at once, but `load` waits until it is called, so a booking that a
 * test skips costs no second look-up.
 */
async function find(name: DemoName) {
  const { code } = airline().demo.booking(name);
  const lookup = TestBed.inject(BookingLookup);
  const whole = { session: 'none', paths: 'b2c', beside: ['stations', 'ticket', 'miles'] } as const;
  return {
    itinerary: itineraryOf(await firstValueFrom(lookup.find(code, whole))),
    load: () => firstValueFrom(lookup.find(code, forExtras)),
  };
}

const demoNames = Object.keys(demoTrips) as DemoName[];

describe('An amount due comes with a way to pay, or with a reason and a way on', () => {
  it.each(rows)('for a bag on each demo booking, in the $name hub', async (row) => {
    const buyBag = await openBags(row);
    const outcomes = new Map<DemoName, unknown>();
    for (const name of demoNames) {
      const { itinerary, load } = await find(name);
      // Each bag is for the first journey.
      if (!itinerary.booking.journeys.slice(0, 1).some(isOpen) || hasLapsed(itinerary.booking)) continue;
      // Stored before the hub is entered, so that no purchase starts from the booking of the round
      // before.
      TestBed.inject(PageStateService).replace(MANAGE_HANDOVER, manageHandover(await load()));
      outcomes.set(name, await buyBag());
    }
    // Built from the bookings that were tried, so a skipped one doesn't fail the comparison.
    const expected = [...outcomes.keys()].map((name) => [name, name === 'agent' ? row.agent : row.pays]);
    expect([...outcomes]).toEqual(expected);
    // Without this, the test would also pass if the agency's booking had been skipped, and
    // `row.agent` would go untested.
    expect(outcomes.has('agent')).toBe(true);
  });

  it.each(rows)('for a bag on each kind of flight, in the $name hub', async (row) => {
    const buyBag = await openBags(row);
    const outcomes = [];
    for (const promotion of [{}, { isYoungra: true }, { isRozuzPromo: true }, { isFlightBXV: true }]) {
      // A new booking for each round, so the flag of one round isn't still set in the next.
      await TestBed.runInInjectionContext(() => prepareNewBooking({ flights: ['Direct'] }));
      Object.assign(TestBed.inject(PageStateService).read(MANAGE_HANDOVER)!.keySelected[0]!, promotion);
      outcomes.push(await buyBag());
    }
    // The outcomes keep the order of the flags. The guest hub gives 'Credit Card' for no flag and
    // for `isYoungra`, then 'Choose another flight' twice.
    expect(outcomes).toEqual([row.pays, row.pays, row.promotion, row.promotion]);
  });

  it('for each demo booking, from its itinerary', async () => {
    await signIn('guest');
    // Without its payments, the agency's booking is payable and gets past the check in the loop.
    // This must happen before it is looked up.
    airline().world.reservations.amend(airline().demo.booking('agent').code, (booking) => {
      booking.payments = [];
    });
    const outcomes: Partial<Record<DemoName, unknown>> = {};
    for (const name of demoNames) {
      const { itinerary } = await find(name);
      if (!orderStatus(itinerary.booking).isPayable) continue;
      TestBed.inject(PageStateService).replace(PAYMENT_HANDOVER, paymentHandover(itinerary));
      outcomes[name] = await atPayment();
    }
    // Also states which bookings are payable at all, since the others leave no entry. 'Sign In'
    // means that the page offered the guest neither 'Credit Card' nor 'Indomart', which come
    // earlier in `waysOn`.
    expect(outcomes).toEqual({ agent: 'Sign In', held: 'Credit Card', unpaidExtras: 'Credit Card' });
  });
});
