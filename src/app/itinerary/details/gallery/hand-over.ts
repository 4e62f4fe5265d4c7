/*
 * Builds the prepare step of a gallery entry, which looks up a demo booking and stores its
 * hand-over in the page state. It has to finish before the page is created, because the detail
 * pages read their hand-over in field initializers.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Handover } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { BookingLookup, type FoundBooking } from '../../../travel/bookings/booking-lookup';
import { demoBooking } from '../../../travel/demo-booking';

/** Prepares a gallery entry with the hand-over that the itinerary of a demo booking would write. */
export function handOver<Keys extends object>(
  handover: Handover<Keys>,
  name: string,
  keysOf: (found: FoundBooking<'plain', 'stations'>) => Keys,
): () => Promise<void> {
  return async () => {
    // Both services are injected before the first await, because the injection context is gone
    // after it.
    const pageState = inject(PageStateService);
    const lookup = inject(BookingLookup);
    const { code } = await demoBooking(name);
    const found = lookup.find(code, { session: 'fresh', paths: 'plain', beside: ['stations'] });
    pageState.replace(handover, keysOf(await firstValueFrom(found)));
  };
}
