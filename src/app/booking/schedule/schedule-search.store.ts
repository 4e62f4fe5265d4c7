import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, finalize, type Observable, Subscription, switchMap, tap } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { errorBody, refusedWithReason } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../../travel/search/search-handover';
import { BOOKING_ROAD } from '../road';
import { type BudgetCandidate, BudgetFinder } from './find/budget-finder.service';
import { FlightFinder, type FoundFlights } from './find/flight-finder.service';
import { MilesBalances, milesUnknown } from './find/miles-balances.service';
import { PromotionFinder } from './find/promotion-finder.service';
import { RouteExtras } from './find/route-extras.service';
import { type MilesCost, payableSearch } from './rules/miles';
import { noPromotions } from './rules/promotions';

const log = new Logger('ScheduleSearch');

const nothing: FoundFlights = { schedules: [], premiumExtra: 0 };

/** The search of a schedule page, and its results. */
@Injectable()
export class ScheduleSearch {
  readonly #pageState = inject(PageStateService);
  readonly #booking = inject(BookingService);
  readonly #flights = inject(FlightFinder);
  readonly #budget = inject(BudgetFinder);
  readonly #promotionFinder = inject(PromotionFinder);
  readonly #balances = inject(MilesBalances);
  readonly #extras = inject(RouteExtras);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #road = inject(BOOKING_ROAD);
  /** All requests for the current search. The next search cancels them. */
  #questions = new Subscription();
  /** Those of them that are repeated whenever the page is entered. */
  #visit = new Subscription();
  /** The hand-over that this page has last read or written. Any other in the page state is a new search. */
  #stored?: ScheduleHandover;
  /** How many answers the list waits for. */
  readonly #awaited = signal(0);

  /** What the search began with. */
  readonly handover = signal<ScheduleHandover | undefined>(undefined);
  readonly requestBooking = linkedSignal(() => this.handover()?.requestBooking);
  readonly isLoading = computed(() => !this.handover() || this.#awaited() > 0);
  /** Why there are no flights, as a text or its key, and whether the same search may fare better later. */
  readonly failure = signal<{ reason: string; mayPass: boolean } | undefined>(undefined);
  readonly found = signal(nothing);
  readonly promotions = signal(noPromotions());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#questions.unsubscribe());
  }

