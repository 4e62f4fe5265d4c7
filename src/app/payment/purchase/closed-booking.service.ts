import { inject, Injectable } from '@angular/core';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { nullOnFailure } from '../../api/failures';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { hasLapsed, isPaid } from '../../travel/bookings/made-booking';
import { heldBooking } from './held-booking';

/** Knows whether the booking that is being paid takes no money any more: it was paid elsewhere meanwhile, or has lapsed. */
@Injectable({ providedIn: 'root' })
export class ClosedBooking {
  readonly #lookup = inject(BookingLookup);

  /** What is new on a booking is still to be paid, however paid the rest is: only what `isHeld` can be paid elsewhere. */
  async find(isHeld: boolean): Promise<Booking | undefined> {
    const pnr = heldBooking.get();
    if (!pnr) return undefined;
    const found = this.#lookup.find(pnr, { session: 'none', paths: 'b2c' }).pipe(nullOnFailure());
    const booking = (await firstValueFrom(found))?.booking;
    return booking && (hasLapsed(booking) || (isHeld && isPaid(booking))) ? booking : undefined;
  }
}
