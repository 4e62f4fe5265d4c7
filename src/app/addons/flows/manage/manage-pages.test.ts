/*
 * Runs the older hub's routes in a real router, with an empty component in the hub's place. `open`
 * hands over a trip, visits the hub and then the page under test, so the cases can check the way
 * back as well as the updates. Seats are also compared with the reservations of the simulated
 * airline, which shows whether a request really changed the booking.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Pages, showScreen, signInAs, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { Overlays } from '../../../core/overlays/overlays.service';
import { baggageFlow } from '../baggage/baggage-flow';
import type { AddOnFlow } from '../frame/add-on-flow';
import type { AddOnTrip, InsuranceOffer } from '../frame/add-on-trip';
import { insuranceFlow } from '../insurance/insurance-flow';
import { samplePremium } from '../insurance/sample-products';
import { seatFlow } from '../seats/seat-flow';
import { manageRoutes } from './manage.routes';

const airline = useAirline();

/**
 * Gives the hub's address something to render, so that `open` can wait for it before going on.
 */
@Component({ selector: 'app-hub', template: '' })
class Hub {}

const hubAddress = '/members/flight/manage';

async function open<Keys extends object>(
  path: string,
  flow?: AddOnFlow<Keys>,
  prepare?: (trip: AddOnTrip) => unknown,
) {
  // The trip is prepared before it is handed over, and the handover comes before navigation,
  // because the pages read it when they are created. Without a flow nothing is handed over, which
  // the first test relies on.
  const hub = await standInHub();
  const trip = await hub.sample.trip({ flights: ['Direct'] });
  prepare?.(trip);
  if (flow) hub.sample.handOver(flow, trip);
  signInAs('Sari Wijaya');
  const router = TestBed.inject(Router);
  // Route paths have no leading slash, so `slice(1)` drops it from the address.
  router.resetConfig([
    { path: 'members/flight', children: [] },
    { path: hubAddress.slice(1), children: [{ path: '', component: Hub }, ...manageRoutes] },
  ]);
  const screen = showScreen(Pages);
  await router.navigateByUrl(hubAddress);
  await screen.find('app-hub');
  await router.navigateByUrl(`${hubAddress}/${path}`);
  // A function, so that each call reads the seats as they are at that moment.
  const held = () => airline().world.reservations.current(trip.requestBooking.Signature).seats;
  return { ...hub, router, screen, held, journey: trip.journeys[0]! };
}

// Takes the paths from the routes themselves, so a route added later is covered without a change
// here.
it.each(manageRoutes.map(({ path }) => path!))(
  '"%s" leads to the flights when nothing was handed over',
  async (path) => {
    expect((await open(path)).router.url).toBe('/members/flight');
  },
);

describe('The older hub’s seat pages', () => {
  // Goes through the flight and the passenger to reach the seat map. The spy is set first, so that
  // the map's seat sheets can be answered by `take`.
  async function openMap() {
    const pages = await open('seat', seatFlow);
    const sheet = vi.spyOn(TestBed.inject(Overlays), 'sheet');
    await pages.screen.tap('CGK - DPS');
    await pages.screen.tap('Budi');
    /** Taps a free seat, and closes its sheet with a role. Resolves to the seat's name. */
    async function take(role: string) {
      // Answers the next sheet with the given role, so no real sheet has to be drawn and closed.
      sheet.mockResolvedValueOnce({ role, data: {} });
      // The count taken before the tap lets the wait recognise the new call. Otherwise `lastCall`
      // could still be the sheet of an earlier seat.
      const calls = sheet.mock.calls.length;
      await pages.screen.tap('', 'button.regularseat');
      await vi.waitUntil(() => sheet.mock.calls.length > calls);
      return (sheet.mock.lastCall![2]['seat'] as { name: string }).name;
    }
    return { ...pages, take };
  }

  // Closing a sheet chooses nothing, so the first "Confirm" only brings the alert. Next, one seat
  // is confirmed and another merely closed, and the first one must remain the choice.
  it('assign the seat that was last confirmed, and cancel it from the list', async () => {
    const { screen, take, held, events, alert } = await openMap();
    await take('close');
    await screen.tap('Confirm');
    expect(alert.mock.lastCall![0].message).toBe('Mohon pilih seat');

    const seat = await take('confirm');
    await take('close');
    // Confirming in the sheet reserves nothing yet. The airline gets the seat only after the
    // page's own "Confirm".
    expect(held()).toEqual([]);
    await screen.tap('Confirm');
    await screen.find('app-passenger-list button', seat);
    expect(held()).toMatchObject([{ designator: seat }]);

    // Tapping a passenger who has a seat cancels it. The row then shows the name directly followed
    // by the untranslated key of the add button.
    await screen.tap(seat, 'app-passenger-list button');
    await screen.find('app-passenger-list button', 'Budi Santosostep.passenger.add');
    expect(held()).toEqual([]);
    expect(events).toMatchObject([
      { status: 'seat', data: { passengerNumber: 1, unitDesignator: seat, price: 75_000 } },
      { status: 'seat', data: { passengerNumber: 1, state: 'DELETE' }, ref: 'CGKDPS' },
    ]);
  });

  // The fault is added after the seat is confirmed in its sheet, so it is the assignment that
  // fails. Waiting for the toast matters: checked earlier, the empty event list would prove
  // nothing.
  it('stay on the map and report nothing when the airline refuses', async () => {
    const { screen, take, router, events, toast } = await openMap();
    await take('confirm');
    airline().faults.add({ path: 'AssignSeats', status: 500 });
    await screen.tap('Confirm');
    await vi.waitUntil(() => toast.mock.calls.length);
    expect([events, router.url.split('/').at(-1)]).toEqual([[], 'seatdesignator']);
  });
});

