import { inject, Injectable } from '@angular/core';
import type { AppPlugin } from '@capacitor/app';
import { Device } from './device';

/** Opens web pages, the app's own page in a store among them, outside the app. */
@Injectable({ providedIn: 'root' })
export class SystemBrowser {
  readonly #app = inject(Device).plugin<AppPlugin>('App');

  /**
   * Opens a page, and resolves to true once the traveller is back in the app. In the web build the page gets a
   * window of its own, whose end nobody hears of: false, at once.
   */
  async visit(url: string): Promise<boolean> {
    let resume!: () => void;
    const resumed = new Promise<void>((resolve) => (resume = resolve));
    const listener = this.#app && (await this.#app.addListener('resume', resume));
    try {
      this.open(url);
      if (listener) await resumed;
      return !!listener;
    } finally {
      await listener?.remove();
    }
  }

  /**
   * Null where a browser refuses the window. On phones null says nothing: the native container hands the address
   * to the system's browser, and no window of the app's comes of it.
   */
  open(url: string): Window | null {
    const features = /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'location=yes' : undefined;
    const page = window.open(url, '_system', features);
    // A stranger's page mustn't reach back into the app.
    if (page) page.opener = null;
    return page;
  }
}
