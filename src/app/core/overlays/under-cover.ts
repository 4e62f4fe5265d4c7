import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable } from 'rxjs';
import { Overlays } from './overlays.service';

/** Answers that come sooner need no cover: it would only flicker. */
const patience = 300;

/**
 * Sends a page's request while a cover keeps the traveller from doing anything else. An answer that comes
 * after the page has gone is dropped: nothing that waits for it goes on.
 */
export function injectUnderCover() {
  const send = injectOrderUnderCover();
  const destroyed = inject(DestroyRef);

  return <T>(request: Observable<T>, message = '', header = ''): Promise<T> =>
    send(request.pipe(takeUntilDestroyed(destroyed)), message, header);
}

/**
 * Sends what changes something with the airline. It can't be called back, so it goes on when its page is left, and
 * whoever sent it hears how it ended. If they have signed out by then, this never settles: no payment may wait for it.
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
