/*
 * Drives the schedule store from a test without drawing its page. A road decides who is signed in,
 * then a search goes into the page state and the store enters with it, and a flight can be chosen
 * from the resulting list. What a sale leaves behind is read back from the page state and from the
 * booking of the current session. The sign-in has to come first, because the services are injected
 * from the TestBed that it configures.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../app/api/booking-from-record-locator.service';
import { BundlingService } from '../app/api/bundling.service';
import { scheduleHandover } from '../app/booking/prepare-search';
import { type BookingRoad, memberRoad, provideRoad } from '../app/booking/road';
import { ScheduleSearch } from '../app/booking/schedule/schedule-search.store';
import { scheduleProviders, ScheduleStore } from '../app/booking/schedule/schedule.store';
import { appConfig } from '../app/core/config/config';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { CredentialsService } from '../app/core/session/credentials.service';
import { provideCore } from '../app/core/provide-core';
import { I18nService } from '../app/core/texts/i18n.service';
import { FLIGHT_SELECTION } from '../app/travel/flights/flight-selection';
import { emptySearch, type FlightSearchRequest } from '../app/travel/search/flight-search-request';
import { SCHEDULE_HANDOVER } from '../app/travel/search/search-handover';
import { provideAnyPage, startSession } from './visitor';

export const toBali: Partial<FlightSearchRequest> = {
  Departure: 'CGK',
  DepartDesc: 'Jakarta',
  Arival: 'DPS',
  ArrDesc: 'Denpasar',
};

/**
 * The two nulls are needed: these changes are spread over toBali, so leaving the fields out would
 * keep DPS and Denpasar as the destination.
 */
export const byBudget: Partial<FlightSearchRequest> = {
  IsDUO: true,
  Trip: 'OneWay',
  Arival: null,
  ArrDesc: null,
  MaxBudget: 3_000_000,
};

/** Signs in the traveller of a road. Needs `useAirline()`. Resolves to the mock of `Overlays.toast`. */
export async function beOn(road: BookingRoad) {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), provideRoad(road), ...scheduleProviders],
  });
  TestBed.inject(I18nService).init('en-US', appConfig.supportedLanguages);
  // Roads are compared by identity, so any road other than memberRoad itself signs in a guest.
  await startSession(road === memberRoad ? 'member' : 'guest');
  // The mock is set only after the sign-in, so it records no toast from before that.
  return vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
}

/** The schedule page without its template, opened with a search from Jakarta to Bali. */
export async function openSchedule(
  road: BookingRoad,
  changes: Partial<FlightSearchRequest> = {},
  bundlingCode?: string,
) {
  const toast = await beOn(road);
  const bundlingList = await firstValueFrom(TestBed.inject(BundlingService).getBundlingList());
  const pageState = TestBed.inject(PageStateService);
  const [store, search] = [TestBed.inject(ScheduleStore), TestBed.inject(ScheduleSearch)];
  const look = async (changes: Partial<FlightSearchRequest>) => {
    // Each look starts again from an empty search and toBali, so the changes of an earlier look do
    // not carry over.
    const request = { ...emptySearch(), ...toBali, ...changes };
    const handover = scheduleHandover(request);
    // The search must be in place before the store enters. A bundling code given to openSchedule
    // applies to every later look too, and even an empty one wins over the code of the hand-over.
    pageState.replace(SCHEDULE_HANDOVER, {
      ...handover,
      bundlingList,
      bundlingCode: bundlingCode ?? handover.bundlingCode,
    });
    store.enter();
    await vi.waitFor(() => expect(search.isLoading()).toBe(false));
  };
  await look(changes);
  return { store, search, pageState, look, toast };
}

/**
 * Needs a list with at least one free flight; otherwise the result is undefined in spite of its
 * type.
 */
export const firstFree = (store: ScheduleStore) =>
  store.availableFlightJourney().find((item) => !item.isFullyBooked)!;

/** Takes the first free flight, and waits until the list can be chosen from again. */
export async function choose(store: ScheduleStore): Promise<void> {
  store.chooseJourney(firstFree(store));
  // A second tap, which must have no effect.
  store.chooseJourney(firstFree(store));
  await vi.waitFor(() => expect(!!store.taken()).toBe(false));
}

/** Waits for the hand-over of the sale. */
export const handedOver = () => vi.waitUntil(() => TestBed.inject(PageStateService).read(FLIGHT_SELECTION));

/** The journeys of the booking that the session holds now. */
export async function booked() {
  // The signature is read anew on each call, so after a change of session the result is the
  // booking of the new one.
  const { signature } = TestBed.inject(CredentialsService);
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(signature);
  return (await firstValueFrom(record)).bookingInfo.booking.journeys;
}

export const soldKeys = async () => (await booked()).map(({ journeySellKey }) => journeySellKey);
