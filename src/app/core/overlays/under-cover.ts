import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable } from 'rxjs';
import { Overlays } from './overlays.service';

/** Answers that come sooner need no cover: it would only flicker. */
const patience = 300;

/**
 * Sends a page's request while a cover keeps the traveller from doing anything else. If the page is destroyed
 * first, the answer is dropped and the promise never settles.
 */
export function injectUnderCover() {
  const send = injectOrderUnderCover();
  const destroyed = inject(DestroyRef);

  return <T>(request: Observable<T>, message = '', header = ''): Promise<T> =>
    send(request.pipe(takeUntilDestroyed(destroyed)), message, header);
}

/**
 * Sends a request that changes something at the airline. It can't be undone, so it goes on when its page is
 * left, and the promise still settles. After a sign-out it never does: don't use this for a payment.
 */
export function injectOrderUnderCover() {
  const overlays = inject(Overlays);

  return <T>(order: Observable<T>, message = '', header = ''): Promise<T> => {
    const uncover = overlays.cover(message, patience, header);
    return new Promise((resolve, reject) =>
      order.pipe(finalize(uncover)).subscribe({ next: resolve, error: reject }),
    );
  };
}
