import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Booking } from 'contract/reservation';
import { filter, fromEvent, merge, type Observable, switchMap, timer } from 'rxjs';
import { isPayable } from './made-booking';

/** Milliseconds. A return to a tab causes two events within this time, `visibilitychange` and `focus`. */
const oneReturn = 200;

/**
 * Emits when the payer returns from the gateway's page, closed or not. A tab has hidden the app until then. A
 * window beside it, as an installed app opens, has only taken the focus.
 */
export function payerIsBack(): Observable<Event> {
  return merge(fromEvent(document, 'visibilitychange'), fromEvent(window, 'focus')).pipe(
    filter(() => !document.hidden),
  );
}

/**
 * Calls `then` once for each return to a page that shows an unpaid booking, since that may have been paid in
 * the gateway's window. Not for a page below others: it reads the booking again when it is entered.
 */
export function whenPayerReturns(shown: () => Booking | null | undefined, then: () => void): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const isAwaited = () => {
    const booking = shown();
    return !!booking && isPayable(booking) && !page.closest('.ion-page-hidden');
  };
  payerIsBack()
    .pipe(
      switchMap(() => timer(oneReturn)),
      filter(isAwaited),
      takeUntilDestroyed(inject(DestroyRef)),
    )
    .subscribe(() => then());
}
