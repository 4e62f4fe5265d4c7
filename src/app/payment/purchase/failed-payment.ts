import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { isRefusal, nullOnFailure } from '../../api/failures';
import { refusalReason } from '../../core/http/api-error-body';
import { type FailureManner, injectFailureReport } from '../../core/http/failure-report';
import { injectStillHere } from '../../core/routing/still-here';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { isPayable } from '../../travel/bookings/made-booking';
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
  const navigation = inject(NavController);
  const watchPage = injectStillHere();

  return async (failure) => {
    if (refusalReason(failure)) quote(failure);
    else report(failure);
    const pnr = heldBooking.get();
    if (!pnr || !isRefusal(failure)) return;
    const isHere = watchPage();
    const asking = lookup.find(pnr, { session: 'none', paths: 'b2c' }).pipe(nullOnFailure());
    const booking = (await firstValueFrom(asking))?.booking;
    if (booking && !isPayable(booking) && isHere())
      await navigation.navigateRoot('/public-itinerary', { queryParams: { pnr }, replaceUrl: true });
  };
}
