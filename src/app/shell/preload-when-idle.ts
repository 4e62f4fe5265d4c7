import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { firstValueFrom, from, type Observable } from 'rxjs';

/** The first page, its texts and pictures have the line to themselves for so long. */
const headStart = 2000;

/** Fetches all other pages after the first one: one at a time, whenever the browser has nothing better to do. */
@Injectable({ providedIn: 'root' })
export class PreloadWhenIdle implements PreloadingStrategy {
  #queue: Promise<unknown> = new Promise((resolve) => setTimeout(resolve, headStart));

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.#queue = this.#queue
      .then(idle)
      .then(() => firstValueFrom(load(), { defaultValue: undefined }))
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
