// From the claimed ticket to its sold flights, against the airline.
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, throwError } from 'rxjs';
import type { SellFlightsRequest } from 'contract/sale';
import { useAirline, watchRequests } from '../../../testing/airline';
import { soldKeys } from '../../../testing/schedule-page';
import { arrivesAt, openOtherSession, provideAnyPage, startSession } from '../../../testing/visitor';
import { BookingService } from '../../api/booking.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { emptySearch } from '../../travel/search/flight-search-request';
import { ClaimStore } from './claim/claim.store';
import { ScheduleBnvStore } from './flights/schedule-bnv.store';
import { claimIn, FESTIVAL_FLIGHTS, FESTIVAL_SELECTION, festivalPages } from './handovers';
import { FestivalSearchStore, provideFestivalSearch } from './search/festival-search.store';

/**
 * A function to call inside a test. It gives the airline whose faults and demo bookings that test
 * uses.
 */
const airline = useAirline();
/**
 * The search form's own text for a failure. The list of flights uses another one, 'Please try
 * again later', and shows it for 2 seconds instead of 5.
 */
const tryLater = 'page.cargo.insurance.error.tryagainlater';

/**
 * Looks the store up at the time of the call, so the testing module must be configured first. One
 * test calls it a second time, to claim anew.
 */
const claimTicket = () =>
  TestBed.inject(ClaimStore).next({ email: 'wahyu@festival.test', fullname: 'Wahyu Nugroho' });

/** Claims the ticket, and opens the search form. */
async function openSearch(who: 'guest' | 'member' = 'guest') {
  // Pages normally provide these stores for themselves. Here one injector holds them together, so
  // a test can go from claim to search to flights without rendering anything.
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), provideFestivalSearch(), ClaimStore, ScheduleBnvStore],
  });
  // The sign-in comes before the claim, because the festival's session treats a member differently
  // from a guest.
  await startSession(who);
  await claimTicket();
  // Put in place after the claim, so the recorded texts begin with the search.
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const pageState = TestBed.inject(PageStateService);
  const form = TestBed.inject(FestivalSearchStore);
  // Without a claim, searchFlight() would return in silence, and a test would see neither an
  // outcome nor a toast.
  form.start(claimIn(pageState)!);
  /** The number of directions that each successful search has found. */
  const outcomes: number[] = [];
  // The store writes the hand-over before it emits, so the flights can be read here. A return trip
  // adds 2, a refused search adds 0, and a failed one adds nothing.
  form.onSearch.subscribe(() =>
    outcomes.push(pageState.read(FESTIVAL_FLIGHTS)!.scheduleBooking.schedules.length),
  );
  return { form, outcomes, toast, pageState };
}

/**
 * Goes one step further than openSearch(): the list reads its flights from the page state, so the
 * search has to finish before the list is entered.
 */
async function openList(who?: 'guest' | 'member') {
  const { form, toast, pageState } = await openSearch(who);
  await form.searchFlight();
  const store = TestBed.inject(ScheduleBnvStore);
  store.enter();
  // Takes the first flight of a direction that still has seats, and returns its key for comparison
  // with what is sold.
  const take = (place: number) => {
    const flight = store.directions()[place]!.flights.find(({ item }) => !item.isFullyBooked)!;
    store.take(place, flight);
    return flight.item.journey.journeySellKey;
  };
  return { store, take, toast, pageState };
}

