import { inject, Injectable } from '@angular/core';
import type { Booking } from 'contract/reservation';
import { firstValueFrom, mergeMap, of, throwError } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { CommitService } from '../../api/commit.service';
import { failureAsValue, isFailure } from '../../api/failures';
import { SeatService } from '../../api/seat.service';
import { CurrencyService } from '../../core/money/currency.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { holdRequest } from '../../payment/purchase/hold-request';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { isSeatZone, unpaidExtras } from '../../travel/bookings/unpaid-extras';
import { paymentHandover } from './handovers';
import type { Itinerary } from './itinerary';

/** Removes the unpaid extras of a made booking. */
@Injectable({ providedIn: 'root' })
export class ExtrasRemoval {
  readonly #addOns = inject(AddOnService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #seats = inject(SeatService);
  readonly #commit = inject(CommitService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #lookup = inject(BookingLookup);

  /** Removes all of them or none: until the commit, only the session's copy of the booking changes. */
  async remove(itinerary: Itinerary): Promise<void> {
    const { booking, request } = itinerary;
    const extras = unpaidExtras(booking);
    // They were paid in the meantime.
    if (!extras.length) return;
    // Begins with the last: the services after a removed one may get new numbers, and a seat needs its zone.
    for (const extra of extras.toReversed()) {
      const cancelled = { ...extra, Signature: request.Signature };
      const call =
        'SsrCode' in cancelled ? this.#addOns.CancelSsr(cancelled) : this.#seats.cancelSeat(cancelled);
      await firstValueFrom(
        call.pipe(
          failureAsValue(),
          mergeMap((answer) =>
            isFailure(answer) && !isSeatZone(extra) ? throwError(() => answer) : of(answer),
          ),
        ),
      );
    }
    // Read again, since the request tells whether the booking has an insurance.
    const dataBooking = await firstValueFrom(this.#bookings.getBookingFromState(request.Signature));
    const change = holdRequest(
      'main',
      { ...paymentHandover(itinerary), dataBooking },
      this.#credentials,
      this.#currency.shownCurrency,
    )!;
    // A payment may have arrived since the booking was read.
    if (!(await this.#hasUnpaid(booking))) return;
    const isGuest = this.#credentials.isB2CAuthenticated();
    try {
      await firstValueFrom(isGuest ? this.#commit.holdBookingB2c(change) : this.#commit.holdBooking(change));
    } catch (failure) {
      // Only the answer may have been lost.
      if (await this.#hasUnpaid(booking).catch(() => true)) throw failure;
    }
  }

  /** Asks the airline whether a booking still has unpaid extras. Fails without an answer. */
  async #hasUnpaid({ recordLocator }: Booking): Promise<boolean> {
    const asking = this.#lookup.find(recordLocator, { session: 'none', paths: 'b2c' });
    return unpaidExtras((await firstValueFrom(asking)).booking).length > 0;
  }
}
