import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { AppRatingRequest, BagTagRecord, BagTracking, UpcomingFlightEntry } from 'contract/trips';
import { nullOnFailure } from './failures';

/** A member's bookings in lists, their bags, and how they liked the app. */
@Injectable({ providedIn: 'root' })
export class TripService {
  readonly #http = inject(HttpClient);

  getUpcomingFlight(signature: string): Observable<UpcomingFlightEntry[]> {
    return this.#http.post<UpcomingFlightEntry[]>('/api/booking/GetUpcomingFlight', { signature });
  }

  getFlightHistories(signature: string): Observable<UpcomingFlightEntry[]> {
    return this.#http.post<UpcomingFlightEntry[]>('/api/booking/GetHistoryFlight', { signature });
  }

  getFlightActivities(signature: string): Observable<UpcomingFlightEntry[]> {
    return this.#http.post<UpcomingFlightEntry[]>('/api/booking/GetActivityFlight', { signature });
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

  /** Null when the rating is lost: nobody is asked twice for it. */
  ratingApps(rating: AppRatingRequest): Observable<unknown> {
    return this.#http.post('/api/common/RatingApps', rating).pipe(nullOnFailure());
  }
}
