import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { dateAddDay, dateTostring } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';

const inDays = (days: number) => dateTostring(dateAddDay(clock.now(), days));

/** From Jakarta to Bali next week, in a booking session of its own. */
export async function sampleSearch(changes: Partial<FlightSearchRequest> = {}): Promise<FlightSearchRequest> {
  const { sessionId } = await firstValueFrom(inject(BookingService).getSessionBooking());
  return {
    ...emptySearch(),
    Departure: 'CGK',
    DepartDesc: 'Jakarta',
    Arival: 'DPS',
    ArrDesc: 'Denpasar',
    Date: inDays(7),
    ReturnDate: inDays(10),
    Class: 'Regular Economy',
    Signature: sessionId,
    ...changes,
  };
}
