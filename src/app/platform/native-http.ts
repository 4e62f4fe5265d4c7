import { inject, Injectable } from '@angular/core';
import type { CapacitorHttp } from '@capacitor/core';
import { Device } from './device';

/** Requests that the phone itself sends: servers needn't allow the app's own address to read them. */
@Injectable({ providedIn: 'root' })
export class NativeHttp {
  readonly #plugin = inject(Device).plugin<typeof CapacitorHttp>('CapacitorHttp');

  /** Undefined in a browser. */
  async getJson(url: string): Promise<unknown> {
    const answer = await this.#plugin?.get({ url, responseType: 'json' });
    const data: unknown = answer?.data;
    return typeof data === 'string' ? JSON.parse(data) : data;
  }
}
