import { inject } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { MANAGE_HANDOVER } from '../../../travel/add-ons/manage-handover';

/** Returns a getter for the hub's signature, which stays in the page state when a flow adds its hand-over. */
export function injectTripSignature(): () => string {
  const pageState = inject(PageStateService);
  return () => pageState.peek(MANAGE_HANDOVER).requestBooking?.Signature ?? '';
}
