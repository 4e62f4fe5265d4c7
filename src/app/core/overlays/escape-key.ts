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
      .subscribe((press) => void this.#hear(press));
  }

  async #hear(press: KeyboardEvent): Promise<void> {
    if (press.key !== 'Escape') return;
    press.stopPropagation();
    // A field may have a use for the key, and who holds it down means one thing.
    if (press.defaultPrevented || press.isComposing || press.repeat) return;
    const topmost = openOverlays().at(-1);
    // Some phones take a key that nobody has used for their back button.
    if (topmost || this.#history.closeTopmost()) press.preventDefault();
    // The kit can't dismiss one that has yet to be presented: that is called off.
    if (topmost && !isCover(topmost) && !(await topmost.dismiss())) this.#history.closeTopmost();
  }
}
