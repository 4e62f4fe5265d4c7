/*
 * Runs the store against a simulated airline, from the hand-over of a booking to the address and
 * page state that a search leaves behind. Each test opens a demo booking, ticks rows and searches;
 * some first amend the booking or make a request fail. Searches finish asynchronously, so the
 * tests wait for the address, the page state or the end of loading before they look at the
 * outcome.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { watchRequests } from '../../../testing/airline';
import { lookAtBooking, useMorning } from '../../../testing/booking-change';
import { arrivesAt } from '../../../testing/visitor';
import { BookingSheets } from '../../booking/search/sheets/booking-sheets.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { RESCHEDULE_SEARCH, RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import { routes } from '../reschedule.routes';
import { RescheduleStore } from './reschedule.store';

const airline = useMorning();

async function open(name: 'return' | 'crestline' | 'threeJourneys' = 'return', who?: 'member') {
  const { code } = airline().demo.booking(name);
  const { found, requestBooking, ...page } = await lookAtBooking(code, [BookingSheets, RescheduleStore], who);
  // Must come before the store is injected, because the store reads the hand-over once, while it
  // is created.
  page.pageState.replace(RESCHEDULE_START, {
    ...{ pnr: code, getBooking: found.booking, requestBooking, stationDetail: found.stations },
  });
  const store = TestBed.inject(RescheduleStore);
  store.enter();
  // Goes through the rows as they were before the first tick. Where journeys can only move alone,
  // each tick takes back the one before, so the last row is left ticked.
  const tickAll = () => store.rows().forEach((row) => store.tick(row, true));
  return { ...page, code, store, tickAll, requestBooking };
}

it.each([
  [undefined, '/public/schedulecustomer'],
  ['member', '/members/book/schedule'],
] as const)('searches both ways once, on the picked days, for a %s', async (who, address) => {
  const { store, tickAll, pageState, code, requestBooking } = await open('return', who);
  const days = { Type: 'RoundTrip', DepartureDate: '2027-04-05', ReturnDate: '2027-04-09' } as const;
  const calendar = vi.spyOn(TestBed.inject(BookingSheets), 'dates').mockResolvedValue(days);
  tickAll();
  await store.showCalendar();
  expect(calendar.mock.lastCall?.[0]).toMatchObject({ Type: 'RoundTrip', IsDUO: true });

  // The second call comes while the first is still loading and is dropped. The list below has
  // exactly two requests, one for each way, and would have four otherwise.
  const sent = watchRequests();
  store.searchFlight();
  store.searchFlight();
  await arrivesAt(`${address}?pnr=${code}`);
  const each = { Trip: 'OneWay', Signature: TestBed.inject(CredentialsService).signature };
  expect(sent(/WithSsr/).map(({ body }) => body)).toMatchObject([
    { ...each, Departure: 'CGK', Arival: 'DPS', Date: '2027-04-05', SsrCode: ['BPP', 'BPB', 'BPF'] },
    { ...each, Departure: 'DPS', Arival: 'CGK', Date: '2027-04-09', ReturnDate: '2027-04-05' },
  ]);
  // The requests went out as single ways with the session's signature, but the search that is kept
  // is still a round trip with the signature it came with.
  const kept = { Trip: 'RoundTrip', Date: '2027-04-05', Signature: requestBooking.Signature };
  expect(pageState.read(RESCHEDULE_START)?.requestBooking).toMatchObject(kept);
  expect(pageState.read(RESCHEDULE_SEARCH)).toMatchObject({
    requestBooking: kept,
    bundlingCode: 'REG',
    reschedule: { pnr: code, selectedToRemoveFlight: { length: 2 }, segmentSsrsSelected: { length: 2 } },
  });
});

it('moves one of three journeys at a time, on its own day', async () => {
  const { store, tickAll, pageState, code } = await open('threeJourneys');
  tickAll();
  const [, , last] = store.rows();
  expect(store.rows().filter(({ isChecked }) => isChecked)).toEqual([last]);
  // The day is the journey's own departure, taken over by the tick, and not a day left in the
  // search for the journeys ticked before.
  expect(store.days()).toEqual([last!.std]);
  store.searchFlight();
  await arrivesAt(`/public/schedulecustomer?pnr=${code}`);
  const requestBooking = { Trip: 'OneWay', Departure: 'DPS', Arival: 'CGK', Date: last!.std };
  expect(pageState.read(RESCHEDULE_SEARCH)).toMatchObject({ requestBooking });

  // Entering again builds new rows without ticks, and without ticks there are no days.
  store.enter();
  expect(store.days()).toEqual([]);
});

it('moves journeys of different packages one at a time, each in its own', async () => {
  const { code } = airline().demo.booking('return');
  // The booking is amended before it is opened, since the store works on the copy in the
  // hand-over.
  airline().world.reservations.amend(code, ({ journeys }) => {
    for (const flight of journeys[0]!.flights) flight.fare = 'D';
  });
  const { store, tickAll, pageState } = await open('return');
  expect(store.whyOneAtATime()).toBe('reschedule.alone.packages');
  tickAll();
  expect(store.rows().map(({ isChecked }) => isChecked)).toEqual([false, true]);
  // Ticking the first row takes the tick from the second and the other way round, so neither
  // search has to untick anything and both go one way.
  for (const [row, bundlingCode] of [
    [0, 'KRV'],
    [1, 'REG'],
  ] as const) {
    store.tick(store.rows()[row]!, true);
    store.searchFlight();
    await vi.waitFor(() =>
      expect(pageState.read(RESCHEDULE_SEARCH)).toMatchObject({
        bundlingCode,
        requestBooking: { Trip: 'OneWay' },
      }),
    );
  }
});

it('moves a flexible journey only when the packages are known, and a regular one without them', async () => {
  const { code } = airline().demo.booking('return');
  airline().world.reservations.amend(code, ({ journeys }) => {
    for (const flight of journeys[0]!.flights) flight.fare = 'H';
  });
  const { store, toast, pageState } = await open('return');
  // Waits for the end of loading instead of an address, because a failed search never leaves the
  // page.
  const search = async (row: number) => {
    store.tick(store.rows()[row]!, true);
    store.searchFlight();
    await vi.waitFor(() => expect(store.isLoading()).toBe(false));
    return pageState.read(RESCHEDULE_SEARCH);
  };
  // The two failures are used up by the first two searches. The flexible journey stops at the
  // first, with nothing handed over; the regular one gets past the second with an empty list; the
  // third search finds the list again.
  airline().faults.add({ path: 'GetListBundling', status: 500, times: 2 });
  expect(await search(0)).toBeUndefined();
  expect(toast.mock.lastCall?.[0]).toBe('search.failed');
  expect(await search(1)).toMatchObject({ bundlingCode: 'REG', bundlingList: [] });
  expect(await search(0)).toMatchObject({ bundlingCode: 'BPX', bundlingList: [{ ssr: 'BPX' }] });
});

// The cabin is checked in the search that is handed over, where the fares to offer come from the
// package of the ticked journey.
it('offers premium fares in the place of a premium journey', async () => {
  const { store, tickAll, pageState, code } = await open('crestline');
  tickAll();
  store.searchFlight();
  await arrivesAt(`/public/schedulecustomer?pnr=${code}`);
  expect(pageState.read(RESCHEDULE_SEARCH)).toMatchObject({
    bundlingCode: 'KRV',
    requestBooking: { ProductClass: 'CE' },
  });
});

it('asks for a flight first, and says that a search has failed, which keeps the ticks', async () => {
  const { store, tickAll, toast, pageState, code } = await open();
  store.searchFlight();
  expect(toast.mock.lastCall?.[0]).toBe('please select flight first');

  tickAll();
  airline().faults.add({ path: 'GetTripAvailabilityWithSsr', status: 500 });
  store.searchFlight();
  await vi.waitFor(() => expect(store.isLoading()).toBe(false));
  expect(toast.mock.lastCall?.[0]).toBe('search.failed');
  expect(pageState.read(RESCHEDULE_SEARCH)).toBeUndefined();
  // Searches again without another tick, so it can only arrive if the failure left the rows as
  // they were.
  store.searchFlight();
  await arrivesAt(`/public/schedulecustomer?pnr=${code}`);
});

// Opening the page leaves a hand-over for the demo booking. The second address therefore fails on
// the comparison of the codes, and the first on having no code at all.
it.each([
  ['/reschedule', '/members/book'],
  ['/reschedule?pnr=OTHER1', '/public-itinerary?pnr=OTHER1'],
  ['/public-itinerary/upgradeCrestline?pnr=OTHER1', '/public-itinerary?pnr=OTHER1'],
])('leads from %s, for which nothing was handed over, to %s', async (address, start) => {
  await open();
  const router = TestBed.inject(Router);
  // The router takes the first route that matches, so those under test go ahead of the ones
  // already there.
  router.resetConfig([...routes.outside!, ...router.config]);
  await router.navigateByUrl(address);
  expect(router.url).toBe(start);
});
