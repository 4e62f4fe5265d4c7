import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { provideServiceWorker, SwUpdate } from '@angular/service-worker';
import { filter, merge } from 'rxjs';

const script = 'navira-sdk-sw.js';

/** The worker by which a browser keeps the app for starts without a connection, and takes push messages for it. */
@Injectable({ providedIn: 'root' })
export class AppWorker {
  readonly #injector = inject(EnvironmentInjector);

  /** Calls back when the next start will show another version than this one. */
  async start(onNewVersion: () => void): Promise<void> {
    // Browsers have workers only for pages that come over a safe connection.
    if (!('serviceWorker' in navigator)) return;
    // An injector of its own keeps the framework's part out of the first load. It registers no worker there.
    const updates = createEnvironmentInjector([provideServiceWorker(script)], this.#injector).get(SwUpdate);
    const isReady = updates.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY'));
    // The other case: parts of this version are gone, from the browser and from the server.
    merge(isReady, updates.unrecoverable).subscribe(onNewVersion);

    await navigator.serviceWorker.register(script);
    // Each start looks for a new version. On a phone the app may not start for weeks, but it is left and taken up.
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'visible') updates.checkForUpdate().catch(() => undefined);
    });
  }
}
