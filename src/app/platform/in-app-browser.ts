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

/** On Android, arrows in the bar would make the back button go through the history, not close the page. */
const toolbars: Record<string, ToolBarType> = {
  android: 'compact' as ToolBarType.COMPACT,
  ios: 'navigation' as ToolBarType.NAVIGATION,
};

/** What the app does while a page is open over it. Phones only. */
export interface PageWatch {
  /** Runs once, in the first page that has loaded. */
  script?: string;
  /** Called with every address that begins to load. If it returns true, the page is closed. */
  closesAt?: (address: string) => boolean;
  /** Stops watching the page. If it is open by then, it stays; if not, it never opens. */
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
   * Resolves to true once the page is closed. In the web build it opens in a window of its own, whose end
   * can't be observed: false, at once. Fails for an address that isn't a web page, since banners and messages
   * may contain any.
   */
  async open(address: string, { script, closesAt, signal, ...options }: PageWatch = {}): Promise<boolean> {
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
      // Removes the session of an earlier page. The plugin refuses if there was none.
      await Promise.allSettled([plugin.clearAllCookies(), plugin.clearCache()]);
      // The caller no longer watches the page.
      if (signal?.aborted) return false;
      await plugin.openWebView({ url, ...look, toolbarType: toolbars[this.#device.system], ...options });
      return await ended;
    } finally {
      await Promise.all(listeners.map((listener) => listener.remove()));
    }
  }
}
