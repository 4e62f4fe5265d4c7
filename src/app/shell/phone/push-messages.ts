/*
 * Registers the phone with the messaging plugin and decides where a tap on a push message leads.
 * `PhoneStart` calls `receive` only when there is consent; from then on, the listeners pass each
 * tap to `#open`, which picks the app's own router or the in-app browser.
 */
import { inject, Injectable } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { Logger } from '../../core/log/logger';
import { Device } from '../../platform/device';
import { InAppBrowser } from '../../platform/in-app-browser';
import { MessagingSdk } from '../../platform/messaging-sdk';
import { urlOf } from '../../platform/web-page';
import { LinksIntoApp } from './links-into-app';

const log = new Logger('App');

/** Signs the phone up for the airline's messages, and opens what a tap on one asks for. */
@Injectable({ providedIn: 'root' })
export class PushMessages {
  readonly #sdk = inject(MessagingSdk).plugin;
  readonly #device = inject(Device);
  readonly #links = inject(LinksIntoApp);
  readonly #browser = inject(InAppBrowser);
  readonly #memberWebHost = inject(APP_CONFIG).memberWebHost;

  receive(): void {
    if (!this.#sdk) return;
    // None of the calls is awaited and each has its own catch, so a failing one holds up neither
    // the others nor the start.
    const failed = (error: unknown) => log.error('No push messages:', error);
    this.#sdk.register().catch(failed);
    this.#sdk.enableInAppMessages().catch(failed);
    this.#sdk.setUserAttribute({ name: 'Platform', value: this.#device.system }).catch(failed);
    this.#sdk.addListener('inAppTap', (message) => log.info('onInAppClick', message));
    this.#sdk.addListener('pushTap', (message) => this.#open(message));
  }

  /** The app opens addresses of the members' website itself, since it has the same pages. */
  #open(message: Record<string, unknown>): void {
    const address = message['gcm_webUrl'];
    const link = typeof address === 'string' && urlOf(address);
    if (!link) return;
    log.info('Push message opens', message, address, link.host, link.pathname);
    // The whole host has to match: with m.skyvale.test configured, promo.skyvale.test opens in the
    // browser.
    if (link.host === this.#memberWebHost) void this.#links.open(link);
    else void this.#browser.open(address);
  }
}
