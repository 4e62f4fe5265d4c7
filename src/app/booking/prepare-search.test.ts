/*
 * Checks the step between a search and its schedule page, and then a whole sale. Each test starts
 * with empty storage and a new injector, so it signs in for itself where it sends requests. The
 * first two tests look at the hand-over: bundle prices for each direction, the dates and the
 * package to start with. The last one goes from a session through availability, a choice and the
 * sale, and reads the booking back under the same session id.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { provideCore } from '../core/provide-core';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { BookingService } from '../api/booking.service';
import { scheduleHandover, SearchPreparation } from './prepare-search';
import type { FlightSearchRequest } from '../travel/search/flight-search-request';
import { guestRoad, memberRoad } from './road';
import { getSimpleBundling } from '../travel/fares/fare-packages';
import { directionsOf, journeyList } from './schedule/rules/journey-list';
import { noPromotions, promotionFlags } from './schedule/rules/promotions';
import { chooseJourney, sellFlightsRequest } from './schedule/sale/sale';

const airline = useAirline();
const [regular] = getSimpleBundling();
const route = { departure: 'CGK', departDesc: 'Jakarta', arival: 'DPS', arrDesc: 'Denpasar' };

let credentials: CredentialsService;

// Storage is emptied before the first service is injected, so a service that reads it on creation
// can't find the session of an earlier test.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  credentials = TestBed.inject(CredentialsService);
});

/**
 * The keys match `who` in the table of sales. Each entry injects its service when called, and so
 * gets it from the injector of the running test.
 */
const signIn = {
  guest: () => TestBed.inject(AuthenticationService).loginB2c(),
  member: () => {
    const { loginTestUser: username, loginTestPass: password } = airline().world.config;
    return TestBed.inject(AuthenticationService).login({ username, password });
  },
};

it('asks what the bundles cost each way, and leaves the search as it was', async () => {
  await firstValueFrom(signIn.guest());
  const search = guestRoad.newSearch(route, credentials);
  // A copy, because comparing the search with itself would hide a change made to it.
  const before = { ...search };
  const preparation = TestBed.inject(SearchPreparation);
  const prepare = (request: FlightSearchRequest) => firstValueFrom(preparation.prepareSearch(request));

  const handover = await prepare(search);
  expect(handover.ssrList.map((prices) => prices?.map(({ ssrCode }) => ssrCode))).toEqual([
    ['BPP', 'BPB', 'BPF'],
    ['BPP', 'BPB', 'BPF'],
  ]);
  // The same object, not a copy: `scheduleHandover` copies a one-way search only, so this also
  // shows that a guest's search starts as a round trip.
  expect(handover.requestBooking).toBe(search);
  expect(search).toEqual(before);

  // One direction means one answer, so the list for the way back falls back to empty. The
  // left-over return date gives way to the departure date.
  const oneWay = await prepare({ ...search, Trip: 'OneWay' });
  expect(oneWay.ssrList[1]).toEqual([]);
  expect(oneWay.requestBooking.ReturnDate).toBe(search.Date);
});

it.each([
  { asked: {}, bundlingCode: 'REG' },
  { asked: { ProductClass: 'CE' }, bundlingCode: 'KRV' },
  { asked: { ProductClass: 'CE', IsDUO: true }, bundlingCode: 'REG' },
] as const)(
  'starts the flights of a search for $asked with the package $bundlingCode',
  ({ asked, bundlingCode }) => {
    // Needs no sign-in, as `scheduleHandover` sends no request. Class CE gives KRV, but together
    // with `IsDUO` it gives REG again.
    expect(scheduleHandover({ ...guestRoad.newSearch(route, credentials), ...asked })).toMatchObject({
      bundlingCode,
    });
  },
);

it.each([
  { who: 'guest', road: guestRoad, trip: 'OneWay' },
  { who: 'guest', road: guestRoad, trip: 'RoundTrip' },
  { who: 'member', road: memberRoad, trip: 'OneWay' },
  { who: 'member', road: memberRoad, trip: 'RoundTrip' },
] as const)('sells a $who the flights of a $trip search', async ({ who, road, trip }) => {
  await firstValueFrom(signIn[who]());
  const booking = TestBed.inject(BookingService);
  const { sessionId } = await firstValueFrom(booking.getSessionBooking());
  // The trip and the signature stand after the road's defaults and replace them. The signature
  // must be the session that is read back at the end.
  const search: FlightSearchRequest = {
    ...road.newSearch(route, credentials),
    Trip: trip,
    Signature: sessionId,
  };
  const answer = await firstValueFrom(booking.GetAvailabilityWithBundling(search));
  const chosen = directionsOf(answer, trip).map((direction, index) => {
    // Takes the first journey that still has seats. If every one is fully booked, the next line
    // throws and the test fails.
    const item = journeyList(direction, { code: regular.ssr }).find((one) => !one.isFullyBooked)!;
    const promotions = promotionFlags(item.info, index, trip === 'RoundTrip', noPromotions());
    return chooseJourney(item, direction, regular, promotions, road);
  });
  const keys = chosen.map(({ key }) => key);
  const packages = chosen.map(({ offer }) => offer.ssr);
  const buyer = road.buyer(credentials);
  await firstValueFrom(booking.SellFlights(sellFlightsRequest({ search, keys, packages, buyer }, road.sale)));

  const sold = await firstValueFrom(
    TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(sessionId),
  );
  const { journeys } = sold.bookingInfo.booking;
  expect(journeys.map(({ journeySellKey }) => journeySellKey)).toEqual(
    keys.map(({ journeykey }) => journeykey),
  );
  // The comparison above would also pass if a direction were missing from both lists. The fixed
  // count rules that out.
  expect(journeys).toHaveLength(trip === 'OneWay' ? 1 : 2);
});
