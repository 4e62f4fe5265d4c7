import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, switchMap } from 'rxjs';
import { BookingService } from '../api/booking.service';
import type { FailureManner } from '../core/http/failure-report';
import { premiumPackage, regularPackage } from '../travel/fares/fares';
import { getEnabledBundles } from '../travel/fares/flight-bundling-utils';
import type { FlightSearchRequest } from '../travel/search/flight-search-request';
import type { ScheduleHandover } from '../travel/search/search-handover';

/** How to report a failed search. The request chain has already reported a session that is over. */
export const searchFailure: FailureManner = { silent: [401], text: () => 'search.failed' };

/** The last step of every search, whether a form, a link or a change of flights has made it. */
@Injectable({ providedIn: 'root' })
export class SearchPreparation {
  readonly #booking = inject(BookingService);

  /**
   * Requests the prices of the fare bundles for each direction, and emits the hand-over for a schedule page.
   * The caller stores it as `SCHEDULE_HANDOVER`, and goes there.
   */
  prepareSearch(search: FlightSearchRequest): Observable<ScheduleHandover> {
    return this.#booking
      .getSessionBooking()
      .pipe(switchMap(({ sessionId }) => this.prepareInSession(sessionId, search)));
  }

  /** The same for a caller that has opened the booking session itself. */
  prepareInSession(sessionId: string, search: FlightSearchRequest): Observable<ScheduleHandover> {
    return forkJoin(
      eachWay(search).map((direction) =>
        this.#booking.GetAvailabilityWithSsr({
          ...direction,
          // The search itself keeps its signature: the schedule page opens a session of its own.
          Signature: sessionId,
          SsrCode: getEnabledBundles(),
        }),
      ),
    ).pipe(
      map((answers) => {
        const [there = [], back = []] = answers.map(
          (answer) => answer.tripAvailabilityWithSSRResponse.ssrPriceList,
        );
        return { ...scheduleHandover(search), ssrList: [there, back] };
      }),
    );
  }
}

/** A hand-over without bundle prices, as a search by budget leaves it. */
export function scheduleHandover(search: FlightSearchRequest): ScheduleHandover {
  return {
    // A return date may be left over from a round trip, and passports would have to outlast it.
    requestBooking: search.Trip === 'OneWay' ? { ...search, ReturnDate: search.Date } : search,
    scheduleBooking: { schedules: [] },
    isCanChangeDate: true,
    ssrList: [[], []],
    bundlingList: [],
    bundlingCode: firstPackage(search),
  };
}

/** A search for the premium class starts with its fares. A budget has only economy fares. */
function firstPackage({ ProductClass, IsDUO }: FlightSearchRequest): string {
  return ProductClass === 'CE' && !IsDUO ? premiumPackage : regularPackage;
}

/** A search as one-way trips: one, or the way there and the way back. */
export function eachWay(search: FlightSearchRequest): FlightSearchRequest[] {
  const departure: FlightSearchRequest = { ...search, Trip: 'OneWay' };
  if (search.Trip === 'OneWay') return [departure];
  return [
    departure,
    {
      ...departure,
      Departure: search.Arival ?? '',
      DepartDesc: search.ArrDesc ?? '',
      Arival: search.Departure,
      ArrDesc: search.DepartDesc,
      Date: search.ReturnDate,
      ReturnDate: search.Date,
    },
  ];
}
