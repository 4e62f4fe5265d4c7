/*
 * Prepares the trip summary as reached from the extras, by way of the navigation's state.
 */
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { TRIP_SUMMARY, type TripSummaryEntry } from '../../../travel/flights/trip-summary-handover';
import { SampleTrip } from '../../../travel/sample-trip';

export { TripSummaryComponent as default } from './trip-summary.component';

export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  const entry: TripSummaryEntry = { isFromMMB: true };
  // Set before the first await, while the navigation still runs; currentNavigation() is null once
  // it has ended.
  inject(Router).currentNavigation()!.extras.state = entry;
  pageState.replace(TRIP_SUMMARY, await inject(SampleTrip).sell());
}