describe('The search', () => {
  // A guest searches in the session of the claim, which is cleared for it. A member gets a newly
  // opened session, so nothing is cleared and the signature matches neither the claim's nor the
  // one before.
  it.each(['guest', 'member'] as const)('of a %s is signed with an empty session', async (who) => {
    const { form, outcomes, pageState } = await openSearch(who);
    const credentials = TestBed.inject(CredentialsService);
    const before = credentials.signature;
    const requests = watchRequests();
    await form.searchFlight();
    expect(outcomes).toEqual([2]);
    const Signature = credentials.signature;
    expect(Signature === claimIn(pageState)!.data.signature).toBe(who === 'guest');
    // Another tab may be buying something in the member's session.
    expect(Signature === before).toBe(who === 'guest');
    // Compares the whole list, and with it the order: a guest's session must be cleared before the
    // flights are asked for. For a member the list holds the availability call alone.
    expect(requests(/Clear|WithBundling/).map(({ call, body }) => [call, body])).toEqual([
      ...(who === 'guest' ? [['ClearBookingSession', { Signature }]] : []),
      [
        'GetAvailabilityWithBundling',
        expect.objectContaining({ Signature, FareClass: 'V', Adult: 1, DisplayCurrencyCode: 'IDR' }),
      ],
    ]);
  });

  // A plain 400 means that there are no flights, so the search succeeds with 0 directions. A 500
  // is a failure and leaves the form open. A 400 with the code for a stated reason shows the
  // airline's own words. When clearing is refused with 401, the search still ends with both
  // directions.
  it.each([
    { fault: { path: 'GetAvailability', status: 400 }, ends: [0] },
    { fault: { path: 'GetAvailability', status: 500 }, ends: [], says: tryLater },
    {
      fault: {
        path: 'GetAvailability',
        status: 400,
        body: { statusCode: 62773, statusMessage: 'Not today' },
      },
      ends: [],
      says: 'Not today',
    },
    { fault: { path: 'ClearBookingSession', status: 400 }, ends: [], says: tryLater },
    { fault: { path: 'ClearBookingSession', status: 401 }, ends: [2] },
  ])('ends as $ends after $fault.status of $fault.path', async ({ fault, ends, says }) => {
    const { form, outcomes, toast } = await openSearch();
    // Added after the claim, so that the fault meets the search and not the steps that prepare it.
    airline().faults.add(fault);
    await form.searchFlight();
    expect(outcomes).toEqual(ends);
    // A row without a text expects no toast at all, which also holds for the empty result.
    expect(toast.mock.calls.map(([text]) => text)).toEqual(says ? [says] : []);
    expect(form.isLoading()).toBe(false);
  });

  // An empty result is still a finished search: the store emits, and the hand-over holds 0
  // directions.
  it('finds nothing in the premium cabin, where the festival has no seats', async () => {
    const { form, outcomes } = await openSearch();
    form.change({ ProductClass: 'CE' });
    await form.searchFlight();
    expect(outcomes).toEqual([0]);
  });

  it('stays with the form when the airline fails to clear the session', async () => {
    const { form, outcomes, toast } = await openSearch();
    // Fails with a plain error instead of an HTTP answer. The store turns any error of this step
    // into an undefined signature, tells of it and stops before it looks for flights.
    vi.spyOn(TestBed.inject(BookingService), 'ClearBooking').mockReturnValue(throwError(() => new Error()));
    await form.searchFlight();
    expect([outcomes, form.isLoading()]).toEqual([[], false]);
    expect(toast).toHaveBeenCalledExactlyOnceWith(tryLater, { duration: 5000 });
  });

  it('goes on in the session of the claim, whatever has been opened beside it', async () => {
    const { form, outcomes, pageState } = await openSearch();
    // Changes the current session after the claim. The search must take its signature from the
    // claim it was started with, not from whatever credentials are current.
    await openOtherSession();
    await form.searchFlight();
    expect(outcomes).toEqual([2]);
    expect(pageState.read(FESTIVAL_FLIGHTS)?.requestBooking.Signature).toBe(
      claimIn(pageState)!.data.signature,
    );
  });

  // Two neighbouring days mark the limit: the 23rd asks for the declaration and sends nothing, the
  // 24th sends one request. The return date lies after both, so the departure alone makes the
  // difference.
  it.each([
    { Date: '2021-10-23', sends: false },
    { Date: '2021-10-24', sends: true },
  ])('for $Date is sent without a health declaration: $sends', async ({ Date, sends }) => {
    const { form, toast } = await openSearch();
    const requests = watchRequests();
    form.change({ Date, ReturnDate: '2021-11-01' });
    await form.searchFlight();
    expect(requests(/GetAvailability/)).toHaveLength(sends ? 1 : 0);
    expect(toast.mock.calls.some(([text]) => text === 'covid19.search')).toBe(!sends);
  });
});

