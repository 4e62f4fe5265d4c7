/*
 * Loads two independent extras for a search: banners, which run through a stream of searches, and
 * a fare comparison, which is requested by hand. A newer search replaces a running request of
 * either kind. Failures end in an empty or unchanged value and don't reach the caller.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { catchError, finalize, of, Subject, Subscription, switchMap } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { RouteService } from '../../../api/route.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { type FareCompareEntry, lowestOfOthers } from '../rules/fare-comparison';

const log = new Logger('RouteExtras');

/** The banners of a route and other airlines' fares. Flights can be chosen without them. */
@Injectable()
export class RouteExtras {
  readonly #routes = inject(RouteService);
  /**
   * Passed on explicitly because `getFareComparison` may run outside an injection context.
   */
  readonly #destroyed = inject(DestroyRef);
  /**
   * Keeps nothing for late subscribers; `toSignal` below subscribes while the service is built, so
   * the first `load` is heard.
   */
  readonly #searches = new Subject<FlightSearchRequest>();
  /**
   * The running comparison. It starts as a closed subscription, so the first `unsubscribe` has no
   * effect.
   */
  #comparison = Subscription.EMPTY;

  /** Pictures, one for each direction; an empty address where there is none. */
  readonly routeBanners = toSignal(
    this.#searches.pipe(
      switchMap((search) => this.#getRouteMap(search).pipe(catchError(() => of({ routeBanners: [] })))),
    ),
    { initialValue: { routeBanners: [] } },
  );
  /** The lowest fares of other airlines. */
  readonly priceCompareList = signal<readonly FareCompareEntry[]>([]);
  readonly isLoadingPriceCompare = signal(false);

  load(search: FlightSearchRequest): void {
    // Fares of the former route must not stand beside new flights. Calling `getFareComparison`
    // alone keeps the old list until an answer comes.
    this.priceCompareList.set([]);
    this.#searches.next(search);
    this.getFareComparison(search);
  }

  getFareComparison(search: FlightSearchRequest): void {
    // Must come before the flag is set: unsubscribing runs the old request's `finalize`, which
    // would otherwise turn the new loading state off.
    this.#comparison.unsubscribe();
    this.isLoadingPriceCompare.set(true);
    this.#comparison = this.#routes
      .getFareComparison({
        depart: search.Departure,
        arrive: search.Arival ?? '',
        departDate: search.Date,
        returnDate: search.Trip === 'OneWay' ? search.Date : search.ReturnDate,
        adtCount: search.Adult,
        chdCount: search.Child,
        infCount: search.Infant,
        trip: 'ONE_WAY',
      })
      .pipe(
        takeUntilDestroyed(this.#destroyed),
        finalize(() => this.isLoadingPriceCompare.set(false)),
      )
      .subscribe({
        // When `lowestOfOthers` yields null or undefined, the known fares stay.
        next: (answer) => this.priceCompareList.update((known) => lowestOfOthers(answer) ?? known),
        error: (failure) => log.debug('No fares to compare', failure),
      });
  }

  #getRouteMap({ Departure, Arival, Trip }: FlightSearchRequest) {
    return this.#routes.getRouteMap({
      Departure,
      Arrival: Arival,
      IsRoundTrip: Trip === 'RoundTrip' ? 1 : 0,
    });
  }
}
