/*
 * Compares the version named by a JSON file on the members' web host with the configured version
 * of this app, and offers the store page when the file's is higher. `check` fetches, compares,
 * stores the day and only then shows the alert. The stored day is the one state that outlasts a
 * call.
 */
import { inject, Injectable } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { StorageKeys } from '../../core/constants/storage-keys';
import { dateTostring } from '../../core/dates/calendar';
import { Overlays } from '../../core/overlays/overlays.service';
import { storedText } from '../../core/storage/stored';
import { Device } from '../../platform/device';
import { NativeHttp } from '../../platform/native-http';
import { SystemBrowser } from '../../platform/system-browser';
import { compareVersions } from './compare-versions';

const isShownThisDay = storedText(StorageKeys.isShownThisDay);

/** Tells the traveller, once a day at most, that the store has a newer app. */
@Injectable({ providedIn: 'root' })
export class CheckVersionService {
  readonly #config = inject(APP_CONFIG);
  readonly #device = inject(Device);
  readonly #http = inject(NativeHttp);
  readonly #overlays = inject(Overlays);
  readonly #systemBrowser = inject(SystemBrowser);

  /** Whatever goes wrong, the next start tries again. */
  async check(): Promise<void> {
    const newest = await this.#newestVersion().catch(() => undefined);
    const today = dateTostring(undefined, 'DD/MM/YYYY');
    // With 3.2.0 installed, 3.3.0 gives 3 - 2 = 1 and goes on, while 3.1.9 gives -1 and stops. A
    // failed request arrives here as undefined.
    if (!newest || compareVersions(newest, this.#config.version) <= 0 || isShownThisDay.get() === today)
      return;
    // Stored before the alert is awaited, so the day counts as told even if the traveller never
    // answers.
    isShownThisDay.set(today);
    await this.#recommend();
  }

  async #newestVersion(): Promise<string | undefined> {
    const file = await this.#http.getJson(`https://${this.#config.memberWebHost}/check-version.json`);
    // A body without a `version` gives undefined, which `check` takes as nothing new.
    return (file as { version?: string } | undefined)?.version;
  }

  async #recommend(): Promise<void> {
    const answer = await this.#overlays.alert({
      header: 'version-check.title',
      message: 'version-check.message',
      buttons: [
        { text: 'version-check.later', role: 'cancel', cssClass: 'alert-button' },
        { text: 'version-check.update', role: 'confirm', cssClass: 'alert-button-green' },
      ],
    });
    const { android, ios } = this.#config.storePages;
    if (answer === 'confirm')
      await this.#systemBrowser.open(this.#device.system === 'android' ? android : ios);
  }
}
