/*
 * Prepares the trip summary as it stands after a reschedule, with flights sold and already held.
 */
import { inject } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import { SampleTrip } from '../../../travel/sample-trip';

export { TripSummaryComponent as default } from './trip-summary.component';

export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  const trip = inject(SampleTrip);
  // The sale is awaited first, because hold() commits whatever the active session has sold.
  pageState.replace(TRIP_SUMMARY, { ...(await trip.sell()), rescheduled: await trip.hold() });
}
