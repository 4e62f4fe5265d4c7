/*
 * Runs the seat session and the seat step against a simulated airline and compares three views of
 * a seat: what was requested, what the airline holds and what the app shows. One helper sells a
 * flight and taps into requests, events and messages; a second adds a loaded session and its open
 * seats. The first group calls the session directly, the second renders the step and taps its
 * elements. Faults are added just before the call they should hit.
 */
import { Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { EventBus } from '../../core/page-state/event-bus';
import { type AddOnUpdateEvent, PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SampleTrip, type SampleFlight } from '../../travel/sample-trip';
import { cabinOf } from '../map/cabins';
import { renderSeat, SeatLookup } from '../map/seat-rows';
import type { SeatPolicy } from '../session/seat-policy';
import { SeatSegmentSession } from '../session/seat-segment-session';
import { SeatDesignComponent, type SeatStepEvent, seatStepPolicy } from './seat-design.component';
import { SEAT_STEP_HANDOVER } from './seat-step-handover';

const airline = useAirline();

/** A family's booking at the local airline, with everything that the app sends, says and publishes from then on. */
async function book(flight: SampleFlight = {}) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  TestBed.inject(CurrencyService).init('IDR', ['IDR', 'USD']);
  await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
  const segment = await TestBed.inject(SampleTrip).sellFlight(flight);
  // The key under which the airline keeps this booking, needed to look up its held seats.
  const signature = TestBed.inject(CredentialsService).activeCredentials!.navitaire_token;

  const sent = watchRequests();
  const events: AddOnUpdateEvent[] = [];
  TestBed.inject(PageStateService).onDataChange$.subscribe((event) => events.push(event));
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'cover').mockReturnValue(() => {});
  // The alert confirms by default, so a test that wants a refusal overrides it for one call.
  return {
    segment,
    events,
    // Bodies of one kind of call in the order sent. An empty list proves that no such request went
    // out.
    bodies: (call: string) =>
      sent()
        .filter((one) => one.call === call)
        .map(({ body }) => body as Record<string, unknown>),
    toast: vi.spyOn(overlays, 'toast').mockResolvedValue(),
    alert: vi.spyOn(overlays, 'alert').mockResolvedValue('confirm'),
    // Reads the airline's own reservation, not the session's idea of it, so the two can be
    // compared after a failure or a lost answer.
    held: () =>
      airline()
        .world.reservations.current(signature)
        .seats.map(({ designator }) => designator),
  };
}

async function openSession(policy: Partial<SeatPolicy> = {}, flight?: SampleFlight, currency?: string) {
  const booking = await book(flight);
  // The shown currency follows the chosen one with a delay, so the session is created only once
  // both agree.
  if (currency) {
    TestBed.inject(CurrencyService).currency = currency;
    await vi.waitUntil(() => TestBed.inject(CurrencyService).shownCurrency === currency);
  }
  const session = runInInjectionContext(
    TestBed.inject(Injector),
    () => new SeatSegmentSession(booking.segment, { ...seatStepPolicy, ...policy }),
  );
  // SeatLookup indexes the segment's seats in its constructor, so it is built only after loading
  // has finished.
  await session.load();
  const seats = renderSeat(cabinOf('320')!, new SeatLookup(booking.segment))
    .flat()
    .flatMap(({ cols }) => cols);
  // Picks from rows rendered once, so the lists don't shrink as seats are taken. Open seats in
  // exit rows have the status 'emergency-seat' and are in neither list.
  const open = (status: string) => seats.filter((seat) => seat.status === status);
  // One string per passenger, empty for someone without a seat.
  const shown = () => session.selectedPaxInfo().map(({ names }) => names.join());
  return { ...booking, session, shown, regular: open('seat'), jade: open('jade-seat') };
}

