import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectSheets } from '../../core/overlays/sheets';
import { QrScanner } from '../../platform/qr-scanner';
import { injectCamera } from './camera';

/** The scanner of the home pages, which lies over them while it is open. */
export function injectScanner() {
  const askForCamera = injectCamera();
  const scanner = inject(QrScanner);
  const sheets = injectSheets();
  const navigation = inject(NavController);
  const once = new OneAtATime();
  let closing = new AbortController();

  async function scan(): Promise<string | undefined> {
    closing = new AbortController();
    const camera = await askForCamera();
    if (!camera) return undefined;
    try {
      const { role, data } = await sheets.open<string>(
        import('./scanner-sheet.component').then((sheet) => sheet.ScannerSheetComponent),
        { camera },
        { backdropDismiss: false, signal: closing.signal },
      );
      // The phone's back button closes the scanner and leaves the page, too.
      if (role === 'backdrop') await navigation.pop();
      return data;
    } finally {
      scanner.destroy(camera);
    }
  }

  return {
    /** Resolves to the first text that is read, or to undefined if the scanner was closed before. */
    openScanner: () => once.run(scan),
    closeScanner: () => closing.abort(),
  };
}