  /** Starts the search in the page state if it is a new one: the outlet may have kept this page. */
  enter(): void {
    const left =
      this.#pageState.read(SCHEDULE_HANDOVER) ??
      (this.#stored ? undefined : this.#pageState.peek(FLIGHT_SELECTION).chosenFrom);
    if (left && left !== this.#stored) this.start(left);
    // Back from a later step, whose hand-over must stay: the browser's "forward" leads there again.
    else if (this.#stored) this.#beginVisit(this.handover()!.requestBooking);
    else void this.#navigation.navigateBack(this.#road.pages.search);
  }

  /** Cancels the look-ups if the road says so. Flights, banner and other airlines' fares still arrive. */
  leave(): void {
    if (this.#road.schedule.leavingEndsLookups) this.#visit.unsubscribe();
  }

  start(handover: ScheduleHandover): void {
    this.#stored = handover;
    const search = payableSearch(handover.requestBooking, this.#road.schedule.takesMiles);
    this.#questions.unsubscribe();
    this.#questions = new Subscription();
    this.handover.set({ ...handover, requestBooking: search });
    this.found.set(nothing);
    this.promotions.set(noPromotions());
    this.failure.set(undefined);
    const flights = search.IsDUO ? this.#findWithinBudget(search) : this.#findFlights(search);
    // As long as a later step's hand-over is in the page state, "forward" leads to the flights that were sold.
    const mayGiveBack = !!this.#pageState.read(SCHEDULE_HANDOVER);
    this.#questions.add(
      this.#await(mayGiveBack ? this.#booking.giveBackFlights().pipe(switchMap(() => flights)) : flights),
    );
    this.#extras.load(search);
    this.#beginVisit(search);
  }

  /** Replaces this page's search, and with it the hand-overs of later steps. */
  restart(handover: ScheduleHandover): void {
    this.#pageState.replace(SCHEDULE_HANDOVER, handover);
    this.start(handover);
  }

  /** Puts this page's hand-over in place of that of later steps, when their flights are given back. */
  putBack(): void {
    if (this.#stored) this.#pageState.replace(SCHEDULE_HANDOVER, this.#stored);
  }

  /** Turns the search by budget into one for the chosen flight's route. */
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

  /** Adds to the hand-over. In the page state, it doesn't overwrite that of another page. */
  keep(news: Partial<ScheduleHandover> | MilesCost): void {
    if (!this.#stored) return;
    const isOurs = this.#pageState.read(SCHEDULE_HANDOVER) === this.#stored;
    this.#stored = { ...this.#stored, ...news };
    if (isOurs) this.#pageState.replace(SCHEDULE_HANDOVER, this.#stored);
  }

  #beginVisit(search: FlightSearchRequest): void {
    this.#visit.unsubscribe();
    this.#visit = new Subscription();
    this.#questions.add(this.#visit);
    const { promotions } = this.#road.schedule;
    // The lists are about the route of the search, and flights within a budget go anywhere.
    const marksFlights = () => !search.IsDUO && (promotions.mayComeLate || this.found() === nothing);
    this.#visit.add(
      this.#promotionFinder
        .getAvailablePromo(search, promotions, this.promotions())
        .pipe(filter(marksFlights))
        .subscribe((lists) => this.promotions.set(lists)),
    );
    this.#visit.add(this.#await(this.#balances.load('UseMileage', search)));
    if (search.IsDUO) this.#confirmCandidates();
  }

  #findFlights(search: FlightSearchRequest): Observable<unknown> {
    return this.#flights.getFlight(search).pipe(
      tap(({ search: requestBooking, ...found }) => {
        this.keep({ requestBooking, scheduleBooking: { schedules: found.schedules }, isCanChangeDate: true });
        this.requestBooking.set(requestBooking);
        this.found.set(found);
        if (this.#road.schedule.comparesEachList && found.schedules.length)
          this.#extras.getFareComparison(search);
      }),
      switchMap(() => this.#balances.load('UseTrailMiles', search)),
    );
  }

  #findWithinBudget(search: FlightSearchRequest): Observable<unknown> {
    return this.#budget.getFlightDUO(search).pipe(
      tap((requestBooking) => {
        this.keep({ requestBooking });
        this.requestBooking.set(requestBooking);
        this.#confirmCandidates();
      }),
    );
  }

  /** Requests the price of each candidate that has none yet, even from an earlier visit. */
  #confirmCandidates(): void {
    if (!this.#visit.closed) this.#visit.add(this.#budget.buildDUO(this.requestBooking()!).subscribe());
  }

  /** Shows the loader until the answer arrives. For answers without which no flight can be chosen. */
  #await(answer: Observable<unknown>): Subscription {
    this.#awaited.update((count) => count + 1);
    return answer
      .pipe(finalize(() => this.#awaited.update((count) => count - 1)))
      .subscribe({ error: (failure: unknown) => this.#explain(failure) });
  }

  #explain(failure: unknown): void {
    log.debug('No flights', failure);
    const { statusCode, statusMessage } = errorBody(failure);
    const refusal = statusCode === refusedWithReason ? statusMessage : undefined;
    const reason = failure === milesUnknown ? milesUnknown : refusal;
    this.failure.set({ reason: reason || 'schedule.failed', mayPass: !refusal });
    // Other failures are shown only on the page.
    if (reason) void this.#overlays.toast(reason, { duration: 2000 });
    else this.keep({ scheduleBooking: { schedules: [] } });
  }
}
