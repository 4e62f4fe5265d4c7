import { inject, Injectable } from '@angular/core';
import type { InAppBrowserPlugin } from '@capacitor/inappbrowser';
import { Device } from './device';

/** Opens web pages, the app's own page in a store among them, outside the app. */
@Injectable({ providedIn: 'root' })
export class SystemBrowser {
  readonly #plugin = inject(Device).plugin<InAppBrowserPlugin>('InAppBrowser');

  async open(url: string): Promise<void> {
    if (this.#plugin) return this.#plugin.openInExternalBrowser({ url });
    const features = /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'location=yes' : undefined;
    const page = window.open(url, '_system', features);
    // A stranger's page mustn't reach back into the app.
    if (page) page.opener = null;
  }
}
