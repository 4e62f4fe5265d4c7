import { inject, Injectable } from '@angular/core';
import type { AnalyticsContact } from 'contract/analytics';
import { Device } from '../../platform/device';
import { type MessagingPlugin, MessagingSdk } from '../../platform/messaging-sdk';
import { APP_CONFIG } from '../config/config';
import { StorageKeys } from '../constants/storage-keys';
import { Logger } from '../log/logger';
import { storedJson } from '../storage/stored';
import { report, type WebReport } from './web-flavour';

const log = new Logger('Analytics');

/** Whether the traveller agreed to be measured. Absent means no. */
export const allowTracking = storedJson<boolean>(StorageKeys.allowTracking);

type Attributes = Record<string, unknown>;

/** What the phones' plugin calls the parts of a contact. */
const contactAttributes: Record<keyof AnalyticsContact, string> = {
  firstName: 'USER_ATTRIBUTE_USER_FIRST_NAME',
  lastName: 'USER_ATTRIBUTE_USER_LAST_NAME',
  email: 'USER_ATTRIBUTE_USER_EMAIL',
  mobile: 'USER_ATTRIBUTE_USER_MOBILE',
};

/**
 * Reports to the airline how the app is used, if the traveller has consented: through the plugin on phones,
 * by its own requests in a browser. The methods return at once and never throw.
 */
@Injectable({ providedIn: 'root' })
export class Analytics {
  readonly #plugin = inject(MessagingSdk).plugin;
  readonly #isPhone = inject(Device).isPhone;
  readonly #address = inject(APP_CONFIG).serverAnalyticsUrl;

  track(name: string, attributes: Attributes = {}): void {
    this.trackOnPhone(name, attributes);
    if (hasConsent()) this.#inBrowser({ event: name, attributes });
  }

  /** For events that browsers don't report. */
  trackOnPhone(name: string, attributes: Attributes = {}): void {
    this.#onPhone((plugin) => plugin.trackEvent({ name, attributes }));
  }

  /** Says who the traveller is, as far as given. */
  setContact(contact: AnalyticsContact): void {
    for (const [part, name] of Object.entries(contactAttributes)) {
      const value = contact[part as keyof AnalyticsContact];
      if (value !== undefined) this.setUserAttribute(name, value);
    }
    if (hasConsent()) this.#inBrowser({ contact });
  }

  /** Phones only: in a browser, reports carry nothing about the traveller but the contact. */
  setUserAttribute(name: string, value: unknown): void {
    this.#onPhone((plugin) => plugin.setUserAttribute({ name, value }));
  }

  /** Ends the member's session in the phone's analytics, after the sign-out itself. */
  signOut(): void {
    this.trackOnPhone('Log Out', { success_status: true, current_page: 'Setting' });
    this.#onPhone((plugin) => plugin.logout());
  }

  #onPhone(call: (plugin: MessagingPlugin) => Promise<void>): void {
    const plugin = this.#plugin;
    if (plugin && hasConsent()) void attempt(() => call(plugin));
  }

  #inBrowser(content: WebReport): void {
    if (!this.#isPhone && this.#address) void attempt(() => report(this.#address, content));
  }
}

function hasConsent(): boolean {
  return allowTracking.get() === true;
}

async function attempt(send: () => Promise<void>): Promise<void> {
  try {
    await send();
  } catch (failure) {
    log.error('Not reported', failure);
  }
}
