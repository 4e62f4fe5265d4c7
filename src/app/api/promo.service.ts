import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { PromoAvailabilityEntry, PromoDataEntry } from 'contract/promo';

/** Which flights carry a promotion. */
@Injectable({ providedIn: 'root' })
export class PromoService {
  readonly #http = inject(HttpClient);

  getFlightPromo(params: {
    flightDate: string;
    departure: string;
    arrival: string;
    promoType: 'BXV' | 'Rozuz';
  }): Observable<PromoAvailabilityEntry[]> {
    return this.#http.get<PromoAvailabilityEntry[]>('/api/promo/GetPromoAvailability', { params });
  }

  getFlightPromoData(params: {
    dotStart: string;
    dotEnd: string;
    dep: string;
    arr: string;
    promoType: 'Youngra';
  }): Observable<PromoDataEntry[]> {
    return this.#http.get<PromoDataEntry[]>('/api/promo/GetPromoData', { params });
  }
}
