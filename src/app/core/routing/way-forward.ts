import { effect, inject } from '@angular/core';
import { BrowserHistory } from '../../platform/browser-history';

/**
 * For a form whose entries the next page has already sent or sold. When one changes, drops the pages ahead
 * from the history: by "forward", the traveller would see the old entries, and pay for them. `entries`
 * returns undefined while nothing is filled in.
 */
export function endForwardOnChange(entries: () => unknown): void {
  const history = inject(BrowserHistory);
  let before: string | undefined;
  effect(() => {
    const now = JSON.stringify(entries()) as string | undefined;
    if (before && now !== before) history.endHere();
    before = now;
  });
}
