/*
 * Takes the schedule store through whole purchases against a simulated airline and judges them by
 * the page state, the requests sent, the toasts and the address. A tap on a flight returns at
 * once, while the step it starts follows half a second later and the sale after that, so the tests
 * wait for a visible result instead of for the call. Held answers and added faults create the
 * moments in between: a renewed session, a traveller who left, a refused sale. Many cases run for
 * a guest and for a member, because the road decides on texts, target pages and the order of
 * requests.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { SellFlightsRequest } from 'contract/sale';
import { firstValueFrom } from 'rxjs';
import { holdAnswer, useAirline, watchRequests } from '../../../testing/airline';
import {
  byBudget,
  choose,
  firstFree,
  handedOver,
  openSchedule,
  soldKeys,
} from '../../../testing/schedule-page';
import { startSession } from '../../../testing/visitor';
import { BookingService } from '../../api/booking.service';
import { dayFromNow } from '../../core/dates/calendar';
import { Overlays } from '../../core/overlays/overlays.service';
import { InnerPages } from '../../core/routing/inner-pages';
import { mapAuthResponse } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SessionCalls } from '../../core/session/session-calls';
import { sessionStore } from '../../core/session/session-storage';
import { I18nService } from '../../core/texts/i18n.service';
import { getSimpleBundling } from '../../travel/fares/fare-packages';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { premiumPackage } from '../../travel/fares/fares';
import { emptySearch } from '../../travel/search/flight-search-request';
import { DESTINATIONS_HANDOVER } from '../../travel/search/search-handover';
import { guestRoad, memberRoad } from '../road';
import { cabinFields } from '../search/rules/search-choices';
import { BudgetFinder } from './find/budget-finder.service';
import { promotionFlags } from './rules/promotions';

/**
 * A function, called anew wherever a test adds a fault or moves the airline's clock.
 */
const airline = useAirline();

// The code is the package in which the list starts, and it must come back as the package that was
// sold.
it.each([
  { who: 'guest', road: guestRoad, Trip: 'OneWay', code: 'REG' },
  { who: 'guest', road: guestRoad, Trip: 'RoundTrip', code: 'REG' },
  { who: 'member', road: memberRoad, Trip: 'OneWay', code: 'BPX' },
  { who: 'member', road: memberRoad, Trip: 'RoundTrip', code: 'KRV' },
] as const)('sells a $who the chosen flights of a $Trip search in $code', async ({ road, Trip, code }) => {
  const { store, pageState } = await openSchedule(road, { Trip }, code);
  const departures = store.availableFlightJourney();
  if (Trip === 'RoundTrip') {
    await choose(store);
    // The way back starts where the way there ended, so this station shows that the store has
    // moved on to the second direction.
    expect(store.direction()?.departureStation).toBe('DPS');
    expect(store.availableFlightJourney()).not.toBe(departures);
  }
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(road.pages.tripSummary));

  const state = pageState.peek(FLIGHT_SELECTION);
  // The same keys, in the order of travel, must appear in the page state, at the airline and among
  // the selected flights: one for a single trip, two for a round trip.
  const keys = state.keySelected!.map(({ journeykey }) => journeykey);
  expect(keys).toHaveLength(Trip === 'OneWay' ? 1 : 2);
  expect(await soldKeys()).toEqual(keys);
  expect(state.selectedFlight!.map(({ journey }) => journey.journeySellKey)).toEqual(keys);
  expect(state).toMatchObject({
    bundlingSSRCode: code,
    requestBooking: { SsrCode: ['KRV', 'SBD', 'LKRV', 'KRVM'] },
    bundlingSSRCodeReturn: Trip === 'OneWay' ? undefined : code,
    totalKRVBenefitPrice: expect.any(Number),
  });
  expect(state.selectedFlightPackage![0]).toMatchObject({ ssr: code, isSelected: true });
  expect(state.selectedFlightPackage![0]!.price).toBeGreaterThan(0);
  expect(state.salutation!.length).toBeGreaterThan(0);
  expect(road.sale.recentFlights.all[0]?.keySelected[0]?.journeykey).toBe(keys[0]);
});

