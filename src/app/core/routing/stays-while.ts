import { inject } from '@angular/core';
import { type CanDeactivateFn, Router } from '@angular/router';

/**
 * For a page that changes something for good: who went back in the browser meanwhile would not see what became of it,
 * and do it again. The page's own way on stays open.
 */
export function staysWhile<Page>(isBusy: (page: Page) => boolean): CanDeactivateFn<Page | null> {
  return (page) => !page || inject(Router).currentNavigation()?.trigger !== 'popstate' || !isBusy(page);
}
