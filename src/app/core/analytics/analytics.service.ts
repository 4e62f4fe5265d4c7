import { inject, Injectable } from '@angular/core';
import { MessagingSdk } from '../../platform/messaging-sdk';
import { StorageKeys } from '../constants/storage-keys';
import { storedJson } from '../storage/stored';

/** Whether the traveller agreed to be measured. Absent means no. */
export const allowTracking = storedJson<boolean>(StorageKeys.allowTracking);

/** Tells the airline how the app is used: only on phones, and only with the traveller's consent. */
@Injectable({ providedIn: 'root' })
export class Analytics {
  readonly #sdk = inject(MessagingSdk).plugin;

  track(name: string, attributes: Record<string, unknown> = {}): void {
    void this.#allowed?.trackEvent({ name, attributes }).catch(() => {});
  }

  setUserAttribute(name: string, value: unknown): void {
    void this.#allowed?.setUserAttribute({ name, value }).catch(() => {});
  }

  /** Ends the member's session in the analytics, after the sign-out itself. */
  signOut(): void {
    this.track('Log Out', { success_status: true, current_page: 'Setting' });
    void this.#allowed?.logout().catch(() => {});
  }

  get #allowed() {
    return allowTracking.get() === true ? this.#sdk : undefined;
  }
}
