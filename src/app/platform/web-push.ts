import { Injectable } from '@angular/core';

/** Push messages that a browser takes for the app, through the app's service worker. */
@Injectable({ providedIn: 'root' })
export class WebPush {
  readonly isKnown = 'serviceWorker' in navigator && 'PushManager' in globalThis;

  /**
   * The browser's subscription, created if there is none; undefined without a service worker of the app.
   * Doesn't use Angular's `SwPush`, which waits for ever on a page that the worker doesn't control yet.
   */
  async subscribe(serverPublicKey: string): Promise<PushSubscriptionJSON | undefined> {
    const worker = this.isKnown ? await navigator.serviceWorker.getRegistration() : undefined;
    const options = { userVisibleOnly: true, applicationServerKey: serverPublicKey };
    return (await worker?.pushManager.subscribe(options))?.toJSON();
  }

  /** The current permission. Undefined in a browser without notifications. */
  get permission(): NotificationPermission | undefined {
    return 'Notification' in globalThis ? Notification.permission : undefined;
  }

  askPermission(): Promise<NotificationPermission> {
    return Notification.requestPermission();
  }
}
