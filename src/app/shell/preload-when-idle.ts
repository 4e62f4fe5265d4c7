import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, type Observable } from 'rxjs';
import { I18nService } from '../core/texts/i18n.service';
import { Overlays } from '../core/overlays/overlays.service';

/** The first page, its texts and pictures have the line to themselves for so long. */
const headStart = 2000;

/** Safari has no word for it. */
const idle = () =>
  new Promise((begin) =>
    'requestIdleCallback' in window ? requestIdleCallback(begin) : setTimeout(begin, 200),
  );

/** Fetches all other pages after the first one: one at a time, whenever the browser has nothing better to do. */
@Injectable({ providedIn: 'root' })
export class PreloadWhenIdle implements PreloadingStrategy {
  readonly #overlays = inject(Overlays);
  readonly #i18n = inject(I18nService);

  /** Before the pages comes what no route names. The message that there is no connection must be there by then. */
  #queue: Promise<unknown> = new Promise((resolve) => setTimeout(resolve, headStart))
    .then(idle)
    .then(() => this.#overlays.preload())
    .then(() => import('./more/more-menus.component'))
    .then(() => this.#i18n.preload());

  preload({ loadChildren }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const loaded = this.#queue
      .then(idle, idle)
      // Without a connection all would fail. What hasn't come lines up again when the next page opens.
      .then(() => navigator.onLine && lastValueFrom(load()))
      .catch(() => 0);
    // A list of pages counts as loaded once they are. They line up behind it, so nobody may wait for that.
    if (!loadChildren) this.#queue = loaded;
    return from(loaded);
  }
}
