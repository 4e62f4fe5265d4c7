import { InjectionToken, type Type } from '@angular/core';
import type { BookingRecord, StationDetailsResponse } from 'contract/reservation';
import type { Observable } from 'rxjs';

/** What a header needs to show price details. The shell provides it, as shared code can't import features. */
export interface PriceDetailSource {
  client: Type<{
    getBookingFromState(signature: string): Observable<BookingRecord>;
    getstationdetailfromstate(signature: string): Observable<StationDetailsResponse>;
  }>;
  sheet: Type<unknown>;
}

/** Loaded with the first tap. In a separate file, so that the first load contains nothing else of it. */
export const PRICE_DETAIL = new InjectionToken<() => Promise<PriceDetailSource>>('price detail');
