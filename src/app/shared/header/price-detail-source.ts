import { InjectionToken, type Type } from '@angular/core';
import type { BookingRecord, StationDetailsResponse } from 'contract/reservation';
import type { Observable } from 'rxjs';

/** What a header needs to show the prices behind its total. Shared widgets know no feature: the shell provides it. */
export interface PriceDetailSource {
  client: Type<{
    getBookingFromState(signature: string): Observable<BookingRecord>;
    getstationdetailfromstate(signature: string): Observable<StationDetailsResponse>;
  }>;
  sheet: Type<unknown>;
}

/** Fetched with the first tap. In a file of its own, since the first load needs this much and no more. */
export const PRICE_DETAIL = new InjectionToken<() => Promise<PriceDetailSource>>('price detail');
