import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FlightPackageOption } from 'contract/availability';

/** The fare bundles that the airline offers beside the two packages of every search. */
@Injectable({ providedIn: 'root' })
export class BundlingService {
  readonly #http = inject(HttpClient);

  getBundlingList(): Observable<FlightPackageOption[]> {
    return this.#http.get<FlightPackageOption[]>('/api/booking/GetListBundling?channel');
  }

  /** Fails for a code that names no bundle. */
  getBundlingBySSR(ssr: string): Observable<FlightPackageOption> {
    return this.#http.get<FlightPackageOption>('/api/booking/GetBundlingBySSR', { params: { ssr } });
  }
}
