import { inject, Injectable } from '@angular/core';
import { BrowserHistory } from '../../platform/browser-history';

/**
 * For what fills a page without an address of its own. While it shows, the history holds one more entry for the same
 * address: going back then closes it, and the page below keeps all that it has. One may open over another.
 */
@Injectable({ providedIn: 'root' })
export class InnerPages {
  readonly #history = inject(BrowserHistory);
  #shown = 0;

  /** `close` has to bring `show` to its end, or answers false: then the page stays. */
  async during(show: () => Promise<void>, close: () => void | false): Promise<void> {
    const below = this.#history.entry;
    this.#history.fill();
    // Steps among the pages that were opened from here are theirs: this one still waits behind them.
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

  /** For the phone's own button. Answers whether there was something to close. */
  back(): boolean {
    const isFilled = this.#shown > 0 && this.#history.entry.place > this.#history.entry.page;
    if (isFilled) this.#history.back();
    return isFilled;
  }

  /** For whoever goes on from an inner page and leaves the one below with it: nothing is asked to close. */
  leave(): Promise<void> {
    return this.#history.goTo(this.#history.entry.page);
  }

  /** For who puts another page in the place of the one below: what lies over it stays, and "back" still closes it. */
  async exchangeBelow(replace: () => Promise<unknown>): Promise<void> {
    const { place } = this.#history.entry;
    await this.leave();
    await replace();
    while (this.#shown && this.#history.entry.place < place) this.#history.fill();
  }
}
