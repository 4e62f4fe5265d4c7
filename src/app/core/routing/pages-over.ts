import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Opens a page over another, under that one's address. The history gets a spare entry for it: the browser's "back"
 * would else skip the page below, and leave the app where a link has opened it.
 */
@Injectable({ providedIn: 'root' })
export class PagesOver {
  readonly #location = inject(Location);
  readonly #navigation = inject(NavController);

  constructor() {
    // Who returns by a control of the app hasn't used the entry, and the next "back" would do nothing.
    let unused: string | undefined;
    inject(Router).events.subscribe((event) => {
      // On arrival the router has written over the entry's state.
      if (event instanceof NavigationStart) unused = this.#spareOf;
      if (event instanceof NavigationEnd && event.urlAfterRedirects === unused) this.#location.back();
    });
  }

  open(path: string): Promise<boolean> {
    this.reserveWayBack();
    return this.#navigation.navigateForward(path, { skipLocationChange: true });
  }

  /** Also for the first of several pages under one address: "back" leads from all of them to that address's own. */
  reserveWayBack(): void {
    if (this.#spareOf) return;
    const address = this.#location.path();
    this.#location.go(address, '', { ...(this.#location.getState() as object), spareOf: address });
  }

  get #spareOf(): string | undefined {
    return (this.#location.getState() as { spareOf?: string } | null)?.spareOf;
  }
}
