import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { BrowserHistory } from '../platform/browser-history';
import { OutsideLink } from './outside-link';

/**
 * Returns a function for the link that has led to the current page. It returns undefined if the traveller came
 * there within the app. A page that forwards to another one passes the link on, as the `info` of its navigation.
 */
export function injectLinkToHere(): () => OutsideLink | undefined {
  const router = inject(Router);
  const { firstAddress } = inject(BrowserHistory);
  return () => {
    const { extras, previousNavigation } = router.lastSuccessfulNavigation() ?? {};
    if (extras?.info instanceof OutsideLink) return extras.info;
    return previousNavigation === null ? new OutsideLink(firstAddress) : undefined;
  };
}
