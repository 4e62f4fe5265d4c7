import { inject, Injectable } from '@angular/core';
import type { AppPlugin } from '@capacitor/app';
import { Device } from './device';
import { urlOf } from './web-page';

/** The app in the phone's system: its back button, the links that open it, and its end. */
@Injectable({ providedIn: 'root' })
export class PhoneApp {
  readonly #plugin = inject(Device).plugin<AppPlugin>('App');

  /** Replaces what the phone's back button does. Returns a function that removes the handler. */
  onBackButton(handler: () => void): () => void {
    const listener = this.#plugin?.addListener('backButton', handler);
    return () => void (async () => (await listener)?.remove())();
  }

  /** Also hands over the link that started the app. Resolves once the phone knows of the handler. */
  async onLink(handler: (link: URL) => void): Promise<void> {
    await this.#plugin?.addListener('appUrlOpen', ({ url }) => {
      const link = urlOf(url);
      if (link) handler(link);
    });
  }

  async exit(): Promise<void> {
    await this.#plugin?.exitApp();
  }
}
