import { inject, Injectable } from '@angular/core';
import { Overlays } from '../core/overlays/overlays.service';
import { AppWorker } from '../platform/app-worker';

/** The installable build: the browser keeps it, and fetches its next version while this one runs. */
@Injectable({ providedIn: 'root' })
export class AppUpdates {
  readonly #overlays = inject(Overlays);
  readonly #worker = inject(AppWorker);

  run(): Promise<void> {
    return this.#worker.start(() => void this.#tell());
  }

  async #tell(): Promise<void> {
    await (await this.#overlays.preload('toast')).offerReload();
  }
}
