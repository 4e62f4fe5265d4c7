import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Sent } from 'contract/sent';
import type {
  AppRatingRequest,
  BagTagRecord,
  BagTracking,
  FlownTrip,
  UpcomingFlightEntry,
} from 'contract/trips';
import { CredentialsService } from '../core/session/credentials.service';
import { nullOnFailure } from './failures';

/** A member's lists of bookings, the tracking of bags, and ratings of the app. */
@Injectable({ providedIn: 'root' })
export class TripService {
  readonly #http = inject(HttpClient);
  readonly #credentials = inject(CredentialsService);

  getUpcomingFlight(): Observable<UpcomingFlightEntry[]> {
    return this.#list('/api/booking/GetUpcomingFlight');
  }

  getFlightHistories(own?: string): Observable<FlownTrip[]> {
    return this.#list('/api/booking/GetHistoryFlight', own);
  }

  getFlightActivities(own?: string): Observable<UpcomingFlightEntry[]> {
    return this.#list('/api/booking/GetActivityFlight', own);
  }

  getListTrackingBag(recordLocator: string): Observable<BagTagRecord[] | null> {
    return this.#http.get<BagTagRecord[] | null>('/api/common/GetListBarcode', { params: { recordLocator } });
  }

  getListDetailTrackingBag(barcodeId: string): Observable<BagTracking> {
    return this.#http.get<BagTracking>('/api/common/GetTrackingDetail', { params: { barcodeId } });
  }

  /** Null for a booking whose traveller hasn't rated the app yet. */
  getRate(recordLocator: string): Observable<AppRatingRequest | null> {
    return this.#http.get<AppRatingRequest | null>('/api/common/GetRatingApps', {
      params: { PNR: recordLocator },
    });
  }

  /** Null if the rating couldn't be sent. The traveller needn't know. */
  ratingApps(rating: AppRatingRequest): Observable<unknown> {
    return this.#http.post('/api/common/RatingApps', rating).pipe(nullOnFailure());
  }

  /** Signed by the session `own`, or else by the running one. */
  #list<Entry extends FlownTrip>(path: string, own?: string): Observable<Entry[]> {
    const credentials = this.#credentials;
    const session = {
      // Read for each attempt: a renewed session has a new signature.
      get signature() {
        return own ?? credentials.signature;
      },
    };
    return this.#http.post<Sent<Entry[]>>(path, session).pipe(map((entries) => entries.map(wholeEntry)));
  }
}

function wholeEntry<Entry extends FlownTrip>(entry: Sent<Entry>): Entry {
  const journeyHistories = entry.journeyHistories.map((journey) => ({
    ...journey,
    segmentHistories: journey.segmentHistories ?? [],
  }));
  return { ...entry, journeyHistories } as Entry;
}