it('starts anew when a page that was kept is entered for another search', async () => {
  const { store, look, pageState } = await openSchedule(guestRoad, { Trip: 'RoundTrip' });
  await choose(store);
  store.leave();
  await look({ Arival: 'SUB', ArrDesc: 'Surabaya', Trip: 'OneWay' });
  // The chosen journeys are linked to the handed-over search, so a new one empties them although
  // the page was kept.
  expect(store.chosen()).toEqual([]);
  expect(store.direction()?.arrivalStation).toBe('SUB');

  store.chooseJourney(firstFree(store));
  const sold = await handedOver();
  expect(sold.keySelected).toHaveLength(1);
  // Back from the trip summary, the list is there again and sells another flight. Until then, the way forward leads to
  // the one that was sold; from then on, it is gone.
  store.leave();
  store.enter();
  // Compared by identity: entering the list again must not touch the finished sale.
  expect(pageState.storage).toBe(sold);
  // Keeps the sale open, so that the state between the tap and the answer can be examined.
  const answer = holdAnswer('SellFlights');
  // Takes the last free flight, since `firstFree` was used for the sale before.
  store.chooseJourney(store.availableFlightJourney().findLast((item) => !item.isFullyBooked)!);
  await vi.waitFor(() => expect(pageState.storage).not.toBe(sold));
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
  answer();
  expect((await handedOver()).keySelected).toHaveLength(1);

  // A search by budget has left its destinations since.
  store.leave();
  pageState.replace(DESTINATIONS_HANDOVER, { requestBooking: emptySearch(), scheduleBooking: [] });
  store.enter();
  // The store goes on with the route it already had and doesn't take up the destinations of the
  // other search.
  expect(store.direction()?.arrivalStation).toBe('SUB');
});

it('warns before the way back is flown without the seats of the way there', async () => {
  const { store, pageState } = await openSchedule(memberRoad, { Trip: 'RoundTrip' }, 'BPX');
  // The alert is compared by its wording further down, so the texts have to be loaded first.
  await TestBed.inject(I18nService).complete();
  const [regular, bundle] = store.flightTypeSelectData();
  expect(bundle).toMatchObject({ ssr: 'BPX', isSelected: true });
  expect(regular).toMatchObject({ ssr: 'REG', isSelected: false });
  expect(regular!.price).toBeLessThan(Number(bundle!.price));
  await choose(store);
  // This package may not be combined with the one chosen for the way there, so the selection is
  // ignored and BPX stays.
  store.onFlightTypeSelect(getSimpleBundling()[1]);
  expect(store.offer().ssr).toBe('BPX');
  store.onFlightTypeSelect(regular!);

  // A second tap must not open a second alert.
  store.chooseJourney(firstFree(store));
  // The first tap has already set `taken`, at which `chooseJourney` returns.
  store.chooseJourney(firstFree(store));
  const ok = await vi.waitUntil(() =>
    document.querySelector<HTMLElement>('ion-alert:not(.overlay-hidden) button'),
  );
  expect(document.querySelectorAll('ion-alert')).toHaveLength(1);
  expect(document.querySelector('ion-alert .alert-message')?.textContent).toBe(
    'You choose Regular Economy,\nseat assignment will be charged.',
  );
  // While the alert waits for an answer, nothing may be recorded as sold.
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();
  ok.click();
  // Only the way back is sold in REG; the departure keeps the package it was chosen in.
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).bundlingSSRCodeReturn).toBe('REG'));
});

// The page after a failure comes from the road: the search for guests, the start page for members.
it.each([
  { who: 'guest', road: guestRoad, page: guestRoad.pages.search },
  { who: 'member', road: memberRoad, page: '/' },
])('leaves a $who free to choose again after a failed sale', async ({ road, page }) => {
  const { store, pageState } = await openSchedule(road, { Trip: 'OneWay' });
  airline().faults.add({ path: 'SellFlights', status: 500 });
  await choose(store);
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(page));
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();

  // Works only because the failure cleared `taken`; otherwise this tap would be ignored. The fault
  // has been used up by the first sale.
  store.chooseJourney(firstFree(store));
  expect((await handedOver()).keySelected).toHaveLength(1);
});

