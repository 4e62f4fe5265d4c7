import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { BundlingService } from '../../api/bundling.service';
import { scheduleHandover } from '../prepare-search';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { type BookingRoad, guestRoad, memberRoad, provideRoad } from '../road';
import { getSimpleBundling } from '../../travel/fares/fare-packages';
import { BudgetFinder } from './find/budget-finder.service';
import { ScheduleSearch } from './schedule-search.store';
import { scheduleProviders, ScheduleStore } from './schedule.store';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { SCHEDULE_HANDOVER } from '../../travel/search/search-handover';
import { RESCHEDULE_STATE, type RescheduleFlightEntry } from '../../travel/flights/reschedule-state';

@Component({ template: '' })
class AnyPage {}

const airline = useAirline();
const route = { departure: 'CGK', departDesc: 'Jakarta', arival: 'DPS', arrDesc: 'Denpasar' };

/** The schedule page without its template, opened with a search. */
async function open(road: BookingRoad, changes: Partial<FlightSearchRequest> = {}, bundlingCode?: string) {
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideRouter([{ path: '**', component: AnyPage }]),
      provideRoad(road),
      ...scheduleProviders,
    ],
  });
  const { loginTestUser: username, loginTestPass: password } = airline().world.config;
  const authentication = TestBed.inject(AuthenticationService);
  await (road === memberRoad
    ? firstValueFrom(authentication.login({ username, password, remember: false }))
    : firstValueFrom(authentication.loginB2c()));

  const bundlingList = await firstValueFrom(TestBed.inject(BundlingService).getBundlingList());
  const pageState = TestBed.inject(PageStateService);
  const look = async (changes: Partial<FlightSearchRequest>) => {
    const search = { ...road.newSearch(route, TestBed.inject(CredentialsService)), ...changes };
    pageState.storage = scheduleHandover(search, { bundlingCode, bundlingList });
    store.enter();
    await vi.waitFor(() => expect(TestBed.inject(ScheduleSearch).isLoading()).toBe(false));
  };
  const store = TestBed.inject(ScheduleStore);
  await look(changes);
  return { store, pageState, look, search: TestBed.inject(ScheduleSearch) };
}

const rowOfBooking: RescheduleFlightEntry = {
  ...{ depart: 'CGK', departName: 'Jakarta', arrival: 'DPS', arrivalName: 'Denpasar', fligtNumber: 'ZV100' },
  ...{ flyTime: '1h 50m ', stopCount: 'Direct', std: '2027-01-07T05:45:00', sta: '2027-01-07T08:35:00' },
  isChecked: true,
  journey: null,
};

const listed = (store: ScheduleStore) => store.availableFlightJourney();
const firstFree = (store: ScheduleStore) => listed(store).find((item) => !item.isFullyBooked)!;

/** Takes the first free flight, and waits for what comes of it. */
async function choose(store: ScheduleStore) {
  store.chooseJourney(firstFree(store));
  // A second tap while the first one counts.
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(!!store.taken()).toBe(false), { timeout: 2000 });
}

/** The journeys of the booking that the session holds now. */
async function booked(pageState: PageStateService) {
  const signature = await firstValueFrom(pageState.getSignature);
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(signature);
  return (await firstValueFrom(record)).bookingInfo.booking.journeys;
}

const sold = async (pageState: PageStateService) =>
  (await booked(pageState)).map(({ journeySellKey }) => journeySellKey);

it.each([
  { who: 'guest', road: guestRoad, Trip: 'OneWay', code: 'REG' },
  { who: 'guest', road: guestRoad, Trip: 'RoundTrip', code: 'REG' },
  { who: 'member', road: memberRoad, Trip: 'OneWay', code: 'BPX' },
  { who: 'member', road: memberRoad, Trip: 'RoundTrip', code: 'KRV' },
] as const)('sells a $who the chosen flights of a $Trip search in $code', async ({ road, Trip, code }) => {
  const { store, pageState } = await open(road, { Trip }, code);
  const departures = listed(store);
  if (Trip === 'RoundTrip') {
    await choose(store);
    expect(store.direction()?.departureStation).toBe('DPS');
    expect(listed(store)).not.toBe(departures);
  }
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(road.pages.tripSummary), { timeout: 2000 });

  const state = pageState.peek(FLIGHT_SELECTION);
  const keys = state.keySelected!.map(({ journeykey }) => journeykey);
  expect(keys).toHaveLength(Trip === 'OneWay' ? 1 : 2);
  expect(await sold(pageState)).toEqual(keys);
  expect(state.selectedFlight!.map(({ journey }) => journey.journeySellKey)).toEqual(keys);
  expect(state).toMatchObject({
    bundlingSSRCode: code,
    bundlingSSRCodeReturn: Trip === 'OneWay' ? undefined : code,
    totalKRVBenefitPrice: expect.any(Number),
  });
  expect(state.salutation!.length).toBeGreaterThan(0);
  expect(road.sale.recentFlights.all[0]?.keySelected[0]?.journeykey).toBe(keys[0]);
});

