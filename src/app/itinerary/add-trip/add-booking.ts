import { computed, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { injectStillHere } from '../../core/routing/still-here';
import { addedBooking } from '../../travel/bookings/added-booking';
import { BookingLookup, WrongLastName } from '../../travel/bookings/booking-lookup';
import { hasLapsed } from '../../travel/bookings/made-booking';
import type { RecentPurchases } from '../../travel/bookings/recent-purchases';
import { injectLookupReport } from '../lookup/lookup-report';
import { injectAddTripSheet } from './add-trip-sheet';
import { addedOrder } from './added-order';
import type { AddTripPayload } from '../lookup/booking-code-fields.component';

/** What differs between the pages that keep a booking by its code. */
export interface AddBookingManner {
  list: Pick<RecentPurchases, 'keep'>;
  /** How long a toast stands, in milliseconds. */
  duration: number;
  /** Said of a booking that can't be shown: a text or its key. */
  expired: string;
}

/** Adds a booking that was made elsewhere to a list of this device. */
export function injectAddBooking({ list, duration, expired }: AddBookingManner) {
  const lookup = inject(BookingLookup);
  const overlays = inject(Overlays);
  const askForBooking = injectAddTripSheet();
  const watchPage = injectStillHere();
  const toast = { ...failureToast, duration };
  const report = injectLookupReport({ wrongName: 'err.itinerary.not_found', toast });
  const running = signal(0);
  /** What was typed and not found: the next try starts from it. */
  let unsettled: AddTripPayload | undefined;

  async function processAdd(typed: AddTripPayload): Promise<void> {
    const { pnr, lastname } = typed;
    const isHere = watchPage();
    running.update((count) => count + 1);
    unsettled = undefined;
    try {
      const { record, booking, stations } = await firstValueFrom(
        lookup.find(pnr, { session: 'none', paths: 'b2c', beside: ['stations'] }, lastname),
      );
      const entry = booking.journeys.length > 0 ? addedBooking(record, stations) : addedOrder(booking);
      if (entry) list.keep(entry);
      // One that has lapsed is kept, but no list shows it.
      if (!entry || (isHere() && hasLapsed(booking))) void overlays.toast(expired, toast);
    } catch (error) {
      unsettled = typed;
      // After leaving, nobody needs to hear of a wrong name. After a failed call they would believe the trip added.
      if (isHere() || !(error instanceof WrongLastName || isRefusal(error))) report(error);
    } finally {
      running.update((count) => count - 1);
    }
  }

  /** Opens the sheet. Answers, once it is over, whether a booking was looked up. */
  async function addBook(): Promise<boolean> {
    const typed = await askForBooking(unsettled);
    if (typed) await processAdd(typed);
    return !!typed;
  }

  /** Look-ups may overlap: when this ends, the list holds what each of them has found. */
  const isLoading = computed(() => running() > 0);
  return { addBook, isLoading };
}
