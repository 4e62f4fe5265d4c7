/*
 * Builds a search that gallery pages share, after requesting a session to sign it with. Call it
 * within an injection context.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { dayFromNow } from '../../../core/dates/calendar';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';

/** From Jakarta to Bali next week, in a booking session of its own. */
export async function sampleSearch(changes: Partial<FlightSearchRequest> = {}): Promise<FlightSearchRequest> {
  const { sessionId } = await firstValueFrom(inject(BookingService).getSessionBooking());
  // Later spreads win, so `changes` can replace any field, even `Signature`. By default the return
  // is three days after departure.
  return {
    ...emptySearch(),
    Departure: 'CGK',
    DepartDesc: 'Jakarta',
    Arival: 'DPS',
    ArrDesc: 'Denpasar',
    Date: dayFromNow(7),
    ReturnDate: dayFromNow(10),
    Class: 'Regular Economy',
    Signature: sessionId,
    ...changes,
  };
}
