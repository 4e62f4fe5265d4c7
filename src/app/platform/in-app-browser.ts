import { inject, Injectable } from '@angular/core';
import type { InAppBrowserPlugin, OpenWebViewOptions, ToolBarType } from '@capgo/inappbrowser';
import { Device } from './device';
import { SystemBrowser } from './system-browser';
import { webPage } from './web-page';

/** How every web page looks and behaves that opens over the app. */
const look: Omit<OpenWebViewOptions, 'url'> = {
  visibleTitle: false,
  isPresentAfterPageLoad: false,
  enableZoom: false,
  activeNativeNavigationForWebview: false,
};

/** With arrows in its bar, Android's own back button leafs through the page's history, too. It shall close the page. */
const toolbars: Record<string, ToolBarType> = {
  android: 'compact' as ToolBarType.COMPACT,
  ios: 'navigation' as ToolBarType.NAVIGATION,
};

/** What the app does while a page is open over it. Phones only. */
export interface Escort {
  /** Runs once, in the first page that has loaded. */
  script?: string;
  /** Asked of every address that begins to load. */
  closesAt?: (address: string) => boolean;
  /** Ends the escort. A page that is open stays; one that is still to open never does. */
  signal?: AbortSignal;
  disableOverscroll?: boolean;
}

/** Shows web pages over the app. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  readonly #device = inject(Device);
  readonly #plugin = this.#device.plugin<InAppBrowserPlugin>('InAppBrowser');
  readonly #systemBrowser = inject(SystemBrowser);

  /**
   * Resolves to true once the page is closed. In the web build the page gets a window of its own, whose end
   * nobody hears of: false, at once. Fails for an address that is no web page: banners and messages bring any.
   */
  async open(address: string, { script, closesAt, signal, ...options }: Escort = {}): Promise<boolean> {
    const url = webPage(address);
    const plugin = this.#plugin;
    if (!plugin) {
      void this.#systemBrowser.open(url);
      return false;
    }
    let end!: (outcome: boolean | Promise<boolean>) => void;
    const ended = new Promise<boolean>((resolve) => (end = resolve));
    signal?.addEventListener('abort', () => end(false));

    const listeners = await Promise.all([
      plugin.addListener('closeEvent', () => end(true)),
      plugin.addListener('urlChangeEvent', ({ url }) => {
        if (closesAt?.(url)) end(plugin.close().then(() => true));
      }),
      plugin.addListener('browserPageLoaded', () => {
        const code = script;
        script = undefined;
        if (code) plugin.executeScript({ code }).catch((failure: Error) => end(Promise.reject(failure)));
      }),
    ]);
    try {
      // Nothing of an earlier page's session is left for this one. Where there was none, the plugin refuses.
      await Promise.allSettled([plugin.clearAllCookies(), plugin.clearCache()]);
      // Nobody would look after the page any more.
      if (signal?.aborted) return false;
      await plugin.openWebView({ url, ...look, toolbarType: toolbars[this.#device.system], ...options });
      return await ended;
    } finally {
      await Promise.all(listeners.map((listener) => listener.remove()));
    }
  }
}
