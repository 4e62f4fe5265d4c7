import { inject, Injectable } from '@angular/core';
import type { AppPlugin } from '@capacitor/app';
import { Device } from './device';

/** The app as the phone's system sees it: something that links open, the back button leaves, and that can end. */
@Injectable({ providedIn: 'root' })
export class PhoneApp {
  readonly #plugin = inject(Device).plugin<AppPlugin>('App');

  /** The handlers are all that a press of the hardware's back button does. Returns what takes this one away. */
  onBackButton(handler: () => void): () => void {
    const listener = this.#plugin?.addListener('backButton', handler);
    return () => void (async () => (await listener)?.remove())();
  }

  /** Also hands over the link that started the app. Resolves once the phone knows of the handler. */
  async onLink(handler: (link: URL) => void): Promise<void> {
    await this.#plugin?.addListener('appUrlOpen', ({ url }) => {
      if (URL.canParse(url)) handler(new URL(url));
    });
  }

  async exit(): Promise<void> {
    await this.#plugin?.exitApp();
  }
}
