import { DestroyRef, inject } from '@angular/core';
import { InnerPages } from './inner-pages';

/**
 * For a view that fills its page for a while. From `open` to `end`, a step back calls `close` instead of
 * leaving the page. `close` must call `end`, or return false to keep the view open.
 */
export function injectInnerPage(close: () => void | false) {
  const pages = inject(InnerPages);
  let end = () => {};
  inject(DestroyRef).onDestroy(() => end());
  return {
    /** Resolves when the view has ended, for whatever reason. */
    open: () => pages.during(() => new Promise<void>((resolve) => (end = resolve)), close),
    end: () => end(),
  };
}
