import { inject, Injectable } from '@angular/core';
import { catchError, combineLatest, type Observable, of, retry, startWith } from 'rxjs';
import { CredentialsService } from '../../../core/session/credentials.service';
import { PromoService } from '../../../api/promo.service';
import { eachWay } from '../../prepare-search';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { BookingRoad } from '../../road';
import type { FlightPromotions, PromotionList } from '../rules/promotions';

/** Finds the promotions that hold for the flights of a search. */
@Injectable({ providedIn: 'root' })
export class PromotionFinder {
  readonly #client = inject(PromoService);
  readonly #credentials = inject(CredentialsService);

  /** Emits at once, and again with each list that arrives. One that doesn't stays empty. */
  getAvailablePromo(
    search: FlightSearchRequest,
    { returnRetries }: BookingRoad['schedule']['promotions'],
  ): Observable<FlightPromotions> {
    const [there, back] = eachWay(search) as [FlightSearchRequest, FlightSearchRequest?];
    const bothWays = <Entry>(
      ask: (direction: FlightSearchRequest) => Observable<Entry[]>,
    ): Observable<PromotionList<Entry>> =>
      combineLatest({ fn: orNone(ask(there)), fnReturn: back ? orNone(ask(back)) : of([]) });

    // The guests of a promotion have theirs already.
    const isPromoted = this.#credentials.isB2CPromoAccount();
    const flights = (promoType: 'BXV' | 'Rozuz') =>
      bothWays(({ Departure, Arival, Date }) =>
        isPromoted
          ? of([])
          : this.#client.getFlightPromo({
              flightDate: Date,
              departure: Departure,
              arrival: Arival ?? '',
              promoType,
            }),
      );
    return combineLatest({
      bxv: flights('BXV'),
      rozuz: flights('Rozuz'),
      youngra: bothWays((direction) =>
        this.#client
          .getFlightPromoData({
            dotStart: direction.Date,
            dotEnd: direction.Date,
            dep: direction.Departure,
            arr: direction.Arival ?? '',
            promoType: 'Youngra',
          })
          .pipe(retry(direction === back ? returnRetries : 2)),
      ),
    });
  }
}

function orNone<Entry>(list: Observable<Entry[]>): Observable<Entry[]> {
  return list.pipe(
    catchError(() => of([])),
    startWith([]),
  );
}
