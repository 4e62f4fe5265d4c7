import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { MANAGE_HANDOVER } from '../../../travel/add-ons/manage-handover';
import { buildKey, buildReqBooking } from '../../../travel/bookings/booked-search';
import { demoBooking } from '../../../travel/demo-booking';
import { type SampleRoute, SampleTrip } from '../../../travel/sample-trip';
import { HUB_HANDOVER, type HubHandover } from '../engine/hub-handover';

/** For the gallery and for tests: sells the sample family's trip, and leaves what a hub finds. It injects. */
export async function prepareNewBooking(route?: SampleRoute, more: Partial<HubHandover> = {}): Promise<void> {
  const pageState = inject(PageStateService);
  const bookings = inject(BookingFromRecordLocatorService);
  const sold = await inject(SampleTrip).sell(route);
  const { Signature } = sold.requestBooking;
  const { bookingInfo } = await firstValueFrom(bookings.getBookingFromState(Signature));
  pageState.replace(HUB_HANDOVER, { ...sold, keySelected: buildKey(bookingInfo.booking), ...more });
}

/** Loads the demo member's paid trip to Bali, which holds extras, into the session as an itinerary would. It injects. */
export async function prepareMadeBooking(): Promise<void> {
  const pageState = inject(PageStateService);
  const bookings = inject(BookingFromRecordLocatorService);
  const Signature = inject(CredentialsService).credentials!.navitaire_token;
  const { code: RecordLocator } = await demoBooking('return');
  const { booking } = (await firstValueFrom(bookings.getBookingByRecordLocator({ RecordLocator, Signature })))
    .bookingInfo;
  pageState.replace(MANAGE_HANDOVER, {
    requestBooking: buildReqBooking(booking, Signature),
    keySelected: buildKey(booking),
    isFromMyBooking: true,
    allowSeePrice: true,
  });
}
