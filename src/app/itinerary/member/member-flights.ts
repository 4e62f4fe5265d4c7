import { inject } from '@angular/core';
import { type Observable, switchMap, tap } from 'rxjs';
import type { UpcomingFlightEntry } from 'contract/trips';
import { BookingService } from '../../api/booking.service';
import { TripService } from '../../api/trip.service';
import { memberPurchases } from '../../travel/bookings/recent-purchases';
import { dataFlight } from './activity/activity-rules';

type Rows = readonly UpcomingFlightEntry[];

/**
 * On a new session, asks for the member's activity and then the history, which goes into the device's list. Every page
 * that shows a member this list asks first: nobody else may have filled it since the sign-in.
 */
export function injectMemberFlights(): (onActivities?: (rows: Rows) => void) => Observable<unknown> {
  const sessions = inject(BookingService);
  const trips = inject(TripService);

  function saveLocalStorage(histories: Rows, activities: Rows): void {
    for (const history of histories) memberPurchases.add(dataFlight(history, activities));
  }

  return (onActivities) =>
    sessions.getSessionBooking().pipe(
      switchMap(({ sessionId }) =>
        trips.getFlightActivities(sessionId).pipe(
          tap(onActivities),
          switchMap((activities) =>
            trips
              .getFlightHistories(sessionId)
              .pipe(tap((histories) => saveLocalStorage(histories, activities))),
          ),
        ),
      ),
    );
}
