import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import type { Handover } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import { HOTEL_SEARCHED, type HotelBookingState, openStep } from './booking-state';
import { hotelSearch } from './steps';

/** Guards a step of the booking. Whoever has changed an earlier one since is led to where the booking goes on. */
export function needsBooking<Keys extends HotelBookingState>(handover: Handover<Keys>): CanActivateFn {
  return needsHandover(handover, () => {
    const booking = inject(PageStateService).read(HOTEL_SEARCHED);
    const step = booking && openStep(booking);
    return step ? `${hotelSearch}/${step}` : hotelSearch;
  });
}
