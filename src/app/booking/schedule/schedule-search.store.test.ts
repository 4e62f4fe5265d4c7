/*
 * Tests the life of a search on the schedule page: starting, failing, leaving, returning and
 * starting anew after a sale. The tests act through the store or the page state and then look at
 * the signals of `ScheduleSearch` and at the requests sent. Faults with a delay hold requests open
 * long enough to see whether leaving cancels them, which depends on the road.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { byBudget, firstFree, handedOver, openSchedule } from '../../../testing/schedule-page';
import { BookingService } from '../../api/booking.service';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { SCHEDULE_HANDOVER } from '../../travel/search/search-handover';
import { guestRoad, memberRoad } from '../road';
import { BudgetFinder } from './find/budget-finder.service';
import { noPromotions } from './rules/promotions';

const airline = useAirline();
/**
 * `areEnded` is the effect of the road's `leavingEndsLookups`: whether look-ups still under way
 * are cancelled on leaving.
 */
const roads = [
  { who: 'guest', road: guestRoad, areEnded: true },
  { who: 'member', road: memberRoad, areEnded: false },
];

// A refusal with this status code shows the airline's own message and can't pass. Anything else
// gets the general text and may be tried again.
it.each([
  { what: 'flights', fault: { status: 500 }, mayPass: true },
  { what: 'premium prices', fault: { path: 'GetTripAvailabilityWithSsr', status: 500 }, mayPass: true },
  {
    what: 'a search that makes sense',
    fault: { status: 400, body: { statusCode: 62773, statusMessage: 'Not <b>today</b>' } },
    mayPass: false,
  },
])('says why there is no list without $what', async ({ fault, mayPass }) => {
  const { store, search, look } = await openSchedule(guestRoad);
  // The fault is spread last, so a row with its own path replaces this one.
  airline().faults.add({ path: 'GetAvailabilityWithBundling', ...fault });
  await look({});
  expect(store.availableFlightJourney()).toEqual([]);
  expect(search.failure()).toEqual({ reason: mayPass ? 'schedule.failed' : 'Not <b>today</b>', mayPass });

  // Starting again clears the old failure before the new answer arrives.
  await look({});
  expect(search.failure()).toBeUndefined();
  expect(firstFree(store)).toBeDefined();
});

it.each(['a new search', 'economy'])(
  'finds the flights of the last purchase free again in %s, unless "forward" leads to it',
  async (way) => {
    const { store, search, look, pageState } = await openSchedule(guestRoad, { Trip: 'OneWay' });
    store.chooseJourney(firstFree(store));
    const { chosenFrom } = await handedOver();
    // Counts the reservations that stand without a code, which is how the flights just sold show
    // up here.
    const sold = () =>
      airline()
        .world.reservations.standing()
        .filter(({ code }) => !code).length;
    // Started directly, without replacing the hand-over in the page state. The selection therefore
    // stays readable there, and `start` finds no schedule hand-over that would make it give the
    // flights back.
    search.start(chosenFrom!);
    await vi.waitFor(() => expect(search.isLoading()).toBe(false));
    expect([sold(), !!pageState.read(FLIGHT_SELECTION)]).toEqual([1, true]);
    // Both ways put a new search in the page state, so the sold flights have to be given back
    // before the list is loaded.
    if (way === 'economy') store.searchEconomy();
    else await look({});
    await vi.waitFor(() => expect(search.isLoading()).toBe(false));
    expect(sold()).toBe(0);
  },
);

it('leaves the search in the page state as it was sent', async () => {
  const { look, pageState } = await openSchedule(guestRoad);
  const sent = watchRequests();
  await look({});
  // The finder may complete the request before sending it. The hand-over must hold that completed
  // form, not the one the search began with.
  const { requestBooking, scheduleBooking } = pageState.read(SCHEDULE_HANDOVER)!;
  expect(requestBooking).toEqual(sent(/GetTripAvailabilityWithSsr/)[0]!.body);
  expect(scheduleBooking.schedules).toHaveLength(2);
});

it.each(roads)(
  'asks for promotions at each entry of a $who; leaving ends that: $areEnded',
  async ({ road, areEnded }) => {
    const { store } = await openSchedule(road, { Trip: 'OneWay' });
    store.leave();
    const sent = watchRequests();
    // The delay keeps all three requests open until the page is left, or there would be nothing to
    // cancel.
    airline().faults.add({ path: 'GetPromo', delay: 300, times: 3 });
    store.enter();
    await vi.waitFor(() => expect(sent(/GetPromo/)).toHaveLength(3));
    store.leave();
    expect(sent(/GetPromo/).map(({ isCalledOff }) => isCalledOff)).toEqual([areEnded, areEnded, areEnded]);
    // The hand-over is still the one this page has stored, so entering begins a visit and not a
    // new search.
    expect(sent(/GetSessionId|GetAvailability/)).toEqual([]);
  },
);

it.each(roads)(
  'leaves no flight within the budget of a $who loading after a return',
  async ({ road, areEnded }) => {
    // Holds back the candidates' prices, so that the page is left while the first is still
    // loading.
    airline().faults.add({ path: 'GetAvailabilityWithBundling', delay: 500, times: 2 });
    const sent = watchRequests();
    const { store } = await openSchedule(road, byBudget);
    await vi.waitFor(() => expect(sent(/GetAvailabilityWithBundling/)).not.toEqual([]));
    store.leave();
    expect(sent(/GetAvailabilityWithBundling/)[0]!.isCalledOff).toBe(areEnded);

    store.enter();
    const { flightDUOs } = TestBed.inject(BudgetFinder);
    // The second visit asks again for candidates without a price. One whose request was cancelled
    // would otherwise show its loader for good.
    await vi.waitFor(() => expect(flightDUOs().some(({ isLoading }) => isLoading)).toBe(false));
    expect(flightDUOs()[0]!.item).toBeDefined();
  },
);

it('asks for promotions, banner and other fares in a search by budget too, and marks no flight by them', async () => {
  const sent = watchRequests();
  // The destination of an earlier search may still stand in the request.
  const { search } = await openSchedule(guestRoad, { ...byBudget, Arival: 'DPS' });
  // Three requests for promotions, as at any entry, and two for the banner and the other fares.
  await vi.waitFor(() => expect(sent(/GetPromo|GetRouteBanner|GetFlightTIket/)).toHaveLength(5));
  // The lists did arrive, but they are about one route and a budget search has flights to many, so
  // they are filtered out.
  expect(search.promotions()).toEqual(noPromotions());
});

it('takes a missing answer to a search by budget for no flights, not for a failure', async () => {
  const { search, look } = await openSchedule(guestRoad);
  // An empty answer completes normally and never reaches the error handler that sets `failure`.
  vi.spyOn(TestBed.inject(BookingService), 'GetAvailabilityDUO').mockReturnValue(of(null));
  await look(byBudget);
  expect(search.failure()).toBeUndefined();
});
