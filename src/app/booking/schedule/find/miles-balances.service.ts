import { inject, Injectable, signal } from '@angular/core';
import { catchError, type Observable, of, tap, throwError } from 'rxjs';
import { AccountService } from '../../../api/account.service';
import { Logger } from '../../../core/log/logger';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { Balances, Programme } from '../rules/miles';

const log = new Logger('MilesBalances');

/** The error of a failed request for a balance, which is also the key of its message. */
export const milesUnknown = 'messages.error.server.lums.error';

/** The miles that the member can pay with. */
@Injectable()
export class MilesBalances {
  readonly #client = inject(AccountService);
  readonly #known = signal<Balances>({});

  readonly known = this.#known.asReadonly();

  /** Requests a balance, but only if the search pays with this programme. */
  load(programme: Programme, search: FlightSearchRequest): Observable<unknown> {
    if (!search[programme]) return of(undefined);
    const answer =
      programme === 'UseMileage' ? this.#client.getInfoMiles() : this.#client.getTrailInfoMiles();
    return answer.pipe(
      tap(({ result }) =>
        this.#known.update((known) => ({ ...known, [programme]: result.at(0)?.awardmiles ?? 0 })),
      ),
      catchError((failure: unknown) => {
        log.debug('Could not load miles information: ', failure);
        return throwError(() => milesUnknown);
      }),
    );
  }
}
