import { inject, Injectable } from '@angular/core';
import { Device } from './device';

/** What the airline's push-messaging and analytics plugin offers in the native container. */
export interface MessagingPlugin {
  register(): Promise<void>;
  enableInAppMessages(): Promise<void>;
  setUserAttribute(attribute: { name: string; value: unknown }): Promise<void>;
  trackEvent(event: { name: string; attributes: Record<string, unknown> }): Promise<void>;
  logout(): Promise<void>;
  addListener(event: 'pushTap' | 'inAppTap', handler: (message: Record<string, unknown>) => void): unknown;
}

/** The plugin of the phone builds. In a browser there is none. */
@Injectable({ providedIn: 'root' })
export class MessagingSdk {
  readonly plugin: MessagingPlugin | undefined = inject(Device).plugin<MessagingPlugin>('Messaging');
}
