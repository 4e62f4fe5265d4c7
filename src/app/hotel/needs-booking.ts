import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import type { Handover } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import { HOTEL_SEARCHED, type HotelBookingState, openStep } from './booking-state';
import { hotelSearch } from './steps';

/** Guards a step of the booking. If an earlier one has to be done again, redirects to that. */
export function needsBooking<Keys extends HotelBookingState>(handover: Handover<Keys>): CanActivateFn {
  return needsHandover(handover, () => {
    const booking = inject(PageStateService).read(HOTEL_SEARCHED);
    const step = booking && openStep(booking);
    return step ? `${hotelSearch}/${step}` : hotelSearch;
  });
}
