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
   * Opens a page, and resolves to true once the traveller is back in the app. In the web build the page gets a
   * window of its own, whose end nobody hears of: false, at once. So is what hasn't opened.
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
   * Answers whether something has opened. A browser opens windows only right after a tap, a phone at any time: its
   * web view would refuse them as well, so the address goes to the system itself.
   */
  async open(url: string): Promise<boolean> {
    if (!this.#launcher) return !!this.openWindow(url);
    const { completed } = await this.#launcher.openUrl({ url }).catch(() => ({ completed: false }));
    return completed;
  }

  /** For who looks after the page. Null where the browser refuses it. */
  openWindow(url: string): Window | null {
    const features = /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'location=yes' : undefined;
    const page = window.open(url, '_system', features);
    try {
      // A stranger's page mustn't reach back into the app.
      if (page) page.opener = null;
    } catch {
      // A window that was open already, at another site's page, lets nobody change it. It has opened all the same.
    }
    return page;
  }
}
