import { inject, Injectable } from '@angular/core';
import type { AppPlugin } from '@capacitor/app';
import type { AppLauncherPlugin } from '@capacitor/app-launcher';
import { Device } from './device';

/** Opens web pages, the app's own page in a store among them, outside the app. */
@Injectable({ providedIn: 'root' })
export class SystemBrowser {
  readonly #app = inject(Device).plugin<AppPlugin>('App');
  readonly #launcher = inject(Device).plugin<AppLauncherPlugin>('AppLauncher');

  /**
   * Opens a page, and resolves to true once the traveller is back in the app. Resolves to false at once if
   * the page hasn't opened, and in the web build, where the end of its window can't be observed.
   */
  async visit(url: string): Promise<boolean> {
    let resume!: () => void;
    const resumed = new Promise<void>((resolve) => (resume = resolve));
    const listener = this.#app && (await this.#app.addListener('resume', resume));
    try {
      const isOpen = await this.open(url);
      if (!listener || !isOpen) return false;
      await resumed;
      return true;
    } finally {
      await listener?.remove();
    }
  }

  /**
   * Resolves to whether the page has opened. A browser opens windows only right after a tap. So does a
   * phone's web view, which is why the address goes to the phone's system there.
   */
  async open(url: string): Promise<boolean> {
    if (!this.#launcher) return !!this.openWindow(url);
    const { completed } = await this.#launcher.openUrl({ url }).catch(() => ({ completed: false }));
    return completed;
  }

  /** Opens a window that the caller can watch. Null if the browser refuses it. */
  openWindow(url: string): Window | null {
    const features = /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'location=yes' : undefined;
    const page = window.open(url, '_system', features);
    try {
      // A third party's page must not have access to the app's window.
      if (page) page.opener = null;
    } catch {
      // A window that already showed another site's page can't be changed. The new page opens anyway.
    }
    return page;
  }
}