it('starts anew when a page that was kept is entered for another search', async () => {
  const { store, look, pageState } = await open(guestRoad, { Trip: 'RoundTrip' });
  await choose(store);
  store.leave();
  await look({ Arival: 'SUB', ArrDesc: 'Surabaya', Trip: 'OneWay' });
  expect(store.chosen()).toEqual([]);
  expect(store.direction()?.arrivalStation).toBe('SUB');

  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).keySelected).toHaveLength(1), {
    timeout: 2000,
  });
  // Back from the trip summary, the list is there again and sells another flight.
  store.leave();
  store.enter();
  expect(pageState.read(SCHEDULE_HANDOVER)!.scheduleBooking.schedules).toHaveLength(1);
  store.chooseJourney(listed(store).findLast((item) => !item.isFullyBooked)!);
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).keySelected).toHaveLength(1), {
    timeout: 2000,
  });
});

it('warns before the way back is flown without the seats of the way there', async () => {
  const { store, pageState } = await open(memberRoad, { Trip: 'RoundTrip' }, 'BPX');
  const [regular, premium] = getSimpleBundling();
  await choose(store);
  store.onFlightTypeSelect(premium);
  expect(store.offer().ssr).toBe('BPX');
  store.onFlightTypeSelect(regular);

  // A hasty traveller is told once.
  store.chooseJourney(firstFree(store));
  store.chooseJourney(firstFree(store));
  const ok = await vi.waitUntil(() =>
    document.querySelector<HTMLElement>('ion-alert:not(.overlay-hidden) button'),
  );
  expect(document.querySelectorAll('ion-alert')).toHaveLength(1);
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();
  ok.click();
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).bundlingSSRCodeReturn).toBe('REG'), {
    timeout: 2000,
  });
});

it.each([
  { who: 'guest', road: guestRoad, page: guestRoad.pages.search },
  { who: 'member', road: memberRoad, page: '/' },
])('leaves a $who free to choose again after a failed sale', async ({ road, page }) => {
  const { store, pageState } = await open(road, { Trip: 'OneWay' });
  airline().faults.add({ path: 'SellFlights', status: 500 });
  await choose(store);
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(page));
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();

  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).keySelected).toHaveLength(1), {
    timeout: 2000,
  });
});

it('forgets a tap when the traveller leaves or goes back', async () => {
  const { store } = await open(guestRoad, { Trip: 'RoundTrip' });
  await choose(store);
  store.chooseJourney(firstFree(store));
  store.startOver();
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0), { timeout: 2000 });
  expect(store.taken()).toBeUndefined();
  expect(store.direction()?.departureStation).toBe('CGK');

  store.chooseJourney(firstFree(store));
  store.leave();
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(store.journeyIndex()).toBe(0);
});

it('stays in the premium class when the way back is given up', async () => {
  const { store } = await open(memberRoad, { Trip: 'RoundTrip' }, 'KRV');
  await choose(store);
  store.startOver();
  await vi.waitFor(() => expect(store.journeyIndex()).toBe(0), { timeout: 2000 });
  expect(store.offer().ssr).toBe('KRV');
});

it('sells for miles only what the member can pay', async () => {
  const { store, search, pageState } = await open(memberRoad, { UseTrailMiles: true, Adult: 2, Infant: 1 });
  const price = firstFree(store).journey.totalTrailMilesAmount;
  const account = search.found().miles[0]!;
  search.found.update((found) => ({ ...found, miles: [{ ...account, miles: 6 * price - 1 }] }));
  await choose(store);
  await choose(store);
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();

  search.found.update((found) => ({ ...found, miles: [{ ...account, miles: 6 * price }] }));
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).trailMilesSummary).toBeDefined(), {
    timeout: 2000,
  });
  expect(pageState.peek(FLIGHT_SELECTION).trailMilesSummary).toEqual({
    redeemMiles: price,
    redeemMilesTotal: 6 * price,
  });
});

