import { inject, Injectable } from '@angular/core';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { Logger } from '../../core/log/logger';
import { BookingLookup } from './booking-lookup';
import { noteBooking } from './stored-booking';

const log = new Logger('HotelOrders');

/** A hotel's order changes at the gateway, where the app isn't: only the airline knows what became of it. */
@Injectable({ providedIn: 'root' })
export class HotelOrders {
  readonly #lookup = inject(BookingLookup);

  /** Null for a code that the airline doesn't know. Undefined where it doesn't answer: that keeps nobody from paying. */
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