describe('The older hub’s baggage pages', () => {
  // The plane type is set before the handover, so the list starts everyone at 10 kg. Budi's bag of
  // 15 kg makes 25 Kg, and the other two lines stay free.
  it('add a bag for one passenger, and count it into that passenger’s line, above the hub', async () => {
    const { screen, router, journey, events } = await open('baggage', baggageFlow, ({ journeys }) => {
      journeys[0]!.seatSegments[0]!.planeType = 'ATR';
    });
    await screen.tap('Budi');
    // Sends the radio group's change event by hand, with the bag's code as its value.
    (await screen.find('ion-radio-group')).dispatchEvent(
      new CustomEvent('ionChange', { detail: { value: 'XB15' } }),
    );
    await screen.tap('Confirm');

    const lines = ['10 Kg, free', '25 Kg, IDR 420,000', '10 Kg, free'];
    await vi.waitFor(() => expect(screen.texts('app-passenger-list .tile .muted')).toEqual(lines));
    expect(events).toEqual([{ status: 'baggage', state: 'add', data: journey.segments[0] }]);
    // A single tap on back leads to the hub, not to the bag page again.
    await screen.tap('', 'app-flight-manage-baggage app-page-header button');
    await vi.waitFor(() => expect(router.url).toBe(hubAddress));
  });
});

describe('The older hub’s insurance page', () => {
  // Changes only the given fields of the sample offer, which by default may be sold and has
  // nothing chosen.
  const offering = (offer: Partial<InsuranceOffer>) =>
    open('insurance', insuranceFlow, (trip) => (trip.insurance = { ...samplePremium, ...offer }));

  // The first save, without the tick, must give the alert and no event. After the tick, one save
  // is enough for a single update and the return to the hub.
  it('reports the insurance only with its terms accepted, and returns to the hub', async () => {
    const { screen, router, events, alert } = await offering({});
    await screen.tap('save');
    expect([alert.mock.lastCall![0].message, events]).toEqual(['Mohon pilih asuransi', []]);
    await screen.tick('accept');
    await screen.tap('save');
    await vi.waitUntil(() => router.url === hubAddress);
    expect(events).toEqual([{ status: 'insurance', data: true }]);
  });

  // The second row has both reasons at once and expects "notAllow", so the ban is named before the
  // earlier purchase. In both rows the footer and the checkbox are missing.
  it.each([
    [{ chosen: samplePremium.products }, 'bought'],
    [{ chosen: samplePremium.products, allowToInsurance: false }, 'notAllow'],
  ])('sells nothing with %j', async (offer, words) => {
    const { screen } = await offering(offer);
    await screen.find('.notice', words);
    expect(screen.texts('ion-footer, ion-checkbox')).toEqual([]);
  });
});
