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

/** The differences between the pages on which a booking can be added by its code. */
export interface AddBookingManner {
  list: Pick<RecentPurchases, 'keep'>;
  /** How long a toast is shown, in milliseconds. */
  duration: number;
  /** The message for a booking that can't be shown, as a text or its key. */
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
  /** The last input, if nothing was found for it. The next attempt starts with it. */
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
      // A lapsed booking is stored, but no list shows it.
      if (!entry || (isHere() && hasLapsed(booking))) void overlays.toast(expired, toast);
    } catch (error) {
      unsettled = typed;
      // On another page, only a failed call is reported: the traveller may think that the trip was added.
      if (isHere() || !(error instanceof WrongLastName || isRefusal(error))) report(error);
    } finally {
      running.update((count) => count - 1);
    }
  }

  /** Opens the sheet. Resolves to whether a booking was looked up, when that has ended. */
  async function addBook(): Promise<boolean> {
    const typed = await askForBooking(unsettled);
    if (typed) await processAdd(typed);
    return !!typed;
  }

  /** Look-ups may overlap. When this is false, the list contains what all of them have found. */
  const isLoading = computed(() => running() > 0);
  return { addBook, isLoading };
}
