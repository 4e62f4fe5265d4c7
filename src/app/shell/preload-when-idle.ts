import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, type Observable } from 'rxjs';
import { I18nService } from '../core/texts/i18n.service';
import { Overlays } from '../core/overlays/overlays.service';

/** The first page, its texts and pictures have the line to themselves for so long. */
const headStart = 2000;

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

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.#queue = this.#queue
      .then(idle)
      .then(() => lastValueFrom(load(), { defaultValue: undefined }))
      // The page is fetched again when somebody opens it.
      .catch(() => undefined);
    return from(this.#queue);
  }
}

/** Safari has no word for it. */
function idle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve());
    else setTimeout(resolve, 200);
  });
}
