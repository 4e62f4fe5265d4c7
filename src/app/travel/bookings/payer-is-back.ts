import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Booking } from 'contract/reservation';
import { filter, fromEvent, merge, type Observable, switchMap, timer } from 'rxjs';
import { isPayable } from './made-booking';

/** Whoever comes back to a tab is announced twice within that time: it is visible, and has the focus. */
const oneReturn = 200;

/**
 * The payer looks at the app again, whether the gateway's window is still open or not. A tab has hidden the app, but a
 * window beside it, as an installed app's, has left it in view all along.
 */
export function payerIsBack(): Observable<Event> {
  return merge(fromEvent(document, 'visibilitychange'), fromEvent(window, 'focus')).pipe(
    filter(() => !document.hidden),
  );
}

/**
 * Calls once for each return to a page that shows an unpaid booking: whoever has only glanced at it may have paid since,
 * in the gateway's window. A page that others lie over asks anew when it is entered.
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
