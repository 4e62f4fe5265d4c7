import { effect, inject, PendingTasks, type Signal, signal } from '@angular/core';

/**
 * Fetches a part of a page once it is wanted, and tells its `@defer` block when to show it. By itself, the block would
 * never try again after a failure. This function does, whenever a signal that `isWanted` reads has changed.
 */
export function injectPagePart(isWanted: () => unknown, fetch: () => Promise<unknown>): Signal<boolean> {
  const tasks = inject(PendingTasks);
  const isFetched = signal(false);
  effect(() => {
    if (isWanted()) tasks.run(() => fetch().then(() => isFetched.set(true)));
  });
  return isFetched;
}
