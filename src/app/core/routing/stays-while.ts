import { inject } from '@angular/core';
import { type CanDeactivateFn, type Navigation, Router } from '@angular/router';
import { OutsideLink } from '../outside-link';

/** Whether a navigation wasn't started by the page, but by "back", "forward", a link or a message. */
export function isFromOutsidePage(navigation: Navigation | null): boolean {
  return navigation?.trigger === 'popstate' || navigation?.extras.info instanceof OutsideLink;
}

/**
 * For a page that changes something for good. While it is busy, only the page itself can navigate: a
 * traveller who was led away wouldn't see the result, and might do it again.
 */
export function staysWhile<Page>(isBusy: (page: Page) => boolean): CanDeactivateFn<Page | null> {
  return (page) => !page || !isFromOutsidePage(inject(Router).currentNavigation()) || !isBusy(page);
}
