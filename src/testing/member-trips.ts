/*
 * Gives tests the demo member's trips, picked by their state rather than by a fixed code. It signs
 * in first, because the signature for the history comes from the credentials.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { FlownTrip } from 'contract/trips';
import { TripService } from '../app/api/trip.service';
import { CredentialsService } from '../app/core/session/credentials.service';
import { signIn } from './payment-step';

/** Signs the demo member in, and tells which of the account's bookings is paid, held and flown. */
export async function memberWithTrips() {
  await signIn('member');
  const trips = TestBed.inject(TripService);
  const signature = TestBed.inject(CredentialsService).credentials!.navitaire_token;
  const upcoming = await firstValueFrom(trips.getUpcomingFlight());
  const history = await firstValueFrom(trips.getFlightHistories(signature));
  // Return trips have exactly two journeys.
  const isReturn = ({ journeyHistories }: FlownTrip) => journeyHistories.length === 2;
  // The assertions hide a missing match from the compiler: if the demo data has no such trip, the
  // field is undefined at run time.
  return {
    signature,
    upcoming,
    history,
    paid: upcoming.find((entry) => entry.balanceDue === 0 && isReturn(entry))!,
    held: upcoming.find(({ bookingStatus }) => bookingStatus === 'Hold')!,
    flown: history.find(isReturn)!,
  };
}
