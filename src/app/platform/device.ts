import { Injectable } from '@angular/core';
import type { DevicePlugin } from '@capacitor/device';

/** The bridge that the native container puts into the page before the app starts. Browsers have none. */
interface NativeBridge {
  isNativePlatform(): boolean;
  getPlatform(): string;
  Plugins: Record<string, unknown>;
}

/** What the app runs on: the phone builds in a native container, the web build in a browser. */
@Injectable({ providedIn: 'root' })
export class Device {
  readonly #bridge = (globalThis as { Capacitor?: NativeBridge }).Capacitor;

  readonly isPhone: boolean = this.#bridge?.isNativePlatform() ?? false;
  readonly system = (this.isPhone ? this.#bridge!.getPlatform() : 'web') as 'android' | 'ios' | 'web';

  /**
   * A plugin that the phone build brings along, where it does. The container has made it callable already:
   * the plugins' packages are needed for their types alone, and none of their code is in the app.
   */
  plugin<Plugin>(name: string): Plugin | undefined {
    return this.isPhone ? (this.#bridge!.Plugins[name] as Plugin | undefined) : undefined;
  }

  /** The version of the phone's system, like "14.5.1". */
  async systemVersion(): Promise<string> {
    const info = await this.plugin<DevicePlugin>('Device')?.getInfo();
    return info?.osVersion ?? '';
  }
}
