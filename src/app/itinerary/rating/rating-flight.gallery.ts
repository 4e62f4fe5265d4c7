/*
 * Prepares the rating page for display on its own. It looks up a flown trip of the signed-in
 * member and leaves its first flight in the page state, where the page expects it.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { TripService } from '../../api/trip.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { RATING_HANDOVER, segmentRows } from './trip-rating';

export { RatingFlightPageComponent as default } from './rating-flight-page.component';
export const visitor = 'member';

/** The first flight of the trip that the demo member flew last. */
export async function prepare(): Promise<void> {
  // Injected before the first `await`, since the injection context is gone after it. The two calls
  // of `inject` below also run before that point.
  const [pageState, lookup] = [inject(PageStateService), inject(BookingLookup)];
  const signature = inject(CredentialsService).credentials!.navitaire_token;
  const [flown] = await firstValueFrom(inject(TripService).getFlightHistories(signature));
  const { recordLocator } = flown!;
  const { record } = await firstValueFrom(lookup.find(recordLocator, { session: 'none', paths: 'b2c' }));
  const [first] = segmentRows({ recordLocator, requestBooking: record.bookingInfo });
  // Has to be done before the page is created, as the page reads this entry while its fields are
  // set up and relies on its being there.
  pageState.replace(RATING_HANDOVER, { schedule: first!.flight });
}
