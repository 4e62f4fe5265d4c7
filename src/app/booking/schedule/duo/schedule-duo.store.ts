/*
 * Turns a chosen destination into a schedule hand-over. `next` opens a session, requests the
 * flights with its id, keeps those within the budget and passes them to `#goOn`, which stores them
 * and either opens the schedule page or says which direction has no flights. The weather is
 * requested alongside and never holds up the flights. `isLoading` guards against a second request,
 * and `leave` ends the running one.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import type { AvailabilityResponse, DuoDestinationEntry } from 'contract/availability';
import { finalize, map, Subscription, switchMap } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { dateTostring } from '../../../core/dates/calendar';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';
import { type TripWeather, unknownWeather } from '../../../travel/search/trip-weather';
import { TripWeatherFinder } from '../../../travel/search/trip-weather-finder.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { DESTINATIONS_HANDOVER, SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { scheduleHandover } from '../../prepare-search';
import { BOOKING_ROAD } from '../../road';
import { StationNames } from '../find/station-names';
import { withinBudget } from '../rules/budget-flights';
import { explainFailure } from '../sale/explain-failure';

/** The destinations within a budget, and the way to the flights of the one that is chosen. */
@Injectable()
export class ScheduleDuoStore {
  readonly #booking = inject(BookingService);
  readonly #weather = inject(TripWeatherFinder);
  readonly #pageState = inject(PageStateService);
  readonly #names = inject(StationNames).all;
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #router = inject(Router);
  readonly #road = inject(BOOKING_ROAD);
  /** Read once: the next step puts its flights in the place of the destinations. */
  readonly #handover = this.#pageState.read(DESTINATIONS_HANDOVER);
  /**
   * Starts as a closed subscription, so `leave` may be called before any request was made.
   */
  #asking = Subscription.EMPTY;

  /**
   * Without a hand-over, or with one that holds no list of destinations, the page gets an empty
   * list.
   */
  readonly schedules = this.#handover?.scheduleBooking instanceof Array ? this.#handover.scheduleBooking : [];
  readonly selected = signal<DuoDestinationEntry | undefined>(undefined);
  readonly isLoading = signal(false);

  next(): void {
    const request = this.#handover?.requestBooking;
    if (!request || this.isLoading()) return;
    // Asked for before the session, so that it loads while the flights do. It isn't part of the
    // subscription below, and `leave` doesn't stop it.
    const weatherData = this.#getWeather(this.#toDestination(request));
    this.isLoading.set(true);
    // The flag is reset by `finalize` on success, on failure and also when `leave` unsubscribes,
    // so the page can be used again in each case.
    this.#asking = this.#booking
      .getSessionBooking()
      .pipe(
        map(({ sessionId }) => ({ ...request, Signature: sessionId })),
        switchMap((signed) =>
          this.#booking
            .GetAvailabilityWithBundling(this.#toDestination(signed))
            // The destination's name may have loaded in the meantime.
            .pipe(map((answer) => ({ search: this.#toDestination(signed), answer }))),
        ),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: ({ search, answer }) => this.#goOn(search, withinBudget(answer, search), weatherData),
        error: (failure: unknown) => explainFailure(this.#overlays, failure, 'Please try again later.'),
      });
  }

  /** Cancels the request for flights, so that a late answer doesn't open them. */
  leave(): void {
    this.#asking.unsubscribe();
  }

  #goOn(search: FlightSearchRequest, scheduleBooking: AvailabilityResponse, weatherData: TripWeather): void {
    // Stored before the navigation, for the schedule page to find. The flights must follow the
    // spread, which brings an empty list of its own. The weather goes in as the record itself,
    // since a copy made here would miss a late answer.
    this.#pageState.replace(SCHEDULE_HANDOVER, { ...scheduleHandover(search), scheduleBooking, weatherData });
    // This is a new booking, not the change of one that was looked at before.
    this.#pageState.clear(RESCHEDULE_STATE);
    // Exactly one schedule for a round trip means that one direction has no flights. If it departs
    // from CGK on a trip CGK to DPS, the return is missing. An empty answer still opens the
    // schedule page.
    const [first, ...others] = scheduleBooking.schedules;
    if (search.Trip === 'RoundTrip' && first && !others.length)
      this.#tellOneWayOnly(search, first.departureStation === search.Departure);
    else void this.#router.navigateByUrl(this.#road.pages.schedule);
  }

  /**
   * Without a selection the request keeps its own destination. An unknown station name leaves the
   * old description in place.
   */
  #toDestination(request: FlightSearchRequest): FlightSearchRequest {
    const destination = this.selected()?.arrivalStation;
    if (!destination) return request;
    return { ...request, Arival: destination, ArrDesc: this.#names().get(destination) ?? request.ArrDesc };
  }

  /** Returns a record that is filled in when the weather arrives, even if this page has been left by then. */
  #getWeather(search: FlightSearchRequest): TripWeather {
    const weather = unknownWeather();
    this.#weather.find(search).subscribe((found) => Object.assign(weather, found));
    return weather;
  }

  #tellOneWayOnly({ Date, ReturnDate }: FlightSearchRequest, isThere: boolean): void {
    // Names the day that has no flights: the return date if the way there was found, otherwise the
    // departure date.
    const date = dateTostring(isThere ? ReturnDate : Date, 'DD MMM YYYY', this.#translate.currentLang()!);
    this.#say(isThere ? 'schedule.duo.noReturn' : 'schedule.duo.noDeparture', { date });
  }

  #say(text: string, values?: Record<string, string>): void {
    void this.#overlays.toast(this.#translate.instant(text, values) as string, { duration: 2000 });
  }
}