it.each([
  { what: 'flights', fault: { status: 500 }, mayPass: true },
  { what: 'premium prices', fault: { path: 'GetTripAvailabilityWithSsr', status: 500 }, mayPass: true },
  {
    what: 'a search that makes sense',
    fault: { status: 400, body: { statusCode: 62773, statusMessage: 'Not <b>today</b>' } },
    mayPass: false,
  },
])('says why there is no list without $what', async ({ fault, mayPass }) => {
  const { store, search, look } = await open(guestRoad);
  airline().faults.add({ path: 'GetAvailabilityWithBundling', ...fault });
  await look({});
  expect(listed(store)).toEqual([]);
  expect(search.failure()).toEqual({ reason: mayPass ? 'schedule.failed' : 'Not <b>today</b>', mayPass });

  await look({});
  expect(search.failure()).toBeUndefined();
  expect(listed(store).length).toBeGreaterThan(0);
});

it('sells a flight of a search by budget as one of its own route', async () => {
  const { store, pageState } = await open(guestRoad, {
    ...{ IsDUO: true, Trip: 'OneWay', Arival: null, ArrDesc: null, MaxBudget: 3_000_000 },
  });
  const { flightDUOs } = TestBed.inject(BudgetFinder);
  await vi.waitFor(() => expect(flightDUOs().some(({ isLoading }) => isLoading)).toBe(false));
  const candidate = flightDUOs().findLast(({ item }) => item && !item.isFullyBooked)!;
  store.chooseJourneyDUO(candidate);
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).keySelected).toHaveLength(1), {
    timeout: 2000,
  });
  expect(pageState.peek(FLIGHT_SELECTION).requestBooking).toMatchObject({
    Arival: candidate.arrivalCodeStation,
    ArrDesc: candidate.arrivalNameStation,
  });
  expect(await sold(pageState)).toEqual([candidate.item!.journey.journeySellKey]);
});

it('changes the flights of a booking, with what its passengers have on them', async () => {
  const { store, pageState, look } = await open(guestRoad);
  const { code } = airline().demo.bookings[0]!;
  const Signature = await firstValueFrom(pageState.getSignature);
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingByRecordLocatorB2C({
    RecordLocator: code,
    Signature,
  });
  const { journeys } = (await firstValueFrom(record)).bookingInfo.booking;
  const row = { ...rowOfBooking, journey: journeys[0]! };
  pageState.storageReschedule = {
    pnr: code,
    selectedToRemoveFlight: [row],
    segmentSsrsSelected: [{ journeyIndex: 0, ssrPaxes: [{ paxNumber: 0, ssrChoosen: ['MLNG'] }] }],
  };
  await look({ Trip: 'OneWay' });
  const consent = async (button: string) => {
    store.chooseJourney(firstFree(store));
    const buttons = await vi.waitUntil(
      () => {
        const shown = document.querySelectorAll<HTMLElement>('ion-modal:not(.overlay-hidden) ion-button');
        return shown.length && [...shown];
      },
      { timeout: 3000 },
    );
    buttons.find(({ textContent }) => textContent === button)!.click();
  };

  await consent('Batal');
  await vi.waitFor(() => expect(!!store.taken()).toBe(false), { timeout: 2000 });
  expect(pageState.peek(FLIGHT_SELECTION).keySelected).toBeUndefined();

  await consent('Setuju');
  await vi.waitFor(() => expect(pageState.peek(FLIGHT_SELECTION).keySelected).toHaveLength(1), {
    timeout: 2000,
  });
  expect(pageState.read(RESCHEDULE_STATE)?.rescheduleResponse?.recordLocator).toBe(code);
  expect(TestBed.inject(Router).url).toBe('/public/trip-summary');
  const [moved, kept] = await booked(pageState);
  expect(moved?.journeySellKey).toBe(pageState.peek(FLIGHT_SELECTION).keySelected![0]?.journeykey);
  expect(moved?.segments[0]?.paxSSRs.map(({ ssrCode }) => ssrCode)).toContain('MLNG');
  expect(kept?.journeySellKey).toBe(journeys[1]!.journeySellKey);
});