it('says why flights that were left open for a day are not sold', async () => {
  const { store, toast } = await openSchedule(guestRoad, { Trip: 'OneWay' });
  // 25 hours, just over a day. It is the airline's clock that moves, so the session ends on its
  // side.
  airline().world.clock.advance(25 * 3_600_000);
  await choose(store);
  expect(toast.mock.lastCall?.[0]).toBe('The booking session has ended. Please search again.');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(guestRoad.pages.search));
});

// `repeated` counts how often the refused clearing is sent again: once after a 401, not at all
// after a 400.
it.each([
  { who: 'guest', road: guestRoad, status: 401, repeated: 1 },
  { who: 'member', road: memberRoad, status: 401, repeated: 1 },
  { who: 'member', road: memberRoad, status: 400, repeated: 0 },
])('sells a second trip of a $who elsewhere after a $status', async ({ road, status, repeated }) => {
  const { store, pageState } = await openSchedule(road, { Trip: 'OneWay' });
  const chooseAgain = async () => {
    // Remembered before the tap, as `handedOver` could otherwise be satisfied by the previous
    // sale.
    const sold = pageState.storage;
    store.leave();
    store.enter();
    store.chooseJourney(firstFree(store));
    await vi.waitFor(() => expect(pageState.storage).not.toBe(sold));
    return (await handedOver()).requestBooking.Signature;
  };
  store.chooseJourney(firstFree(store));
  const ended = (await handedOver()).requestBooking.Signature;
  // Begins after the first sale, which is therefore not among the requests compared below.
  const sent = watchRequests();
  airline().faults.add({ path: 'ClearBookingSession', status });
  const renewed = await chooseAgain();
  expect(await soldKeys()).toHaveLength(1);
  // The third sale stays in the session of the second: it is renewed once, not for each trip.
  expect(await chooseAgain()).toBe(renewed);
  // One refused clearing carries the old signature. Then come a sale, a clearing and a sale in the
  // new session, which makes 3, and after a 401 the repeated clearing as the fourth.
  expect(sent(/Clear|SellFlights/).map(({ body }) => (body as SellFlightsRequest).Signature)).toEqual([
    ended,
    ...Array<string>(3 + repeated).fill(renewed),
  ]);
});

it('keeps a sale in its own session when the sign-in is renewed before the answer', async () => {
  const { store, search, toast } = await openSchedule(guestRoad, { Trip: 'OneWay' });
  const own = search.requestBooking()!.Signature;
  const sent = watchRequests();
  /** Returns the function that answers the sale. */
  const renewDuringSale = async () => {
    const answer = holdAnswer('SellFlights');
    // The helper runs twice while the same watch goes on, so it waits for one request more than
    // before, not for a fixed number.
    const before = sent(/SellFlights/).length;
    store.chooseJourney(firstFree(store));
    await vi.waitFor(() => expect(sent(/SellFlights/)).toHaveLength(before + 1));
    // The sale has been sent but not answered, so the sign-in changes underneath it.
    await firstValueFrom(TestBed.inject(AuthenticationService).refreshSignature());
    return answer;
  };
  let answer = await renewDuringSale();
  answer();
  expect((await handedOver()).requestBooking.Signature).toBe(own);

  // Another purchase has begun in the new session: flights sold there would be paid with it.
  store.leave();
  store.enter();
  airline().faults.add({ path: 'SellFlights', status: 401 });
  answer = await renewDuringSale();
  await firstValueFrom(TestBed.inject(BookingService).getSessionBooking());
  answer();
  await vi.waitFor(() => expect(toast).toHaveBeenCalled());
  // One sale from each half of the test. A third would mean that the refused one was sent again
  // into the session of the other purchase.
  expect(sent(/SellFlights/)).toHaveLength(2);
});