describe('A seat session', () => {
  it('assigns in order, writes only what the airline confirms, and keeps the rest waiting', async () => {
    const { session, regular, segment, bodies, toast, held, shown } = await openSession();
    const [dropped, first, second] = regular;
    // Passenger 0 takes this seat first and swaps it for another below, so it must never reach the
    // airline.
    await session.choose(dropped!);
    session.select(1);
    await session.choose(second!);
    session.select(0);
    await session.choose(first!);
    expect(bodies('AssignSeats')).toEqual([]);

    // Fails one request only. Passenger 0 is sent first and hits it, while passenger 1 gets
    // through.
    airline().faults.add({ path: 'AssignSeats', status: 500, times: 1 });
    // The second call starts while the first is still running and gets undefined, without sending
    // anything.
    const [outcome, doubleTap] = await Promise.all([session.assign(), session.assign()]);

    expect(doubleTap).toBeUndefined();
    // The order is that of the passengers, not of the taps: passenger 1 chose before passenger 0
    // settled on a seat, yet comes second.
    expect(bodies('AssignSeats').map((body) => body['unitDesignator'])).toEqual([first!.name, second!.name]);
    expect(outcome).toMatchObject({ isComplete: false, assigned: [{ passengerNumber: 1, price: 75_000 }] });
    expect(segment.passenggers.map((one) => one.unitDesignator)).toEqual([
      undefined,
      second!.name,
      undefined,
    ]);
    // The refused seat is still shown as a choice, although the segment above has no seat for that
    // passenger.
    expect(shown()).toEqual([first!.name, second!.name, '']);
    expect(toast).toHaveBeenCalledOnce();

    // The retry sends only what is still waiting, so passenger 1 is not assigned twice.
    expect(await session.assign()).toMatchObject({ isComplete: true, assigned: [{ passengerNumber: 0 }] });
    // The airline lists seats as they were granted, hence the retried one last.
    expect(held()).toEqual([second!.name, first!.name]);
  });

  it('finds out that a seat was assigned and cancelled although both answers were lost', async () => {
    const { session, regular, toast, held, events } = await openSession();
    // Here the airline does the work and only its answer is lost, unlike a status 500, after which
    // nothing was assigned.
    airline().faults.add({ path: 'AssignSeats', losesAnswer: true });
    airline().faults.add({ path: 'CancelSeat', losesAnswer: true });
    await session.choose(regular[0]!);
    expect(await session.assign()).toMatchObject({ isComplete: true });
    await session.remove(0);
    // The single event comes from the removal, and no toast appears because both actions did
    // succeed.
    expect([held(), events.length, toast.mock.calls]).toEqual([[], 1, []]);
  });

  // Each row gives a policy, a request type, the zone to choose from, and the expected zone code
  // and price. On 'Hjn' a regular seat drops from 75,000 to 0, but only while the policy knows the
  // fare; a Jade seat still costs 149,000. Dining makes even a Jade seat free and leaves its code
  // empty.
  it.each([
    ['a regular seat on Her Journey', {}, 'Hjn', 'regular', 'RZN', 0],
    ['a Jade seat on Her Journey', {}, 'Hjn', 'jade', 'JZN', 149_000],
    ['a regular seat where the fare is not known', { knowsFare: false }, 'Hjn', 'regular', 'RZN', 75_000],
    ['a seat of the dining experience', { isDining: true }, 'Swivo', 'jade', '', 0],
  ] as const)('prices %s', async (_, policy, RequestType, zone, ssr, price) => {
    const { session, bodies, ...seats } = await openSession(policy, { RequestType });
    await session.choose(seats[zone][0]!);
    expect(await session.assign()).toMatchObject({ isComplete: true, assigned: [{ ssr, price }] });
    // Tests that the field is present, not its value: other request types must leave it out
    // altogether.
    expect('ShowGender' in bodies('GetSeatAvaibility')[0]!).toBe(RequestType === 'Hjn');
  });

  it('names dollars to the airline and rupiah to the hub', async () => {
    const { session, regular, bodies, segment } = await openSession({}, {}, 'USD');
    await session.choose(regular[0]!);
    const outcome = await session.assign();
    // The same seat is 4.62 in dollars and 75,000 in rupiah. Only the request is converted.
    expect(bodies('AssignSeats')[0]!['price']).toBe(4.62);
    expect([outcome!.assigned[0]!.price, segment.passenggers[0]!.price]).toEqual([75_000, 75_000]);
  });

  it('puts the booked seat back when a choice is dropped, and cancels it with its zone the next time', async () => {
    const { session, regular, jade, bodies, events, alert, shown, held, segment } = await openSession();
    session.select(1);
    await session.choose(regular[0]!);
    await session.assign();
    // Passenger 1 now has a booked regular seat and, on top of it, a Jade choice that was never
    // sent.
    await session.choose(jade[0]!);

    // The first removal is refused in the dialog, so the Jade choice stays. The second drops it
    // and brings back the booked seat without any request or event.
    alert.mockResolvedValueOnce('cancel');
    await session.remove(1);
    expect(shown()[1]).toBe(jade[0]!.name);
    await session.remove(1);
    expect([shown()[1], bodies('CancelSeat'), events]).toEqual([regular[0]!.name, [], []]);

    // With no choice left on top, this removal reaches the booked seat itself and the zone sold
    // with it.
    await session.remove(1);
    expect(bodies('CancelSsr')).toMatchObject([{ PassengerNumber: 1, SsrNumber: 1, SsrCode: 'RZN' }]);
    const empty = { customerNumber: null, signature: null, unitDesignator: null, ssr: null, price: 0 };
    // The hub learns of a removal through nulls and a price of 0, with the passenger's number to
    // tell whose seat it was.
    expect(events).toMatchObject([
      { status: 'seat', ref: 'CGKDPS', data: { ...empty, passengerNumber: 1, state: 'DELETE' } },
    ]);
    expect([held(), shown()[1], segment.passenggers[1]!.unitDesignator]).toEqual([[], '', null]);
  });

  it.each([
    { path: 'CancelSeat', isKept: true },
    { path: 'CancelSsr', isKept: false },
  ])(
    'knows who still has a seat when $path fails, and leaves its zone to who has',
    async ({ path, isKept }) => {
      const { session, regular, events, toast, shown, held, bodies } = await openSession();
      await session.choose(regular[0]!);
      await session.assign();
      airline().faults.add({ path, status: 500, times: 1 });

      await session.remove(0);
      // If the seat can't be cancelled, the passenger keeps it. If only the zone fails, the seat
      // is gone all the same.
      expect([held(), shown()[0]]).toEqual(isKept ? [[regular[0]!.name], regular[0]!.name] : [[], '']);
      // A kept seat brings a toast and no event. A failed zone is passed over silently, and the
      // removal is still published.
      expect([toast.mock.calls.length, events.length]).toEqual(isKept ? [1, 0] : [0, 1]);
      // The zone is requested only after the seat is cancelled, and its failure isn't retried.
      expect(bodies('CancelSsr')).toHaveLength(isKept ? 0 : 1);
    },
  );

  it('can assign on the tap, forget a refused seat, and cancel on a second tap', async () => {
    const { session, regular, held, shown, bodies } = await openSession({
      assignsAtOnce: true,
      cancelsZone: false,
    });
    await session.choose(regular[0]!);
    airline().faults.add({ path: 'AssignSeats', status: 500, times: 1 });
    await session.choose(regular[1]!);
    // The refused second seat leaves no trace: airline and screen both fall back to the first.
    expect([held(), shown()[0]]).toEqual([[regular[0]!.name], regular[0]!.name]);
    expect(session.assigned()).toMatchObject([{ state: 'NEW' }]);

    // Tapping the seat that the passenger already holds cancels it. No CancelSsr follows, because
    // cancelsZone is off.
    await session.choose(regular[0]!);
    expect([held(), session.assigned(), bodies('CancelSsr')]).toEqual([[], [], []]);
  });
});

