import {
  createEnvironmentInjector,
  DestroyRef,
  EnvironmentInjector,
  inject,
  Injectable,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { provideServiceWorker, SwUpdate } from '@angular/service-worker';
import { filter, fromEvent, startWith } from 'rxjs';

const script = 'navira-sdk-sw.js';

/** The worker by which a browser keeps the app for starts without a connection, and takes push messages for it. */
@Injectable({ providedIn: 'root' })
export class AppWorker {
  readonly #injector = inject(EnvironmentInjector);

  /** Registers the worker. Calls `onNewVersion` when the next start will show a new version. */
  async start(onNewVersion: () => unknown): Promise<void> {
    // Browsers have workers only for pages that come over a safe connection.
    if (!('serviceWorker' in navigator)) return;
    // Provided here to keep Angular's part out of the first load. This alone doesn't register the worker.
    const updates = createEnvironmentInjector([provideServiceWorker(script)], this.#injector).get(SwUpdate);
    updates.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY')).subscribe(onNewVersion);

    await navigator.serviceWorker.register(script);
    // By itself, the worker looks for a new version only after some seconds without a request. Short visits end before,
    // and on a phone, weeks may pass between two starts.
    fromEvent(document, 'visibilitychange')
      .pipe(
        startWith(null),
        filter(() => document.visibilityState === 'visible'),
        takeUntilDestroyed(this.#injector.get(DestroyRef)),
      )
      .subscribe(() => void updates.checkForUpdate().catch(() => undefined));
  }
}