it('sells the flights also when another tab renews the session before they are refused', async () => {
  const { store } = await openSchedule(memberRoad, { Trip: 'OneWay' });
  const credentials = TestBed.inject(CredentialsService);
  const sent = watchRequests();
  airline().faults.add({ path: 'SellFlights', status: 401 });
  const answer = holdAnswer('SellFlights');
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(sent(/SellFlights/)).toHaveLength(1));

  const { refresh_token } = credentials.credentials!;
  // Asks for the renewal directly and stores the result by hand, as another tab would, before this
  // tab is told to take it over.
  const renewed = await firstValueFrom(TestBed.inject(SessionCalls).requestRefreshSignature(refresh_token));
  sessionStore.member.set(mapAuthResponse(renewed));
  credentials.takeRenewal();
  // Only now does the 401 arrive, when this tab already holds the renewed session in which the
  // flights can be sold.
  answer();
  expect((await handedOver()).keySelected).toHaveLength(1);
});

it('forgets a tap when the traveller leaves or goes back', async () => {
  const { store } = await openSchedule(guestRoad, { Trip: 'RoundTrip' });
  await choose(store);
  store.chooseJourney(firstFree(store));
  // Cancels the tap on the return flight before its half second is over, then goes back after a
  // delay of its own.
  store.startOver();
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0));
  expect(store.taken()).toBeUndefined();
  expect(store.direction()?.departureStation).toBe('CGK');

  // Back from the next page at once, and back again: the list is only being left when the second step comes.
  await choose(store);
  history.back();
  await vi.waitFor(() => expect(store.isTurningBack()).toBe(true));
  // Leaving cancels a pending tap but must spare this return, or the list would stay at the second
  // direction.
  store.leave();
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0));

  store.chooseJourney(firstFree(store));
  store.leave();
  // Longer than the 500 milliseconds a tap takes to lead on: had it survived, the index would be 1
  // by now.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(store.journeyIndex()).toBe(0);
});

it.each([
  { code: 'KRV', then: 'KRV' },
  { code: 'BPX', then: 'BPX' },
  { code: 'unknown', then: 'REG' },
])('lists $then when the way back of a search for $code is given up', async ({ code, then }) => {
  const { store } = await openSchedule(memberRoad, { Trip: 'RoundTrip' }, code);
  await choose(store);
  store.startOver();
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0));
  // Starting over selects the search's starting package again; a code that isn't known ends in
  // REG.
  expect(store.offer().ssr).toBe(then);
});

it('sells a flight of a search by budget as one of its own route', async () => {
  const { store, pageState } = await openSchedule(guestRoad, byBudget);
  const { flightDUOs } = TestBed.inject(BudgetFinder);
  // The candidates load one by one, and until the last has finished some may lack their flight.
  await vi.waitFor(() => expect(flightDUOs().some(({ isLoading }) => isLoading)).toBe(false));
  const candidate = flightDUOs().findLast(({ item }) => item && !item.isFullyBooked)!;
  store.chooseJourneyDUO(candidate);
  expect((await handedOver()).keySelected).toHaveLength(1);
  // The search is narrowed to the candidate before the sale, so the recorded request names its
  // station instead of an open destination.
  expect(pageState.peek(FLIGHT_SELECTION).requestBooking).toMatchObject({
    Arival: candidate.arrivalCodeStation,
    ArrDesc: candidate.arrivalNameStation,
  });
  expect(await soldKeys()).toEqual([candidate.item!.journey.journeySellKey]);
});