describe('The seat selection', () => {
  async function open(isHaveNextFlight: boolean) {
    const booking = await book({ planeType: 'ATR' });
    const pageState = TestBed.inject(PageStateService);
    const seatSegmentData = [{ ...booking.segment }, booking.segment];
    // Must be in place before the component is created, since it reads the handover while its
    // fields are set up. Starting at index 1 makes a reset to 0 visible.
    pageState.replace(SEAT_STEP_HANDOVER, {
      seatSegmentData,
      indexSegment: 1,
      isHaveNextFlight,
      requestBooking: {},
    });
    const page = TestBed.createComponent(SeatDesignComponent);
    const left: SeatStepEvent[] = [];
    page.componentInstance.backButton.subscribe((event) => left.push(event));
    const tap = async (selector: string) => {
      // The map appears only after the seats have loaded, which the component doesn't wait for, so
      // the element is polled for.
      const element = await vi.waitUntil(() =>
        (page.nativeElement as HTMLElement).querySelector<HTMLElement>(selector),
      );
      element.click();
      await page.whenStable();
      return element;
    };
    return { ...booking, left, tap, state: () => pageState.peek(SEAT_STEP_HANDOVER) };
  }

  it('reports the tapped seats and returns to the hub', async () => {
    const { tap, left, events, state, held } = await open(false);
    const seat = (await tap('button.regularseat')).getAttribute('name');
    await tap('[role=listitem]:nth-child(2) .tab');
    // Recorded before anything is assigned, as the footer button is tapped only afterwards.
    expect(state().additionalNotAvailableSeat).toEqual([seat]);
    await tap('ion-footer ion-button');

    await vi.waitFor(() => expect(left).toEqual(['MMB']));
    expect(events).toEqual([{ status: 'seat', data: [expect.objectContaining({ unitDesignator: seat })] }]);
    // Returning to the hub resets the index from 1 to 0.
    expect([held(), state().indexSegment]).toEqual([[seat], 0]);
  });

  it('goes on to the next flight without a word when nothing is chosen', async () => {
    const { tap, left, events, state } = await open(true);
    await tap('button.blockseat');
    const destroy = vi.spyOn(TestBed.inject(EventBus), 'destroy');
    await tap('ion-footer ion-button');

    await vi.waitFor(() => expect(left).toEqual([{ type: 'FORWARD', from: 'DESIGNSEAT' }]));
    // Going forward leaves the index alone, and an empty outcome publishes nothing.
    expect([events, state().indexSegment]).toEqual([[], 1]);
    // The page still exists here, so the topic is dropped by the act of leaving and not by the
    // component's destruction.
    expect(destroy).toHaveBeenCalledWith('seat:choosing');
  });
});
