import { inject, Injectable } from '@angular/core';
import type {
  AppTrackingStatus,
  AppTrackingTransparencyPlugin,
} from 'capacitor-plugin-app-tracking-transparency';
import { Device } from './device';

/** iOS's own question whether an app may follow its user. Only iOS has the plugin. */
@Injectable({ providedIn: 'root' })
export class TrackingPermission {
  readonly #plugin = inject(Device).plugin<AppTrackingTransparencyPlugin>('AppTrackingTransparency');

  /** Undefined when the phone can't tell. */
  async status(): Promise<AppTrackingStatus | undefined> {
    return (await this.#plugin?.getStatus())?.status;
  }

  /** Shows the system's prompt, unless the user has answered it before. */
  async request(): Promise<AppTrackingStatus | undefined> {
    return (await this.#plugin?.requestPermission())?.status;
  }
}