// The station list fails, comes late or comes normally. A delay of 1500 milliseconds lies within
// the 5 seconds that the sale waits for it.
it.each([
  { Departure: 'SIN', Arival: 'CGK', TripInfo: 'International', list: { status: 500 } },
  { Departure: 'CGK', Arival: 'SIN', TripInfo: 'International', list: { delay: 1500 } },
  { Departure: 'CGK', Arival: 'DPS', TripInfo: 'Domestic', list: {} },
])('knows whether $Departure to $Arival takes a passport, whatever the search said', async (row) => {
  const { list, ...trip } = row;
  airline().faults.add({ path: 'GetOriginRoute', ...list });
  // The search is deliberately given the opposite, so a right result can't simply have been copied
  // from it.
  const said = trip.TripInfo === 'Domestic' ? 'International' : 'Domestic';
  const { store } = await openSchedule(guestRoad, { ...trip, TripInfo: said, Trip: 'OneWay' });
  store.chooseJourney(firstFree(store));
  expect((await handedOver()).requestBooking.TripInfo).toBe(trip.TripInfo);
});

it.each([
  { who: 'guest', road: guestRoad, order: ['titles', 'SellFlights'] },
  { who: 'member', road: memberRoad, order: ['SellFlights', 'titles'] },
])('asks for $order, in that order, when a $who buys', async ({ road, order }) => {
  const { store } = await openSchedule(road, { Trip: 'OneWay' });
  const sent = watchRequests();
  store.chooseJourney(firstFree(store));
  await handedOver();
  // Also shows that each of the two is requested exactly once.
  expect(sent(/titles|SellFlights/).map(({ call }) => call)).toEqual(order);
});

it.each([
  { who: 'guest', road: guestRoad, says: 'page.book.label.sched_flight' },
  { who: 'member', road: memberRoad, says: 'Please choose departure and return flight' },
])('sells a $who no half of a round trip', async ({ road, says }) => {
  const { store, toast } = await openSchedule(road, { Trip: 'RoundTrip' });
  await choose(store);
  // Called directly with one of two directions chosen, which ends in the road's text for an
  // incomplete trip before any sale starts.
  store.next();
  expect(toast).toHaveBeenCalledExactlyOnceWith(says, { duration: 2000 });
  expect(store.isSelling()).toBe(false);
});

it.each([
  { who: 'guest', road: guestRoad, then: () => startSession('member') },
  { who: 'member', road: memberRoad, then: async () => localStorage.clear() },
])('says nothing of the sale of a $who who is gone by its answer', async ({ road, then }) => {
  const { store, toast } = await openSchedule(road, { Trip: 'OneWay' });
  const sent = watchRequests();
  const answer = holdAnswer('SellFlights');
  const { url } = TestBed.inject(Router);
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(sent(/SellFlights/)).toHaveLength(1));
  await then();
  answer();
  // The sale ends without a value and without an error: both signals are reset, and no explanation
  // follows.
  await vi.waitFor(() => expect([store.isSelling(), store.taken()]).toEqual([false, undefined]));
  expect([toast.mock.calls, TestBed.inject(Router).url]).toEqual([[], url]);
});

it('sells nothing to a member who signs in while a guest’s list of stations is loading', async () => {
  const answer = holdAnswer('GetOriginRoute');
  const { store } = await openSchedule(guestRoad, { Trip: 'OneWay' });
  const sent = watchRequests();
  store.chooseJourney(firstFree(store));
  // Selling has begun as soon as the stations are awaited, before any sale is sent. The sign-in
  // changes in exactly this gap.
  await vi.waitFor(() => expect(store.isSelling()).toBe(true));
  await startSession('member');
  answer();
  await vi.waitFor(() => expect([store.isSelling(), store.taken()]).toEqual([false, undefined]));
  expect(sent(/SellFlights/)).toEqual([]);
});

it('asks once before a trip that takes no card, and lets whoever is back change all of it', async () => {
  const days = { Date: dayFromNow(30), ReturnDate: dayFromNow(33) };
  const { store, search } = await openSchedule(guestRoad, { Departure: 'SUB', ...days, Trip: 'RoundTrip' });
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue('confirm');
  // A function, because after the first choice it has to look through the list of the other
  // direction.
  const promoted = () =>
    store
      .availableFlightJourney()
      .find(
        ({ info }) => promotionFlags(info, store.journeyIndex(), true, search.promotions()).isRozuzPromo,
      )!;
  // Takes precedence over the standing 'confirm' for one call, so the first tap is declined.
  alert.mockResolvedValueOnce('cancel');
  store.chooseJourney(promoted());
  await vi.waitFor(() => expect(store.taken()).toBeUndefined());
  expect(store.journeyIndex()).toBe(0);

  store.chooseJourney(promoted());
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(1));
  store.chooseJourney(promoted());
  await handedOver();
  // One alert was declined and one accepted; the return flight raises none, since the condition
  // was accepted with the departure.
  expect(alert).toHaveBeenCalledTimes(2);
  store.leave();
  store.enter();
  // A departure that takes no card would bind the return too, so entering the page again gives it
  // up.
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0));
});

