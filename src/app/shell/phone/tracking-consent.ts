import { inject, Injectable } from '@angular/core';
import { allowTracking } from '../../core/analytics/analytics.service';
import { Device } from '../../platform/device';
import { TrackingPermission } from '../../platform/tracking-permission';
import { compareVersions } from './compare-versions';
import { CustomPermissionModalComponent } from './custom-permission-modal.component';
import { injectSheets } from '../../core/overlays/sheets';

/** From this version on, iOS asks its users whether an app may follow them. */
const askingSystem = '14.5';

/**
 * Keeps the traveller's consent to analytics and push messages in step with the phone's setting. Where the
 * system doesn't ask for it, the store's terms include the consent.
 */
@Injectable({ providedIn: 'root' })
export class TrackingConsent {
  readonly #device = inject(Device);
  readonly #permission = inject(TrackingPermission);
  readonly #sheets = injectSheets();

  /** Resolves to whether there is consent. A change in the settings of iOS counts from the next start on. */
  async check(): Promise<boolean> {
    if (await this.#systemAsks()) {
      const hasConsent = allowTracking.get() === true;
      void this.#follow();
      return hasConsent;
    }
    allowTracking.set(true);
    return true;
  }

  async #systemAsks(): Promise<boolean> {
    if (this.#device.system !== 'ios') return false;
    const version = await this.#device.systemVersion();
    return !version || compareVersions(version, askingSystem) >= 0;
  }

  async #follow(): Promise<void> {
    const status = await this.#permission.status();
    if (status === 'notDetermined') await this.#explain();
    else if (status) allowTracking.set(status === 'authorized');
  }

  /** Only iOS's own prompt can give the permission, and it comes once: the app first says what it is about. */
  async #explain(): Promise<void> {
    await this.#sheets.open(CustomPermissionModalComponent, {}, { backdropDismiss: false });
  }
}
