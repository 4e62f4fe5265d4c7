import { inject } from '@angular/core';
import { type Observable, switchMap, tap } from 'rxjs';
import type { FlownTrip, UpcomingFlightEntry } from 'contract/trips';
import { BookingService } from '../../api/booking.service';
import { TripService } from '../../api/trip.service';
import { memberPurchases, purchaseLimit } from '../../travel/bookings/recent-purchases';
import { dataFlight } from './activity/activity-rules';

type Rows = readonly UpcomingFlightEntry[];

/**
 * Returns a function that loads the member's activities and history in a new session, and writes the newest
 * trips of the history into the device's list. Each page that shows this list must call it first: it's empty
 * after a sign-in.
 */
export function injectMemberFlights(): (onActivities?: (rows: Rows) => void) => Observable<unknown> {
  const sessions = inject(BookingService);
  const trips = inject(TripService);

  function saveLocalStorage(histories: readonly FlownTrip[], activities: Rows): void {
    const newest = histories
      .toSorted((a, b) => departureOf(a).localeCompare(departureOf(b)))
      .slice(-purchaseLimit);
    for (const history of newest) memberPurchases.add(dataFlight(history, activities));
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

const departureOf = ({ journeyHistories: [first] }: FlownTrip) => first?.deptime ?? '';
