import { inject, Injectable } from '@angular/core';
import type { AvailabilitySchedule } from 'contract/availability';
import { map, type Observable, switchMap } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { premiumCodes, premiumExtra } from '../../../travel/fares/premium-class';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { directionsOf } from '../rules/journey-list';
import { soldForMiles } from '../rules/miles';

export interface FoundFlights {
  /** The directions in the order of travel; none when the trip can't be flown. */
  schedules: AvailabilitySchedule[];
  /** Rupiah that the services of the premium class cost on a flight. */
  premiumExtra: number;
}

/** Finds the flights of a trip. */
@Injectable({ providedIn: 'root' })
export class FlightFinder {
  readonly #booking = inject(BookingService);

  /** `search` comes back as it was sent last: with its new session, and the services that were priced. */
  getFlight(search: FlightSearchRequest): Observable<FoundFlights & { search: FlightSearchRequest }> {
    return this.#booking.getSessionBooking().pipe(
      switchMap(({ sessionId }) => {
        const signed = { ...search, Signature: sessionId };
        return this.#booking
          .GetAvailabilityWithBundling(signed)
          .pipe(switchMap(({ schedules }) => this.#withPremiumPrices(signed, schedules)));
      }),
    );
  }

  /** Every sale carries these prices on, so without them no flight can be chosen. */
  #withPremiumPrices(signed: FlightSearchRequest, schedules: AvailabilitySchedule[]) {
    const search = { ...signed, SsrCode: premiumCodes() };
    return this.#booking.GetAvailabilityWithSsr(search).pipe(
      map((prices) => ({
        search,
        schedules: directionsOf({ schedules: soldForMiles(schedules, search) }, search.Trip),
        premiumExtra: premiumExtra(prices),
      })),
    );
  }
}
