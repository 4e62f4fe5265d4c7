import { inject, Injectable } from '@angular/core';
import type { InAppBrowserPlugin, WebViewOptions } from '@capacitor/inappbrowser';
import { Device } from './device';
import { SystemBrowser } from './system-browser';

/** How every web page looks and behaves that opens over the app. */
export const InAppBrowserOptions: WebViewOptions = {
  showURL: false,
  showToolbar: true,
  toolbarPosition: 1, // at the bottom
  showNavigationButtons: true,
  leftToRight: false,
  closeButtonText: 'Close',
  clearCache: true,
  clearSessionCache: true,
  mediaPlaybackRequiresUserAction: true,
  android: { allowZoom: false, hardwareBack: false, pauseMedia: true },
  iOS: {
    allowOverScroll: true,
    enableViewportScale: false,
    allowInLineMediaPlayback: false,
    surpressIncrementalRendering: false,
    viewStyle: 2, // full screen
    animationEffect: 2, // from the bottom
    allowsBackForwardNavigationGestures: true,
  },
};

/** Shows web pages over the app. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  readonly #plugin = inject(Device).plugin<InAppBrowserPlugin>('InAppBrowser');
  readonly #systemBrowser = inject(SystemBrowser);

  /**
   * Resolves to true once the traveller has closed the page. In the web build the page gets a window of its
   * own, whose end nobody hears of: false, at once.
   */
  async open(url: string): Promise<boolean> {
    if (!this.#plugin) {
      await this.#systemBrowser.open(url);
      return false;
    }
    let close!: () => void;
    const closed = new Promise<void>((resolve) => (close = resolve));
    const listener = await this.#plugin.addListener('browserClosed', close);
    try {
      await this.#plugin.openInWebView({ url, options: InAppBrowserOptions });
      await closed;
      return true;
    } finally {
      await listener.remove();
    }
  }
}
