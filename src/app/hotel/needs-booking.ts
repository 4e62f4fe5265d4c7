import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import type { Handover } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import { HOTEL_SEARCHED, type HotelBookingState } from './booking-state';
import { type HotelStep, hotelSearch } from './steps';

/** Guards a step of the booking. Who has changed an earlier one since is led to where the booking goes on. */
export function needsBooking<Keys extends HotelBookingState>(handover: Handover<Keys>): CanActivateFn {
  return needsHandover(handover, () => {
    const booking = inject(PageStateService).read(HOTEL_SEARCHED);
    return booking ? `${hotelSearch}/${openStep(booking)}` : hotelSearch;
  });
}

function openStep({ HotelChoosen, RoomChoosen, DataPrebook }: HotelBookingState): HotelStep {
  if (DataPrebook) return 'contact';
  if (RoomChoosen) return 'preview';
  return HotelChoosen ? 'chooseroom' : 'list';
}
