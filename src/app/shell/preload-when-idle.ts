import { ApplicationRef, inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, type Observable } from 'rxjs';
import { I18nService } from '../core/texts/i18n.service';
import { Overlays } from '../core/overlays/overlays.service';

/** Milliseconds in which the first page, its texts and pictures have the connection to themselves. */
const headStart = 2000;

/** Fetches all other pages after the first one: one at a time, whenever the browser has nothing better to do. */
@Injectable({ providedIn: 'root' })
export class PreloadWhenIdle implements PreloadingStrategy {
  readonly #app = inject(ApplicationRef);
  readonly #overlays = inject(Overlays);
  readonly #i18n = inject(I18nService);

  /** Resolves when the browser is idle, but never after the app has ended. Safari can't tell, and gets a short pause. */
  readonly #idle = () =>
    new Promise<void>((resolve) => {
      const begin = () => this.#app.destroyed || resolve();
      if ('requestIdleCallback' in window) requestIdleCallback(begin);
      else setTimeout(begin, 200);
    });

  /** Begins with code that no route loads. Overlays are first: they tell of a missing connection. */
  #queue: Promise<unknown> = new Promise((resolve) => setTimeout(resolve, headStart))
    .then(this.#idle)
    .then(() => this.#overlays.preload())
    .then(() => import('./more/more-menus.component'))
    .then(() => this.#i18n.preload());

  preload({ loadChildren }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const loaded = this.#queue
      .then(this.#idle, this.#idle)
      // Without a connection, all would fail. The router asks again after the next navigation.
      .then(() => navigator.onLine && lastValueFrom(load()))
      .catch(() => 0);
    // A list of routes is loaded only when its pages are. These are queued behind it, so don't wait for it.
    if (!loadChildren) this.#queue = loaded;
    return from(loaded);
  }
}
