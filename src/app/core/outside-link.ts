import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { BrowserHistory } from '../platform/browser-history';
import { storedText } from './storage/stored';

/** A link into the app, or the address in a push message. It is the `info` of the navigation that it causes. */
export class OutsideLink {
  constructor(
    /** What the link opens for a guest. */
    readonly address: string,
    /** The key in local storage by which the page knows that a link opened it. */
    readonly mark?: string,
  ) {}

  /** Whether guests may see the page. The bare address of the app leads members to their home. */
  get isForGuests(): boolean {
    return !/^\/(members\/.*)?$/.test(new URL(this.address, location.origin).pathname);
  }

  /** Loads the app anew, since the current page may still show what it knows of a former member. */
  followAgain(): void {
    if (this.mark) storedText(this.mark).set('true');
    // Without its state, `TrueHistory` doesn't take the entry for that of the former member.
    history.replaceState(null, '', this.address);
    location.reload();
  }
}

/**
 * Returns a function for the link that has led to the current page. It returns undefined if the traveller came there
 * within the app.
 */
export function injectLinkToHere(): () => OutsideLink | undefined {
  const router = inject(Router);
  const history = inject(BrowserHistory);
  return () => {
    const { extras, previousNavigation } = router.lastSuccessfulNavigation() ?? {};
    if (extras?.info instanceof OutsideLink) return extras.info;
    return previousNavigation === null ? new OutsideLink(history.firstAddress) : undefined;
  };
}
