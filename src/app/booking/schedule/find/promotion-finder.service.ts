import { inject, Injectable } from '@angular/core';
import { catchError, combineLatest, EMPTY, type Observable, of, retry, startWith } from 'rxjs';
import { CredentialsService } from '../../../core/session/credentials.service';
import { PromoService } from '../../../api/promo.service';
import { eachWay } from '../../prepare-search';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { FlightPromotions, PromotionList } from '../rules/promotions';

export interface PromotionTerms {
  /** How often a failed request for the return's youth promotion is repeated. */
  returnRetries: number;
  /** How this caller spells the free-baggage promotion. */
  bxv?: 'BXV' | 'Bxv';
}

/** Finds the promotions that hold for the flights of a search. */
@Injectable({ providedIn: 'root' })
export class PromotionFinder {
  readonly #client = inject(PromoService);
  readonly #credentials = inject(CredentialsService);

  /** Emits at once, and again with each list that arrives. A list that fails stays as in `known`. */
  getAvailablePromo(
    search: FlightSearchRequest,
    { returnRetries, bxv = 'BXV' }: PromotionTerms,
    known: FlightPromotions,
  ): Observable<FlightPromotions> {
    const [there, back] = eachWay(search) as [FlightSearchRequest, FlightSearchRequest?];
    const bothWays = <Entry>(
      { fn, fnReturn }: PromotionList<Entry>,
      ask: (direction: FlightSearchRequest) => Observable<Entry[]>,
    ): Observable<PromotionList<Entry>> =>
      combineLatest({ fn: renewed(fn, ask(there)), fnReturn: back ? renewed(fnReturn, ask(back)) : of([]) });

    // Guests on the promotion account already have a promotion: `bxv` and `rozuz` aren't requested for them.
    const isPromoted = this.#credentials.isB2CPromoAccount();
    const flights = (promoType: 'BXV' | 'Bxv' | 'Rozuz', list: FlightPromotions['bxv']) =>
      bothWays(list, ({ Departure, Arival, Date }) =>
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
      bxv: flights(bxv, known.bxv),
      rozuz: flights('Rozuz', known.rozuz),
      youngra: bothWays(known.youngra, (direction) =>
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

function renewed<Entry>(known: Entry[], list: Observable<Entry[]>): Observable<Entry[]> {
  return list.pipe(
    catchError(() => EMPTY),
    startWith(known),
  );
}
