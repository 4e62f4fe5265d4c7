import { DestroyRef, inject } from '@angular/core';
import { InnerPages } from './inner-pages';

/**
 * For a part of a page that fills it for a while. From `open` to `end` the browser's way back calls `close`, which has
 * to bring the end or answers false; only the next step back leaves the page.
 */
export function injectInnerPage(close: () => void | false) {
  const pages = inject(InnerPages);
  let end = () => {};
  inject(DestroyRef).onDestroy(() => end());
  return {
    /** Answers at the end, however it came. */
    open: () => pages.during(() => new Promise<void>((resolve) => (end = resolve)), close),
    end: () => end(),
  };
}
