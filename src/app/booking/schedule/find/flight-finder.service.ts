import { inject, Injectable } from '@angular/core';
import type { AvailabilityResponse, AvailabilitySchedule } from 'contract/availability';
import { forkJoin, map, type Observable, switchMap } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { ScheduleHandover } from '../../../travel/search/search-handover';
import { directionsOf } from '../rules/journey-list';
import { isSoldForTrailMiles, soldForHalcyraMiles } from '../rules/miles';
import { premiumCodes, premiumExtra } from '../rules/premium-class';

export interface FoundFlights {
  /** The hand-over with the answer in it. */
  handover: ScheduleHandover;
  /** The directions in the order of travel; none when the trip can't be flown. */
  schedules: AvailabilitySchedule[];
  /** Rupiah that the premium class adds to a fare. */
  premiumExtra: number;
}

/** Asks what flies on a trip. */
@Injectable({ providedIn: 'root' })
export class FlightFinder {
  readonly #booking = inject(BookingService);

  getFlight(handover: ScheduleHandover): Observable<FoundFlights> {
    return this.#booking.getSessionBooking().pipe(
      switchMap(({ sessionId }) => {
        const requestBooking = { ...handover.requestBooking, Signature: sessionId };
        return forkJoin({
          found: this.#booking
            .GetAvailabilityWithBundling(requestBooking)
            .pipe(map((answer) => withFlights({ ...handover, requestBooking }, answer))),
          // Every sale carries these prices on, so without them no flight can be chosen.
          prices: this.#booking.GetAvailabilityWithSsr({ ...requestBooking, SsrCode: premiumCodes() }),
        });
      }),
      map(({ found, prices }) => ({ ...found, premiumExtra: premiumExtra(prices) })),
    );
  }
}

function withFlights(handover: ScheduleHandover, answer: AvailabilityResponse) {
  const schedules = flyable(answer, handover.requestBooking);
  return { handover: { ...handover, scheduleBooking: { schedules }, isCanChangeDate: true }, schedules };
}

/** Leaves out what can't be had for the miles that the search pays with. */
function flyable({ schedules }: AvailabilityResponse, search: FlightSearchRequest): AvailabilitySchedule[] {
  if (search.UseTrailMiles && !isSoldForTrailMiles(schedules)) return [];
  return directionsOf(
    { schedules: search.UseMileage ? schedules.map(soldForHalcyraMiles) : schedules },
    search.Trip,
  );
}
