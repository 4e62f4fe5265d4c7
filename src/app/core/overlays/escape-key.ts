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
    // The kit listens above the body, and would leave open what a tap beside it doesn't close.
    fromEvent<KeyboardEvent>(document.body, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe((press) => this.#hear(press));
  }

  #hear(press: KeyboardEvent): void {
    if (press.key !== 'Escape') return;
    press.stopPropagation();
    // A field may have a use for the key.
    if (press.defaultPrevented || press.isComposing) return;
    // Some phones take a key that nobody has used for their back button. Whoever holds it down means one thing.
    if (press.repeat || this.#close()) press.preventDefault();
  }

  #close(): boolean {
    const topmost = openOverlays().at(-1);
    // The kit can't dismiss a sheet that has yet to be presented: it is called off.
    if (!topmost || topmost.matches('ion-modal.overlay-hidden')) return this.#history.closeTopmost();
    if (!isCover(topmost)) void topmost.dismiss();
    return true;
  }
}
