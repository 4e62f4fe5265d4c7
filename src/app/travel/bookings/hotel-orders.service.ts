import { inject, Injectable } from '@angular/core';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { Logger } from '../../core/log/logger';
import { BookingLookup } from './booking-lookup';
import { noteBooking } from './stored-booking';

const log = new Logger('HotelOrders');

/** Looks up hotel orders. They are paid outside the app, so only the airline knows their state. */
@Injectable({ providedIn: 'root' })
export class HotelOrders {
  readonly #lookup = inject(BookingLookup);

  /** Null for an unknown code. Undefined if the airline can't tell, which must not prevent a payment. */
  async find(code: string): Promise<Booking | null | undefined> {
    try {
      const found = this.#lookup.find(code, { session: 'none', paths: 'b2c' });
      const { booking } = await firstValueFrom(found);
      noteBooking(booking);
      return booking;
    } catch (failure) {
      log.debug('Hotel order not found', failure);
      return isRefusal(failure) ? null : undefined;
    }
  }
}
