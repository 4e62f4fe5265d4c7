import { inject } from '@angular/core';
import { type CanDeactivateFn, type Navigation, Router } from '@angular/router';

/** Marks a navigation to which a link into the app has led, or a message. */
export const fromOutside = 'from outside';

/** Whether nothing on the page has asked for it: it is a step in the browser's history, or comes from outside. */
export function isUnasked(navigation: Navigation | null): boolean {
  return navigation?.trigger === 'popstate' || navigation?.extras.info === fromOutside;
}

/**
 * For a page that changes something for good: who was led away meanwhile would not see what became of it, and do it
 * again. The page's own way on stays open.
 */
export function staysWhile<Page>(isBusy: (page: Page) => boolean): CanDeactivateFn<Page | null> {
  return (page) => !page || !isUnasked(inject(Router).currentNavigation()) || !isBusy(page);
}
