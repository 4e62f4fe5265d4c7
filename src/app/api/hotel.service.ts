import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { HotelCheckoutRequest, HotelCheckoutResult } from 'contract/hotel';

/** The airline's hotel partner. */
@Injectable({ providedIn: 'root' })
export class HotelService {
  readonly #http = inject(HttpClient);

  /** Turns a committed order into a booking that can be paid. */
  checkoutHotel(request: HotelCheckoutRequest): Observable<HotelCheckoutResult> {
    return this.#http.post<HotelCheckoutResult>('/api/hotels/Checkout', request);
  }
}
