import { inject } from '@angular/core';
import { map } from 'rxjs';
import { BookingLookup } from './booking-lookup';
import { madeBookingPayment } from './made-booking';

/**
 * Reads a booking whose flights have just been changed, in the session that has changed them, for the payment pages.
 * Without its stations if they fail.
 */
export function injectReadBack() {
  const lookup = inject(BookingLookup);

  return (code: string, signature: string) =>
    lookup
      .find(code, { session: { signature }, paths: 'b2c', beside: ['stations', 'ticket', 'miles'] })
      .pipe(
        map(({ request, stations, ...found }) =>
          madeBookingPayment(request, { ...found, stations: stations?.at(0)?.journeyStationDetail ?? [] }),
        ),
      );
}
