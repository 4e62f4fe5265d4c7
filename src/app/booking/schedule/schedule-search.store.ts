import { DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { AvailabilitySchedule } from 'contract/availability';
import {
  catchError,
  finalize,
  forkJoin,
  type Observable,
  Subscription,
  takeWhile,
  tap,
  throwError,
} from 'rxjs';
import { errorBody } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../../travel/search/search-handover';
import { BOOKING_ROAD } from '../road';
import { noPromotions } from './rules/promotions';
import { type BudgetCandidate, BudgetFinder } from './find/budget-finder.service';
import { FlightFinder } from './find/flight-finder.service';
import { PromotionFinder } from './find/promotion-finder.service';
import { RouteExtras } from './find/route-extras.service';
import { type MilesAccount, MilesAccounts } from './sale/miles-accounts.service';

const log = new Logger('ScheduleSearch');

/** The airline refuses with a sentence that is meant for the traveller. */
const refusedWithReason = 62773;
const milesUnknown = 'messages.error.server.lums.error';

/** What a search has found. */
interface FoundFlights {
  /** The directions in the order of travel; none when the trip can't be flown. */
  schedules: readonly AvailabilitySchedule[];
  /** Rupiah that the premium class adds to a fare. */
  premiumExtra: number;
  /** What the member can pay with, when the flights are paid with miles. */
  miles: readonly MilesAccount[];
}

const nothing: FoundFlights = { schedules: [], premiumExtra: 0, miles: [] };

/** What the traveller looks for, and what came of it. */
@Injectable()
export class ScheduleSearch {
  readonly #pageState = inject(PageStateService);
  readonly #flights = inject(FlightFinder);
  readonly #budget = inject(BudgetFinder);
  readonly #promotionFinder = inject(PromotionFinder);
  readonly #accounts = inject(MilesAccounts);
  readonly #extras = inject(RouteExtras);
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #road = inject(BOOKING_ROAD);
  /** All that is asked for one search; the next search ends it. */
  #questions = new Subscription();
  /** What the page state held when this page last saw it: anything else there is news. */
  #stored?: ScheduleHandover;

  /** What the search began with. */
  readonly handover = signal<ScheduleHandover | undefined>(undefined);
  readonly requestBooking = linkedSignal(() => this.handover()?.requestBooking);
  readonly isLoading = signal(true);
  /** Why there are no flights, as a text or its key, and whether the same search may fare better later. */
  readonly failure = signal<{ reason: string; mayPass: boolean } | undefined>(undefined);
  readonly found = signal(nothing);
  readonly promotions = signal(noPromotions());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#questions.unsubscribe());
  }

  /** A page that was kept may be entered for another search: only the page state tells. */
  enter(): void {
    const left = this.#pageState.read(SCHEDULE_HANDOVER);
    if (left && left !== this.#stored) this.start(left);
    // Back from a later step, which has left its own things there.
    else if (this.#stored) this.#pageState.replace(SCHEDULE_HANDOVER, this.#stored);
    else void this.#router.navigateByUrl(this.#road.pages.search, { replaceUrl: true });
  }

  start(handover: ScheduleHandover): void {
    this.#questions.unsubscribe();
    this.#questions = new Subscription();
    this.#keep(handover);
    this.handover.set(handover);
    this.found.set(nothing);
    this.promotions.set(noPromotions());
    this.failure.set(undefined);
    this.isLoading.set(true);
    const search = handover.requestBooking;
    const answer = search.IsDUO ? this.#findWithinBudget(search) : this.#findFlights(handover);
    this.#questions.add(
      answer.pipe(finalize(() => this.isLoading.set(false))).subscribe({
        error: (failure: unknown) => this.#explain(failure, handover),
      }),
    );
  }

  /** One flight within the budget makes the search one for its route. */
  narrowTo({ schedules, ...flight }: BudgetCandidate): void {
    this.found.set({ ...nothing, schedules });
    this.requestBooking.update(
      (search) =>
        search && {
          ...search,
          Departure: flight.departureCodeStation,
          DepartDesc: flight.departureNameStation,
          Arival: flight.arrivalCodeStation,
          ArrDesc: flight.arrivalNameStation,
        },
    );
  }

  /** A late answer leaves alone what another page has put there since. */
  #keep(handover: ScheduleHandover): void {
    if (this.#stored && this.#pageState.read(SCHEDULE_HANDOVER) === this.#stored)
      this.#pageState.replace(SCHEDULE_HANDOVER, handover);
    this.#stored = handover;
  }

  #findFlights(handover: ScheduleHandover): Observable<unknown> {
    const search = handover.requestBooking;
    this.#extras.load(search);
    const { promotions } = this.#road.schedule;
    this.#questions.add(
      this.#promotionFinder
        .getAvailablePromo(search, promotions)
        .pipe(takeWhile(() => promotions.mayComeLate || this.isLoading()))
        .subscribe((lists) => this.promotions.set(lists)),
    );
    return forkJoin({
      flights: this.#flights.getFlight(handover),
      miles: this.#accounts.ofSearch(search).pipe(
        catchError((failure: unknown) => {
          log.debug('Could not load miles information: ', failure);
          return throwError(() => milesUnknown);
        }),
      ),
    }).pipe(
      tap(({ flights, miles }) => {
        this.#keep(flights.handover);
        this.requestBooking.set(flights.handover.requestBooking);
        this.found.set({ ...flights, miles });
      }),
    );
  }

  #findWithinBudget(search: FlightSearchRequest): Observable<unknown> {
    return this.#budget.getFlightDUO(search).pipe(
      tap((signed) => {
        this.requestBooking.set(signed);
        this.#questions.add(this.#budget.buildDUO(signed).subscribe());
      }),
    );
  }

  #explain(failure: unknown, handover: ScheduleHandover): void {
    log.debug('No flights', failure);
    this.#keep({ ...handover, scheduleBooking: { schedules: [] } });
    const { statusCode, statusMessage } = errorBody(failure);
    const isRefused = statusCode === refusedWithReason && !!statusMessage;
    const reason = isRefused ? statusMessage : failure === milesUnknown ? milesUnknown : 'schedule.failed';
    this.failure.set({ reason, mayPass: !isRefused });
    // What went wrong on the way is told by the page alone.
    if (reason !== 'schedule.failed') void this.#overlays.toast(reason, { duration: 2000 });
  }
}