describe('The flights', () => {
  it('are sold together, and handed to the passengers with the claim', async () => {
    const { store, take, toast, pageState } = await openList();
    // Nothing is taken yet, so this try ends in the first of the two toasts counted below. The
    // second comes when only the outbound flight is taken.
    await store.next();
    const there = take(0);
    expect(store.open()).toBe(1);
    await store.next();
    expect(toast.mock.calls.map(([text]) => text)).toEqual(Array(2).fill('page.book.label.sched_flight'));

    const back = take(1);
    const requests = watchRequests();
    await store.next();
    await arrivesAt(festivalPages.passengers);
    const sale = requests(/SellFlights/)[0]!.body as SellFlightsRequest;
    // The last entry joins both keys with a dot, outbound first, which shows that one sale covers
    // both directions.
    expect(sale.BookingInfo).toEqual([expect.stringContaining('.'), `${there}.${back}`]);
    expect(sale.BundlingSegments?.map(({ SellByOtherSsrs }) => SellByOtherSsrs)).toEqual(
      Array(2).fill([{ PassengerNumber: 0, SsrCode: 'ECO' }]),
    );
    const sold = pageState.read(FESTIVAL_SELECTION)!;
    expect(sold.keySelected.map(({ journeykey }) => journeykey)).toEqual([there, back]);
    expect(sold.datastorage.data.paxInfo.name.firstName).toBe('Wahyu');
    // Otherwise, the passenger step of an earlier booking could take these flights for its own.
    expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
    expect(localStorage.getItem('recent_flight_data_bnv')).toContain(there);
  });

  it('lead on to nothing but themselves', async () => {
    const { store, take, pageState } = await openList();
    // Both directions must be taken before the sale, but the first key is enough to recognise the
    // hand-over.
    const [first] = [take(0), take(1)];
    await store.next();
    store.enter();
    const sold = () => pageState.read(FESTIVAL_SELECTION)?.keySelected[0]?.journeykey;
    expect(sold()).toBe(first);

    // While other flights are being sold, the hand-over of the first ones is gone.
    airline().faults.add({ path: 'SellFlights', delay: 300 });
    // Not awaited, so that the state can be read during the delay. The next line runs as soon as
    // the call first waits, so next() has to remove the old hand-over before that point.
    const selling = store.next();
    expect(sold()).toBeUndefined();
    await selling;
    expect(sold()).toBe(first);

    // Another booking has been made since.
    const { keySelected, flightData } = pageState.read(FESTIVAL_SELECTION)!;
    // Writes the selection of an ordinary booking, after which entering the list must drop the
    // festival's hand-over.
    pageState.replace(FLIGHT_SELECTION, { requestBooking: emptySearch(), keySelected, flightData } as never);
    store.enter();
    expect(sold()).toBeUndefined();
  });

  it.each(['guest', 'member'] as const)('are free again once a %s claims the ticket anew', async (who) => {
    const { store, take, pageState } = await openList(who);
    take(0);
    take(1);
    await store.next();
    // Read before the new claim, since this is the session in which the flights were sold.
    const { Signature } = pageState.read(FESTIVAL_SELECTION)!.requestBooking;

    await claimTicket();
    const form = TestBed.inject(FestivalSearchStore);
    form.start(claimIn(pageState)!);
    const requests = watchRequests();
    await form.searchFlight();
    // The first session to be cleared is the one that holds the sold flights, for a member too.
    // The search gives them back before it prepares its own session.
    expect(requests(/Clear/)[0]?.body).toEqual({ Signature });
    expect(pageState.read(FESTIVAL_FLIGHTS)?.requestBooking.Signature).not.toBe(Signature);
  });

  it('stay sold to a member who looks at another booking', async () => {
    const { store, take } = await openList('member');
    const keys = [take(0), take(1)];
    await store.next();
    const { code } = airline().demo.booking('direct');
    // Looks the other booking up in a session for reading, so the member's own session keeps its
    // two flights.
    await firstValueFrom(TestBed.inject(BookingLookup).find(code, { session: 'reading', paths: 'b2c' }));
    expect(await soldKeys()).toEqual(keys);
  });

  it('of another day are chosen anew; when they fail to come, the old ones stand', async () => {
    const { store, take, toast, pageState } = await openList();
    take(0);
    const before = pageState.read(FESTIVAL_FLIGHTS)!;
    const day = '2030-01-01';
    // This fault hits one request: the first change of date fails, and the second one below
    // succeeds.
    airline().faults.add({ path: 'GetAvailability', status: 500 });
    await store.changeDate(0, day);
    expect(toast).toHaveBeenCalledExactlyOnceWith('Please try again later', { duration: 2000 });
    // Compares identity, not content: a failed change must not write the hand-over again, even
    // with equal flights.
    expect(pageState.read(FESTIVAL_FLIGHTS)).toBe(before);
    expect(store.directions()[0]?.taken).toBeDefined();

    await store.changeDate(1, before.requestBooking.Date);
    expect(store.search()?.ReturnDate).toBe(before.requestBooking.Date);
    expect(before.requestBooking.ReturnDate).not.toBe(before.requestBooking.Date);
    // Only the return date was changed, yet both choices are dropped, because the new search
    // replaces the flights of both directions.
    expect(store.directions().map(({ taken }) => taken)).toEqual([undefined, undefined]);

    // There and back on one day: the last flight out lands long after the first one back has left.
    const [there, back] = store.directions();
    store.take(0, there!.flights.at(-1)!);
    store.take(1, back!.flights[0]!);
    const requests = watchRequests();
    await store.next();
    expect(toast).toHaveBeenLastCalledWith('schedule.too_early', { duration: 5000 });
    expect(requests(/SellFlights/)).toEqual([]);
  });

  it('say why the airline does not sell them', async () => {
    const { store, take, toast } = await openList();
    take(0);
    take(1);
    const statusMessage = 'Somebody was quicker.';
    // The body has a message but no code. That is enough for a sale, whereas the search shows the
    // airline's words only with the code for a stated reason.
    airline().faults.add({ path: 'SellFlights', status: 400, body: { statusMessage } });
    await store.next();
    expect(toast).toHaveBeenCalledExactlyOnceWith(statusMessage, { duration: 5000 });
  });

  it('that could not be sold stay, and are sold by the next try', async () => {
    const { store, take, toast, pageState } = await openList();
    take(0);
    take(1);
    // The request fails because its answer gets lost, so the store can't know how the sale ended
    // and must leave no hand-over.
    airline().faults.add({ path: 'SellFlights', losesAnswer: true });
    await store.next();
    expect(toast).toHaveBeenCalledExactlyOnceWith('Please try again later', { duration: 2000 });
    expect(pageState.peek(FESTIVAL_SELECTION).keySelected).toBeUndefined();
    // Nothing is taken again before this call: it relies on the choices that survived the failure.
    await store.next();
    await arrivesAt(festivalPages.passengers);
  });
});
