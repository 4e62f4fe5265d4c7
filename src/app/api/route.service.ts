import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FareComparisonResponse } from 'contract/availability';
import type {
  CalendarPriceEntry,
  DestinationEntry,
  RouteBannerRequest,
  RouteBannerResponse,
  RouteStation,
} from 'contract/routes';
import { APP_CONFIG } from '../core/config/config';

/** A page of a destination list. */
export interface DestinationPage {
  /** The origin's code. */
  dep: string;
  /** The size of a page. A shorter one is the last. */
  size: number;
  /** The index of the first entry. */
  row: number;
}

/** Where the airline flies, and what it costs day by day. */
@Injectable({ providedIn: 'root' })
export class RouteService {
  readonly #http = inject(HttpClient);
  readonly #config = inject(APP_CONFIG);

  /** Every station with a departure. */
  getOriginRoute(): Observable<RouteStation[]> {
    return this.#http.get<RouteStation[]>('/api/booking/GetOriginRoute');
  }

  getDestinationRoute(origin: string): Observable<RouteStation[]> {
    return this.#http.get<RouteStation[]>('/api/booking/GetDestinationRoute', { params: { origin } });
  }

  getNewFeaturedDestination({ dep, size, row }: DestinationPage): Observable<DestinationEntry[]> {
    const params = { dep, offset: size, row };
    return this.#http.get<DestinationEntry[]>('/api/booking/GetNewFeaturedDestination', { params });
  }

  getNewAllDestination(
    { dep, size, row }: DestinationPage,
    tripType: 'Domestic' | 'International',
  ): Observable<DestinationEntry[]> {
    const params = { dep, offset: size, row, type: tripType === 'Domestic' ? 0 : 1 };
    return this.#http.get<DestinationEntry[]>('/api/booking/GetNewAllDestination', { params });
  }

  /** The lowest fare of each day, from `st` to `ed` ("YYYY-MM-DD"), which lie in one month. */
  getNewCalendarPrice({
    dep,
    arr,
    st,
    ed,
  }: {
    dep: string;
    arr: string;
    st: string;
    ed: string;
  }): Observable<CalendarPriceEntry[]> {
    return this.#http.get<CalendarPriceEntry[]>('/api/booking/GetNewCalendarPrice', {
      params: { dep, arr, st, ed },
    });
  }

  getRouteMap(route: RouteBannerRequest): Observable<RouteBannerResponse> {
    return this.#http.post<RouteBannerResponse>('/api/booking/GetRouteBanner', route);
  }

  /** What other airlines charge for the same flight. */
  getFareComparison(flight: {
    depart: string;
    arrive: string;
    departDate: string;
    returnDate: string;
    adtCount: number;
    chdCount: number;
    infCount: number;
    trip: string;
  }): Observable<FareComparisonResponse> {
    const params = {
      token: this.#config.fareComparisonToken,
      // The fare service has the two reversed: its origin is the traveller's destination.
      o: flight.arrive,
      d: flight.depart,
      dd: flight.departDate,
      rd: flight.returnDate,
      adt: flight.adtCount,
      chd: flight.chdCount,
      inf: flight.infCount,
      st: flight.trip,
    };
    return this.#http.get<FareComparisonResponse>('/api/booking/GetFlightTIket', { params });
  }
}
