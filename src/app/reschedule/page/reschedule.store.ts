/*
 * Holds the choice of journeys and days and turns it into a search for other flights. It starts
 * from the hand-over in the page state; rows are built from the booking on entry, and days follow
 * from the rows and the kept search. Changes to the search go through one method that writes both
 * the signal and the page state. A search loads flights and packages side by side, stores the
 * result for the next page and only then navigates.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import type { FlightPackageOption } from 'contract/availability';
import { catchError, finalize, forkJoin, type Observable, of, switchMap } from 'rxjs';
import { BundlingService } from '../../api/bundling.service';
import { searchFailure, SearchPreparation } from '../../booking/prepare-search';
import { guestRoad, memberRoad } from '../../booking/road';
import { BookingSheets } from '../../booking/search/sheets/booking-sheets.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { packageOf } from '../../travel/bookings/sold-as';
import { flexiblePackage } from '../../travel/fares/fares';
import {
  RESCHEDULE_SEARCH,
  RESCHEDULE_START,
  type RescheduleState,
} from '../../travel/flights/reschedule-state';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import {
  buildResc,
  getSegmentSsrs,
  inOwnCabin,
  newDays,
  type RescheduleFlightRow,
  searchFor,
  whyOneAtATime,
  withDays,
} from './reschedule-rules';

const log = new Logger('RescheduleComponent');

/** Which journeys of a booking are to move, and to which days. The booking itself isn't touched here. */
@Injectable()
export class RescheduleStore {
  readonly #pageState = inject(PageStateService);
  readonly #preparation = inject(SearchPreparation);
  readonly #bundling = inject(BundlingService);
  readonly #credentials = inject(CredentialsService);
  readonly #sheets = inject(BookingSheets);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #life = inject(DestroyRef);
  readonly #report = injectFailureReport(searchFailure);
  /** Never undefined, since the route's guard requires it. */
  readonly #state = signal(this.#pageState.read(RESCHEDULE_START)!);

  readonly rows = signal<readonly RescheduleFlightRow[]>([]);
  /**
   * Depends on ticks as well as on the search: the first row reads Date, a later one ReturnDate,
   * so a tick alone can change the days.
   */
  readonly days = computed(() => newDays(this.#state().requestBooking, this.rows()));
  readonly whyOneAtATime = computed(() => whyOneAtATime(this.rows()));
  readonly isLoading = signal(false);

  /** Called whenever the page is entered. After a return from the flights, nothing is ticked. */
  enter(): void {
    const { getBooking, stationDetail } = this.#state();
    this.rows.set(buildResc(getBooking, stationDetail));
  }

  /** Ticks or unticks a journey. One that can only move alone starts with its own day. */
  tick(row: RescheduleFlightRow, isChecked: boolean): void {
    const movesAlone = !!this.whyOneAtATime();
    this.rows.update((rows) =>
      rows.map((one) => {
        // Compares journeys, not rows, since each tick replaces the changed rows by copies. A
        // caller may still hold a row from before, but its journey is the same object.
        if (one.journey === row.journey) return { ...one, isChecked };
        return movesAlone ? { ...one, isChecked: false } : one;
      }),
    );
    // Sets both days, because the one that is read depends on the row's place. With journeys on 1
    // and 8 March, ticking the second makes both 8 March. Unticking leaves the search as it is.
    if (movesAlone && isChecked)
      this.#keep({ ...this.#state().requestBooking, Date: row.std, ReturnDate: row.std });
  }

  async showCalendar(): Promise<void> {
    const search = this.#state().requestBooking;
    const [DepartureDate, back] = this.days();
    const days = await this.#sheets.dates({
      Type: back ? 'RoundTrip' : 'OneWay',
      DepartureDate,
      ReturnDate: search.ReturnDate,
      IsDUO: true,
    });
    // Without a choice from the sheet, the days stay as they were.
    if (days) this.#keep(withDays(search, days));
  }

  searchFlight(): void {
    // The flag is set further down before anything asynchronous happens, so a second tap can't
    // start another search.
    if (this.isLoading()) return;
    const ticked = this.rows().filter(({ isChecked }) => isChecked);
    if (!ticked.length) return void this.#overlays.failure('please select flight first');

    const { pages } = this.#credentials.isB2CAuthenticated() ? guestRoad : memberRoad;
    // If only the second of two journeys is ticked, on 1 and 8 March, this becomes a one-way
    // search on 8 March.
    const search = searchFor(this.#state().requestBooking, this.rows());
    this.#keep(search);
    const { pnr, getBooking } = this.#state();
    // Collected before the requests start, so that a tick made while they run doesn't alter what
    // is handed over. It has all rows, but services for the ticked ones only.
    const reschedule: RescheduleState = {
      pnr,
      selectedToRemoveFlight: ticked,
      journeys: this.rows(),
      segmentSsrsSelected: getSegmentSsrs(ticked),
      passengers: getBooking.passengers,
      modifiedDate: getBooking.bookingInfo.modifiedDate,
    };
    // All ticked journeys have the same package.
    const { journey } = ticked[0]!;
    const bundlingCode = packageOf(journey);
    this.isLoading.set(true);
    // Both must succeed: if either fails, nothing is stored, the page stays and the failure is
    // reported. The premium cabin is set only on the search that is prepared, not on the one kept
    // above.
    forkJoin({
      handover: this.#preparation.prepareSearch(inOwnCabin(search, journey)),
      bundlingList: this.#bundlesFor(bundlingCode),
    })
      .pipe(
        switchMap(({ handover, bundlingList }) => {
          this.#pageState.replace(RESCHEDULE_SEARCH, { ...handover, bundlingList, bundlingCode, reschedule });
          // Returning the navigation keeps the loading state until it has settled. If the page is
          // destroyed earlier, the requests are dropped, and the flag is cleared in that case,
          // too.
          return this.#navigation.navigateForward(pages.schedule, { queryParams: { pnr: reschedule.pnr } });
        }),
        takeUntilDestroyed(this.#life),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({ error: this.#report });
  }

  handleBackButton(): void {
    const queryParams = { pnr: this.#state().pnr };
    void this.#navigation.navigateBack('/public-itinerary', { queryParams, replaceUrl: true });
  }

  /** Without the list, a flexible journey would be moved to a regular fare. The others can do without. */
  #bundlesFor(code: string): Observable<FlightPackageOption[]> {
    const bundles = this.#bundling.getBundlingList();
    // The error is let through here, which makes the whole search fail.
    if (code === flexiblePackage) return bundles;
    return bundles.pipe(
      catchError((failure: unknown) => {
        log.debug('err bundling', failure);
        return of([]);
      }),
    );
  }

  /** Stores the search in the page state, too, so that the days are kept on the way back from the flights. */
  #keep(requestBooking: FlightSearchRequest): void {
    // The page state is read only when the store is created, so the signal has to change as well.
    // It goes first, because the next line stores its new value.
    this.#state.update((state) => ({ ...state, requestBooking }));
    this.#pageState.replace(RESCHEDULE_START, this.#state());
  }
}
