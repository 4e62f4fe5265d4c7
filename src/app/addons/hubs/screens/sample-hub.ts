/*
 * Sells a sample trip, reads its booking back from the session, and stores the sale with the
 * booking's key as the hub's hand-over. This replaces an earlier hand-over, and fields in `more`
 * override those of the sale.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { buildKey } from '../../../travel/bookings/booked-search';
import { type SampleRoute, SampleTrip } from '../../../travel/sample-trip';
import { HUB_HANDOVER, type HubHandover } from '../engine/hub-handover';

/** For the gallery and tests: sells a trip, and writes a hub's hand-over. Needs an injection context. */
export async function prepareNewBooking(route?: SampleRoute, more: Partial<HubHandover> = {}): Promise<void> {
  // Each `inject` must run before the function first pauses at an `await`, because the injection
  // context ends there.
  const pageState = inject(PageStateService);
  const bookings = inject(BookingFromRecordLocatorService);
  const sold = await inject(SampleTrip).sell(route);
  const { Signature } = sold.requestBooking;
  const { bookingInfo } = await firstValueFrom(bookings.getBookingFromState(Signature));
  pageState.replace(HUB_HANDOVER, { ...sold, keySelected: buildKey(bookingInfo.booking), ...more });
}
