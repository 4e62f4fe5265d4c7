import { effect, inject } from '@angular/core';
import { BrowserHistory } from '../../platform/browser-history';

/**
 * For a page whose entries the next step has sent or sold. Once one of them changes, only the page's own button leads
 * on: the browser's "forward" would show, and pay, what stood here before. Undefined: nothing is filled in yet.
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
