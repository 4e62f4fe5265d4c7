import { inject } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { Overlays } from '../core/overlays/overlays.service';

/** Copies a text to the clipboard, and tells the traveller whether that has worked. */
export function injectCopyText(toast?: ToastOptions): (text: string) => Promise<void> {
  const overlays = inject(Overlays);

  return async (text) => {
    try {
      await navigator.clipboard.writeText(text);
      await overlays.toast('data copied', toast);
    } catch {
      await overlays.toast('failed to copy data. Please copy manually.', toast);
    }
  };
}
