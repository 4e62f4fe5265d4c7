import { computed, inject, Injectable, signal } from '@angular/core';
import type { AvailabilitySchedule, DuoBudgetFlight } from 'contract/availability';
import { catchError, EMPTY, map, merge, type Observable, switchMap, tap } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { BOOKING_ROAD } from '../../road';
import { budgetFlight, budgetFlightRequest } from '../rules/budget-flights';
import type { ScheduleJourneyItem } from '../rules/journey-list';

/** A flight that may fit the budget. Its real price takes a request of its own. */
export interface BudgetCandidate extends DuoBudgetFlight {
  id: string;
  isLoading: boolean;
  /** The flight, once the airline has confirmed it. */
  item?: ScheduleJourneyItem;
  schedules: AvailabilitySchedule[];
}

/** Looks for flights of one day, from one place to anywhere, within a budget. */
@Injectable()
export class BudgetFinder {
  readonly #booking = inject(BookingService);
  readonly #road = inject(BOOKING_ROAD);

  readonly flightDUOs = signal<readonly BudgetCandidate[]>([]);
  readonly isEmpty = computed(() => this.flightDUOs().every(({ isLoading, item }) => !isLoading && !item));

  /** Emits the search with its new session, once the candidates are known. */
  getFlightDUO(search: FlightSearchRequest): Observable<FlightSearchRequest> {
    this.flightDUOs.set([]);
    const { Departure, Date, MaxBudget, PromoCode } = search;
    return this.#booking.getSessionBooking().pipe(
      switchMap(({ sessionId }) =>
        this.#booking
          .GetAvailabilityDUO({ Departure, Date, Price: MaxBudget ?? 0, PromoCode })
          .pipe(map((flights) => ({ flights: flights ?? [], search: { ...search, Signature: sessionId } }))),
      ),
      map(({ flights, search }) => {
        this.flightDUOs.set(
          flights.map((flight, index) => ({ ...flight, id: `${index}`, isLoading: true, schedules: [] })),
        );
        return search;
      }),
    );
  }

  /** Asks for every flight whose price isn't known yet. */
  buildDUO(search: FlightSearchRequest): Observable<unknown> {
    const waiting = this.flightDUOs().filter(({ isLoading }) => isLoading);
    return merge(...waiting.map((candidate) => this.#confirm(search, candidate)));
  }

  #confirm(search: FlightSearchRequest, candidate: BudgetCandidate): Observable<unknown> {
    const request = { ...budgetFlightRequest(search, candidate), ...this.#road.schedule.budgetSearch };
    const change = (changes: Partial<BudgetCandidate>) =>
      this.flightDUOs.update((all) =>
        all.map((one) => (one.id === candidate.id ? { ...one, ...changes } : one)),
      );
    return this.#booking.GetAvailabilityWithBundling(request).pipe(
      tap((answer) =>
        change({ item: budgetFlight(answer, candidate), schedules: answer.schedules, isLoading: false }),
      ),
      catchError(() => {
        change({ isLoading: false });
        return EMPTY;
      }),
    );
  }
}
