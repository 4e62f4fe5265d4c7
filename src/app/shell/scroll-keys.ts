import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { isControl } from './screen-focus';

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
  // While a page slides in, Ionic turns off its pointer events, without which it can't be found by a point.
  const { style } = focused.closest<HTMLElement>('.ion-page, body')!;
  const { pointerEvents } = style;
  style.pointerEvents = 'auto';
  const scroller = scrollerInMiddle();
  style.pointerEvents = pointerEvents;
  if (!scroller || scroller.contains(focused)) return;
  scroller.tabIndex = -1;
  // Here and not in the styles, which belong to the first load.
  scroller.style.outline = 'none';
  scroller.focus({ preventScroll: true });
}

/** Finds what scrolls in the middle of the window. Below a sheet or an alert, nothing does. */
function scrollerInMiddle(): HTMLElement | null {
  const middle = [innerWidth / 2, innerHeight / 2] as const;
  const topmost = document.elementFromPoint(...middle);
  // In Ionic's content, an element of its shadow root scrolls.
  let element = topmost?.shadowRoot?.elementFromPoint(...middle) ?? topmost;
  while (element && !scrolls(element))
    element =
      element.assignedSlot ?? element.parentElement ?? (element.getRootNode() as ShadowRoot).host ?? null;
  return element as HTMLElement | null;
}

const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);
