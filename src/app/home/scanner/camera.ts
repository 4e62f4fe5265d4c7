import { DestroyRef, inject } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { Device } from '../../platform/device';
import { QrScanner } from '../../platform/qr-scanner';

const log = new Logger('Scanner');

/**
 * Asks for the camera. Where it answers with none, it has done what can be done: said that the web build doesn't
 * scan, or opened the phone's settings.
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
      // The phone's question may have been open for a while: nobody would turn this camera off.
      else if (life.destroyed) scanner.destroy(camera);
      else return camera;
    } catch (error) {
      log.error(error);
    }
    return undefined;
  };
}
