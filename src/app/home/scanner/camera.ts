import { DestroyRef, inject } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { Device } from '../../platform/device';
import { QrScanner } from '../../platform/qr-scanner';

const log = new Logger('Scanner');

/**
 * Returns a function that asks for the phone's camera. Resolves to undefined without access, after opening
 * the phone's settings, and in a browser, after a notice that the web app can't scan.
 */
export function injectCamera(): () => Promise<MediaStream | undefined> {
  const scanner = inject(QrScanner);
  const overlays = inject(Overlays);
  const { isPhone } = inject(Device);
  const life = inject(DestroyRef);

  return async () => {
    if (!isPhone) {
      void overlays.inform('This feature only applicable on mobile apps.', {
        header: 'My Scan',
        buttons: ['Close'],
      });
      return undefined;
    }
    try {
      const camera = await scanner.prepare();
      if (camera === 'denied') await scanner.openSettings();
      // The page was left while the phone asked for permission, so nothing else would turn the camera off.
      else if (life.destroyed) scanner.destroy(camera);
      else return camera;
    } catch (error) {
      log.error(error);
    }
    return undefined;
  };
}
