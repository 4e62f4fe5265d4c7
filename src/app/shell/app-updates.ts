import { inject, Injectable } from '@angular/core';
import { Overlays } from '../core/overlays/overlays.service';
import { AppWorker } from '../platform/app-worker';

/** The installable build: the browser keeps it, and fetches its next version while this one runs. */
@Injectable({ providedIn: 'root' })
export class AppUpdates {
  readonly #overlays = inject(Overlays);
  readonly #worker = inject(AppWorker);

  run(): Promise<void> {
    return this.#worker.start(async () => {
      // The worker also reports a release that this page has already: its own list may be older than the page.
      await (await this.#overlays.preload('toast')).offerNewRelease();
    });
  }
}
