import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { BrowserHistory } from '../../platform/browser-history';
import { isCover, openOverlays } from './open-overlays';

/** The escape key closes what "back" would close, and never leaves the page. */
@Injectable({ providedIn: 'root' })
export class EscapeKey {
  readonly #history = inject(BrowserHistory);

  constructor() {
    // On the body, before Ionic's listener on the document, which closes only what a tap outside would close.
    fromEvent<KeyboardEvent>(document.body, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe((press) => this.#hear(press));
  }

  #hear(press: KeyboardEvent): void {
    if (press.key !== 'Escape') return;
    press.stopPropagation();
    // A field has used the key itself.
    if (press.defaultPrevented || press.isComposing) return;
    // Some phones treat an unhandled escape key as "back". The repeats of a held key are ignored.
    if (press.repeat || this.#close()) press.preventDefault();
  }

  #close(): boolean {
    const topmost = openOverlays().at(-1);
    // Ionic can't dismiss a sheet before it has presented it. `closeTopmost` makes it close right after that.
    if (!topmost || topmost.matches('ion-modal.overlay-hidden')) return this.#history.closeTopmost();
    if (!isCover(topmost)) void topmost.dismiss();
    return true;
  }
}
