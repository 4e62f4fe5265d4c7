/*
 * Runs the whole dining flow on screen against a simulated airline, and checks three things side
 * by side: the passenger records, the seats the airline holds, and the events and messages that
 * come out. Most cases guard the tie between dishes and seat: a free seat goes back without a
 * package, and a saved tray goes without a seat. The open helper builds the trip and shows the
 * first page, so each case starts from the passenger list. The last test needs no screen and
 * covers only the slicing into slides.
 */
import { TestBed } from '@angular/core/testing';
import { standInHub, showScreen } from '../../../../testing/add-on-flow';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { seatStepPolicy } from '../../../seats/selection/seat-design.component';
import { cabinOf } from '../../../seats/map/cabins';
import { renderSeat, SeatLookup } from '../../../seats/map/seat-rows';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import { oneOf } from '../../../travel/add-ons/add-on-segment';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import { diningFlow } from './dining-flow';
import { DINING_PRICE } from './dining-price';
import { MmbDexComponent } from './mmb-dex.component';
import { slidesOf } from './tray';

const airline = useAirline();

/** Gives the first passenger a seat of a paid zone. */
async function buySeat(segment: SeatSegment): Promise<void> {
  // Gives the session the injection context that it gets from the store's field initialiser in the
  // flow.
  const session = TestBed.runInInjectionContext(() => new SeatSegmentSession(segment, seatStepPolicy));
  await session.load();
  const seats = renderSeat(cabinOf(segment.planeType)!, new SeatLookup(segment))
    .flat()
    .flatMap(({ cols }) => cols);
  await session.choose(seats.find(({ status }) => status === 'seat')!);
  await session.assign();
}

/**
 * Codes in held stand for a package bought before, and also make the trip count as coming from My
 * Booking.
 */
async function open({ held = [] as string[], hasPaidSeat = false, to = 'DPS' } = {}) {
  const hub = await standInHub();
  const trip = await hub.sample.trip({ to, flights: ['Direct'] }, held);
  const { segments, seatSegments } = trip.journeys[0]!;
  // The seat is bought before the handover, so the flow finds it already in place when it opens.
  if (hasPaidSeat) await buySeat(seatSegments[0]!);
  hub.sample.handOver(diningFlow, { ...trip, isFromMyBooking: held.length > 0 });
  const screen = showScreen(MmbDexComponent);
  const signature = TestBed.inject(CredentialsService).activeCredentials!.navitaire_token;
  // passengers carry the dishes and seated the seats; the same index means the same person in
  // both.
  return {
    ...hub,
    screen,
    passengers: segments[0]!.passenggers,
    seated: seatSegments[0]!.passenggers,
    // Functions, not values, so that each call sees the state at that moment.
    seatsHeld: () => airline().world.reservations.current(signature).seats,
    said: () => hub.alert.mock.calls.map(([{ message }]) => message),
    // Expects the package page to be open. If the dishes leave a course empty, the meal page stays
    // open after Select.
    async pick(...dishes: string[]) {
      await screen.tap('Meals');
      for (const dish of dishes) await screen.tap(dish);
      await screen.tap('Select');
    },
  };
}

