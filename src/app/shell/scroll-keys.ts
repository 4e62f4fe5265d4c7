import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { openOverlays } from '../core/overlays/open-overlays';
import { isControl, outOfReach } from './screen-focus';

const keys = ['PageDown', 'PageUp', 'End', 'Home', 'ArrowDown', 'ArrowUp', ' '];

/**
 * Lets the keyboard scroll a page or a sheet that has just opened. The browser scrolls what contains the
 * focus, which is on the heading then, outside of the content.
 */
@Injectable({ providedIn: 'root' })
export class ScrollKeys {
  constructor() {
    // The browser scrolls after the event, and by then the content has the focus.
    fromEvent<KeyboardEvent>(document.body, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe(({ key, defaultPrevented }) => {
        if (keys.includes(key) && !defaultPrevented) focusContent();
      });
  }
}

function focusContent(): void {
  const focused = document.activeElement;
  if (!focused || isControl(focused) || focused.closest('ion-content')) return;
  const within = openOverlays().at(-1) ?? document;
  const contents = [...within.querySelectorAll('ion-content')].filter(
    (content) => !content.closest(outOfReach),
  );
  const scroller = contents.at(-1)?.shadowRoot?.querySelector<HTMLElement>('[part=scroll]');
  if (!scroller) return;
  scroller.tabIndex = -1;
  // Here and not in the styles, which belong to the first load.
  scroller.style.outline = 'none';
  scroller.focus({ preventScroll: true });
}
