import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { isCover, shownOverlays } from './shown-overlays';

/** The escape key closes what "back" would close, and never leaves the page. */
@Injectable({ providedIn: 'root' })
export class EscapeKey {
  /** What it does while nothing lies over the page. Answers whether that was something. */
  onPage = () => false;

  constructor() {
    // The kit listens above the body, and would leave open what a tap beside it doesn't close.
    fromEvent<KeyboardEvent>(document.body, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe((press) => this.#hear(press));
  }

  #hear(press: KeyboardEvent): void {
    if (press.key !== 'Escape') return;
    press.stopPropagation();
    // A field may have a use for the key, and who holds it down means one thing.
    if (press.defaultPrevented || press.isComposing || press.repeat) return;
    const topmost = shownOverlays().at(-1);
    if (topmost && !isCover(topmost)) void topmost.dismiss();
    // Some phones take a key that nobody has used for their back button.
    if (topmost || this.onPage()) press.preventDefault();
  }
}
