import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { isRefusal, nullOnFailure } from '../../api/failures';
import { refusalReason } from '../../core/http/api-error-body';
import { type FailureManner, injectFailureReport } from '../../core/http/failure-report';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectStillHere } from '../../core/routing/still-here';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { hasLapsed, isPayable } from '../../travel/bookings/made-booking';
import { heldBooking } from './held-booking';

/**
 * Tells why a payment has failed: in the airline's words if it has refused, or else in the given manner. A booking that
 * was paid elsewhere meanwhile, or that has lapsed, takes no other way to pay either: its itinerary follows, which says how
 * it stands and what can be done.
 */
export function injectPaymentReport(manner?: FailureManner): (failure: unknown) => Promise<void> {
  const report = injectFailureReport(manner);
  const quote = injectFailureReport();
  const lookup = inject(BookingLookup);
  const overlays = inject(Overlays);
  const navigation = inject(NavController);
  const watchPage = injectStillHere();

  async function closedBooking(pnr = heldBooking.get()): Promise<Booking | undefined> {
    if (!pnr) return undefined;
    const found = lookup.find(pnr, { session: 'none', paths: 'b2c' }).pipe(nullOnFailure());
    const booking = (await firstValueFrom(found))?.booking;
    return booking && !isPayable(booking) ? booking : undefined;
  }

  return async (failure) => {
    const isHere = watchPage();
    const closed = isRefusal(failure) ? await closedBooking() : undefined;
    // By then its session is mostly over too, and the airline speaks of that alone.
    if (closed && hasLapsed(closed)) void overlays.failure('err.itinerary.expired');
    else if (refusalReason(failure)) quote(failure);
    else report(failure);
    if (!closed || !isHere()) return;
    const queryParams = { pnr: closed.recordLocator };
    await navigation.navigateRoot('/public-itinerary', { queryParams, replaceUrl: true });
  };
}
