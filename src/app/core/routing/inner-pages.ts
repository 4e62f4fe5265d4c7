import { inject, Injectable } from '@angular/core';
import { BrowserHistory } from '../../platform/browser-history';

/**
 * For views that fill a page but have no address. While one is open, the history has one more entry for the
 * same address: going back closes the view, and the page below is unchanged. Views can open over each other.
 */
@Injectable({ providedIn: 'root' })
export class InnerPages {
  readonly #history = inject(BrowserHistory);
  #shown = 0;

  /** Lasts as long as `show`. `close` must end that, or return false to keep the view open. */
  async during(show: () => Promise<void>, close: () => void | false): Promise<void> {
    const below = this.#history.entry;
    this.#history.fill();
    // Only a step to the page below or further back closes the view, not one among pages opened from it.
    const uncover = this.#history.closeWhen((place) => place <= below.place, close);
    this.#shown++;
    try {
      await show();
    } finally {
      this.#shown--;
      uncover();
      const { place, page } = this.#history.entry;
      if (page === below.page) await this.#history.goTo(Math.min(place, below.place));
    }
  }

  /** Closes the topmost view, for the phone's back button. Returns whether there was one. */
  back(): boolean {
    const isFilled = this.#shown > 0 && this.#history.entry.place > this.#history.entry.page;
    if (isFilled) this.#history.back();
    return isFilled;
  }

  /** Steps back to the page below without closing its views, before a navigation that replaces it. */
  leave(): Promise<void> {
    return this.#history.goTo(this.#history.entry.page);
  }

  /** Replaces the page below while the views over it stay open. "Back" still closes them. */
  async exchangeBelow(replace: () => Promise<unknown>): Promise<void> {
    const { place } = this.#history.entry;
    await this.leave();
    await replace();
    while (this.#shown && this.#history.entry.place < place) this.#history.fill();
  }
}
