import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, of } from 'rxjs';
import { AccountService } from '../../../api/account.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { milesSummary } from '../rules/miles';
import type { ChosenJourney } from './sale';

/** The programmes whose miles pay for flights: the parent group's, and the airline's own. */
const programmes = [
  { flag: 'UseMileage', ask: 'getInfoMiles', price: 'totalMileageAmount', summary: 'mileageSummary' },
  {
    flag: 'UseTrailMiles',
    ask: 'getTrailInfoMiles',
    price: 'totalTrailMilesAmount',
    summary: 'trailMilesSummary',
  },
] as const;

/** A programme that a search pays with, and the miles that the member has there. */
export type MilesAccount = Pick<(typeof programmes)[number], 'price' | 'summary'> & { miles: number };

export type MilesCost = Pick<FlightSelectionState, 'mileageSummary' | 'trailMilesSummary'>;

@Injectable({ providedIn: 'root' })
export class MilesAccounts {
  readonly #client = inject(AccountService);

  /** Nothing is asked for a search that pays with money. */
  ofSearch(search: FlightSearchRequest): Observable<MilesAccount[]> {
    const accounts = programmes
      .filter(({ flag }) => search[flag])
      .map(({ ask, price, summary }) =>
        this.#client
          [ask]()
          .pipe(
            map(({ result }): MilesAccount => ({ price, summary, miles: result.at(0)?.awardmiles ?? 0 })),
          ),
      );
    return accounts.length ? forkJoin(accounts) : of([]);
  }
}

/** What the chosen journeys cost in each programme; undefined when the member has too few miles. */
export function milesCost(
  accounts: readonly MilesAccount[],
  chosen: readonly ChosenJourney[],
  search: FlightSearchRequest,
): MilesCost | undefined {
  const cost: MilesCost = {};
  for (const { price, summary, miles } of accounts) {
    const needed = milesSummary(
      chosen.map(({ flight }) => flight.journey[price]),
      search,
    );
    if (needed.redeemMilesTotal > miles) return undefined;
    cost[summary] = needed;
  }
  return cost;
}