it('says that there is no Crestline on the way back, and finds the whole trip in economy', async () => {
  const { store, search } = await openSchedule(
    memberRoad,
    { Departure: 'MLG', Arival: 'PER', ...cabinFields('CE') },
    premiumPackage,
  );
  expect(store.lacksPackage()).toBe(false);
  await choose(store);
  // There are flights back, but none in the premium package, which is not the same as a route
  // without flights.
  expect([store.availableFlightJourney(), store.lacksPackage()]).toEqual([[], true]);
  store.searchEconomy();
  await vi.waitFor(() => expect(store.availableFlightJourney()).not.toHaveLength(0));
  // The restart begins with the first direction again, and in the regular package nothing can be
  // lacking.
  expect([store.lacksPackage(), store.journeyIndex()]).toEqual([false, 0]);
  expect(search.requestBooking()).toMatchObject({ ProductClass: 'NR' });
  // Nothing is left that a step back would have to close first.
  expect(TestBed.inject(InnerPages).back()).toBe(false);
});

it('lets a sale that is on its way end without the traveller, before it sends the next', async () => {
  const { store, pageState } = await openSchedule(memberRoad, { Trip: 'OneWay' });
  const sent = watchRequests();
  airline().faults.add({ path: 'SellFlights', delay: 1200 });
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(sent(/SellFlights/)).toHaveLength(1));
  store.leave();
  // The traveller has left, yet the request isn't aborted: the airline may already be working on
  // it.
  expect(sent(/SellFlights/)[0]!.isCalledOff).toBe(false);

  store.enter();
  const other = store.availableFlightJourney().findLast((item) => !item.isFullyBooked)!;
  // Tapped while the first sale still runs; the next one must wait for its end, or the slow sale
  // would replace it at the airline.
  store.chooseJourney(other);
  await handedOver();
  // Gives the slow sale time to arrive, in case the next one has overtaken it.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(await soldKeys()).toEqual([other.journey.journeySellKey]);
  expect(pageState.read(FLIGHT_SELECTION)!.keySelected[0]!.journeykey).toBe(other.journey.journeySellKey);
  // The sale that ended without the traveller isn't remembered as a recent flight.
  expect(memberRoad.sale.recentFlights.all).toHaveLength(1);
});

it('sells no return that leaves before the arrival', async () => {
  // Both directions on one day, a week ahead, so that early returns leave before the arrival.
  const day = new Date(Date.now() + 7 * 24 * 3_600_000).toISOString().slice(0, 10);
  const { store, toast } = await openSchedule(guestRoad, { Trip: 'RoundTrip', Date: day, ReturnDate: day });
  const byDeparture = () =>
    store
      .availableFlightJourney()
      .filter((item) => !item.isFullyBooked)
      .toSorted((a, b) => a.info.std.localeCompare(b.info.std));
  store.chooseJourney(byDeparture()[1]!);
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(1));
  // The earliest flight back, after the second earliest there, can't be reached in time.
  store.chooseJourney(byDeparture()[0]!);
  expect(toast).toHaveBeenCalledExactlyOnceWith('schedule.too_early', { duration: 5000 });
  // The check comes before the tap is recorded, so another flight can be chosen at once.
  expect(store.taken()).toBeUndefined();

  store.chooseJourney(byDeparture().at(-1)!);
  expect((await handedOver()).keySelected).toHaveLength(2);
});