describe('The dining flow', () => {
  it('saves a tray only with a seat, which is free and the passenger’s alone', async () => {
    const { screen, pick, said, events, passengers, seated, seatsHeld, ends } = await open();
    const pageState = TestBed.inject(PageStateService);
    let priceHeard: number | undefined;
    // The price is read inside the subscription, because it must already be in the page state
    // while the event is handled. A read after the save would not prove that order.
    pageState.onDataChange$.subscribe(() => (priceHeard = pageState.peek(DINING_PRICE).priceDex));

    await screen.tap('Budi');
    await screen.tap('save');
    // Three taps fill only two courses here, as Lumpia replaces an earlier dish of its own course.
    // Select is refused until Sate Lilit fills the third.
    await pick('Acar', 'Rujak', 'Lumpia');
    await screen.tap('Sate Lilit');
    await screen.tap('Select');
    await screen.tap('save');
    expect(said()).toEqual([
      'you have to select meal',
      'Please select one meal in all categories',
      'you have to select seat',
    ]);
    // None of the refused attempts may have published anything.
    expect(events).toEqual([]);

    await screen.tap('Seat');
    await screen.tap('', 'button.seat.regularseat');
    // The seat step is handed this passenger alone, hence a single tab.
    expect(screen.texts('.tab')).toHaveLength(1);
    await screen.tap('Done');
    await screen.tap('save');

    // withDish walks the menu, so the codes come out in the menu's order, not in the order of the
    // taps.
    expect(passengers[1]!.dexSsrCodes).toEqual(['DXR2', 'DXM1', 'DXS2'].map((code) => oneOf(code, 0)));
    expect(seatsHeld()).toMatchObject([{ designator: seated[1]!.unitDesignator }]);
    expect(events).toMatchObject([
      { status: 'seat', data: [{ passengerNumber: 1, price: 0, ssr: '' }] },
      { status: 'diningexperience', state: 'add' },
    ]);
    // The amount that packagePrice gives when its argument is true; otherwise it would be 495,000.
    expect(priceHeard).toBe(499_000);
    await screen.find('button', 'Change');
    await screen.tap('Done');
    expect(ends).toEqual(['MMB']);
  });

  it('knows no package without its seat, and lets the passenger have another', async () => {
    const { screen, pick, passengers, seated } = await open();
    // Works only for a passenger without a seat: with one, the first tap on Seat cancels it
    // instead of opening the map.
    const takeSeat = async () => {
      await screen.tap('Seat');
      await screen.tap('', 'button.seat.regularseat');
      await screen.tap('Done');
    };
    await screen.tap('Sari');
    await pick('Rujak', 'Sate Lilit', 'Acar');
    await takeSeat();
    await screen.tap('save');

    // Changes only the seat.
    await screen.tap('Change');
    await screen.tap('Seat');
    await takeSeat();
    // Cancel keeps the new seat, since the saved tray still earns it.
    await screen.tap('Cancel');
    await screen.find('button', 'Change');
    expect([!!seated[0]!.unitDesignator, passengers[0]!.dexSsrCodes.length]).toEqual([true, 3]);

    // Now the seat is given up and not replaced. Leaving resets the dishes to those in the
    // booking, here none, so the row offers no change any more.
    await screen.tap('Change');
    await screen.tap('Seat');
    await screen.tap('Cancel');
    await screen.find('app-dex-pax');
    expect([seated[0]!.unitDesignator, screen.texts('button').join()]).toEqual([
      null,
      expect.not.stringContaining('Change'),
    ]);

    // A new seat alone must not bring the dropped tray back, and without a tray the free seat is
    // cancelled on leaving.
    await screen.tap('Sari');
    await takeSeat();
    await screen.tap('Cancel');
    await screen.find('app-dex-pax');
    expect([seated[0]!.unitDesignator, passengers[0]!.dexSsrCodes]).toEqual([null, []]);
  });

  it('drops a tray that wasn’t saved, and shows it to no other passenger', async () => {
    const { screen, pick, passengers } = await open();
    await screen.tap('Sari');
    await pick('Rujak', 'Sate Lilit', 'Acar');
    expect(screen.texts('.badge')).toEqual(['Package Selected']);
    await screen.tap('Cancel');
    await screen.tap('Budi');
    // Going to the seat map and back creates the package page again, which would reveal a tray
    // left over from the other passenger.
    await screen.tap('Seat');
    await screen.tap('', 'app-seat-design app-page-header button');
    await screen.find('app-dex-menu');
    expect(screen.texts('.badge')).toEqual([]);
    expect(passengers.flatMap(({ dexSsrCodes }) => dexSsrCodes)).toEqual([]);
  });

  it.each([
    { isRefused: false, seats: 0, told: ['seat'] },
    { isRefused: true, seats: 1, told: [] },
  ])('gives up a paid seat unasked, if the airline does: $isRefused', async ({ isRefused, seats, told }) => {
    const { screen, said, events, seated, seatsHeld, toast } = await open({ hasPaidSeat: true });
    if (isRefused) airline().faults.add({ path: 'CancelSeat', status: 500, times: 9 });
    // Watching starts after the seat was bought, so only the flow's own requests are seen.
    const cancelled = watchRequests();
    await screen.tap('Sari');
    await screen.find('button', 'Seat');

    // One request in both cases: a refusal is not followed by another attempt.
    expect(cancelled(/Cancel/).map(({ call }) => call)).toEqual(['CancelSeat']);
    expect(seatsHeld()).toHaveLength(seats);
    expect(!!seated[0]!.unitDesignator).toBe(isRefused);
    expect(toast.mock.calls.length > 0).toBe(isRefused);
    // No question is asked either way, and the seat event goes out only if the cancellation
    // succeeded.
    expect([said(), events.map(({ status }) => status)]).toEqual([[], told]);
  });

  it('drops a tray whose passenger has bought another seat, which the package gives up', async () => {
    const { screen, passengers } = await open({ hasPaidSeat: true });
    // A dish together with the paid seat looks like a package, so the row says Change. Neither is
    // backed by a fee or booked dishes, so opening the page cancels the seat, and leaving then
    // drops the dish.
    passengers[0]!.dexSsrCodes = [oneOf('DXR1', 0)];
    await screen.tap('Change');
    await screen.tap('Cancel');
    await screen.find('app-dex-pax');
    expect(passengers[0]!.dexSsrCodes).toEqual([]);
  });

  it.each(['cancel', 'the browser'])('gives a free seat back when its package is left by %s', async (way) => {
    const { screen, seated, seatsHeld } = await open();
    await screen.tap('Budi');
    await screen.tap('Seat');
    await screen.tap('', 'button.seat.regularseat');
    await screen.tap('Done');
    await screen.find('app-dex-menu .badge');
    expect(seatsHeld()).toHaveLength(1);

    if (way === 'cancel') await screen.tap('Cancel');
    else screen.destroy();
    // The cancellation runs on after the tap or the destruction, and a destroyed screen offers
    // nothing to wait for, so the state is polled.
    await vi.waitFor(() => expect([seatsHeld(), seated[1]!.unitDesignator]).toEqual([[], null]));
  });

  it('keeps a passenger off a companion’s seat, which the map of an ATR leaves open', async () => {
    const { screen, seated } = await open({ hasPaidSeat: true, to: 'TKG' });
    await screen.tap('Budi');
    await screen.tap('Seat');
    // Taps the companion's seat itself. It is refused thanks to the companion seats that the store
    // hands over.
    await screen.tap('', `button.seat[aria-label*="${seated[0]!.unitDesignator}"]`);
    expect(screen.texts('.tab')[0]).not.toContain(seated[0]!.unitDesignator);
  });

  it('sells a package for the return to one who holds that of the departure', async () => {
    const { sample } = await standInHub();
    const trip = await sample.trip({ flights: ['Direct', 'Direct'] }, ['DXR1', 'DXM1', 'DXS1', 'DEX']);
    // A fee that names a flight counts only if the reference ends with this segment's departure
    // and arrival. The outbound fee thus leaves the return open, and Meals leads to the menu
    // instead of a notice.
    sample.handOver(diningFlow, trip, { journeyIndex: 1 });
    const screen = showScreen(MmbDexComponent);
    await screen.tap('Sari');
    await screen.tap('Meals');
    await screen.find('app-dex-meal');
  });

  it('leaves a bought package as it is, with its seat', async () => {
    const held = ['DXR1', 'DXM1', 'DXS1', 'DEX'];
    const { screen, said, passengers, seatsHeld } = await open({ held, hasPaidSeat: true });
    await screen.tap('Selected');
    await screen.tap('Meals');
    await screen.tap('Seat');
    // Saving passes without a third message: the fee stands in for chosen dishes, and the seat is
    // there.
    await screen.tap('save');

    expect(said()).toEqual(['Sorry, can not change meal', 'can not change seat']);
    expect(seatsHeld()).toHaveLength(1);
    // The tray was loaded from the booked dishes, so saving writes equal ones back.
    expect(passengers[0]!.dexSsrCodes).toEqual(passengers[0]!.dexSsrCodesTemp);
  });

  it('has a free seat for a bought package whose own was given up', async () => {
    const { screen, seated, seatsHeld } = await open({ held: ['DXR1', 'DXM1', 'DXS1', 'DEX'] });
    await screen.tap('Sari');
    // The ban on changing seats applies only to a passenger who has one, so the map opens although
    // the dishes are booked.
    await screen.tap('Seat');
    await screen.tap('', 'button.seat.regularseat');
    await screen.tap('Done');
    await screen.tap('save');
    await screen.find('button', 'Selected');
    expect(seatsHeld()).toMatchObject([{ designator: seated[0]!.unitDesignator }]);
  });
});

it('deals seven dishes to three slides, and none for a course that the menu lacks', () => {
  // One-letter names let each slide be compared as a short string. Seven dishes give ceil(7 / 3) =
  // 3 slides, cut at 0, 3 and 6, the last with one dish.
  const menuItems = [...'abcdefg'].map((name) => ({ ssrCode: name, name, imgPath: '' }));
  const menu = [{ id: 1, name: 'Refreshment', description: '', imgPath: '', menuItems }];
  expect(slidesOf(menu, 'Refreshment').map((slide) => slide.map(({ name }) => name).join(''))).toEqual([
    'abc',
    'def',
    'g',
  ]);
  expect(slidesOf(menu, 'Sides')).toEqual([]);
});
