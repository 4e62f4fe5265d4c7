import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, type Observable, switchMap, timer } from 'rxjs';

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
 * Calls `then` once for each return of the payer to a page with something unpaid, which may have been paid in
 * the bank's app. The element that says so has the attribute `data-unpaid`. Not for a page below others: it loads
 * again when it is entered.
 */
export function whenPayerReturns(then: () => void): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  payerIsBack()
    .pipe(
      switchMap(() => timer(oneReturn)),
      filter(() => !!page.querySelector('[data-unpaid]') && !page.closest('.ion-page-hidden')),
      takeUntilDestroyed(inject(DestroyRef)),
    )
    .subscribe(() => then());
}

/**
 * Returns the `ionViewWillEnter` of a page that loads when it is created. From the second entry on, it calls
 * `refresh`, which is also called when the payer returns:
 *
 *     readonly ionViewWillEnter = refreshOnReturn(() => this.store.refresh());
 */
export function refreshOnReturn(refresh: () => void): () => void {
  let isNew = true;
  whenPayerReturns(refresh);
  return () => {
    if (!isNew) refresh();
    isNew = false;
  };
}
