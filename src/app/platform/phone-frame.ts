import { inject, Injectable } from '@angular/core';
import type { KeyboardPlugin } from '@capacitor/keyboard';
import type { SplashScreenPlugin } from '@capacitor/splash-screen';
import type { StatusBarPlugin, Style } from '@capacitor/status-bar';
import { Device } from './device';

const green = '#008c3c';
const lightText = 'DARK' as Style.Dark;

/** What the phone draws around the app. Where a system lacks one of these, the others still get their look. */
@Injectable({ providedIn: 'root' })
export class PhoneFrame {
  readonly #device = inject(Device);

  hideKeyboardBar(): void {
    const keyboard = this.#device.plugin<KeyboardPlugin>('Keyboard');
    keyboard?.setAccessoryBarVisible({ isVisible: false }).catch(() => {});
  }

  colourStatusBar(): void {
    const bar = this.#device.plugin<StatusBarPlugin>('StatusBar');
    bar?.setStyle({ style: lightText }).catch(() => {});
    bar?.setOverlaysWebView({ overlay: false }).catch(() => {});
    bar?.setBackgroundColor({ color: green }).catch(() => {});
  }

  hideSplashScreen(): void {
    this.#device
      .plugin<SplashScreenPlugin>('SplashScreen')
      ?.hide()
      .catch(() => {});
  }

  /**
   * Android's container writes the insets of camera and system bars into custom properties, and updates them
   * when the phone is turned. Makes them available to stylesheets under these names.
   */
  followNotch(): void {
    if (this.#device.system !== 'android') return;
    const { documentElement, body } = document;
    documentElement.style.setProperty('--notch-inset-top', 'var(--safe-area-inset-top, 0px)');
    documentElement.style.setProperty('--notch-inset-bottom', 'var(--safe-area-inset-bottom, 0px)');
    // From Android 15 on, the status bar lies over the page and has no colour, whatever `setBackgroundColor`
    // says. So the page begins below it, and the document's green shows behind it.
    documentElement.style.background = green;
    body.style.top = 'var(--notch-inset-top)';
    for (const inset of ['--safe-area-inset-top', '--ion-safe-area-top'])
      body.style.setProperty(inset, '0px');
  }
}
