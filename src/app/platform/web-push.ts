import { Injectable } from '@angular/core';

/** Push messages that a browser takes for the app, through the app's service worker. */
@Injectable({ providedIn: 'root' })
export class WebPush {
  readonly isKnown = 'serviceWorker' in navigator && 'PushManager' in globalThis;

  /**
   * The browser's subscription, a new one where there is none; undefined without a worker of the app's. The browser is
   * asked directly: Angular's service would wait for ever on a page that its worker doesn't control yet.
   */
  async subscribe(serverPublicKey: string): Promise<PushSubscriptionJSON | undefined> {
    const worker = this.isKnown ? await navigator.serviceWorker.getRegistration() : undefined;
    const options = { userVisibleOnly: true, applicationServerKey: serverPublicKey };
    return (await worker?.pushManager.subscribe(options))?.toJSON();
  }

  /** As it stands now; undefined in a browser that doesn't tell. */
  get permission(): NotificationPermission | undefined {
    return 'Notification' in globalThis ? Notification.permission : undefined;
  }

  askPermission(): Promise<NotificationPermission> {
    return Notification.requestPermission();
  }
}
