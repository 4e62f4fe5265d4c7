import { Injectable } from '@angular/core';

/**
 * For what fills a page without an address of its own. While it shows, the history holds one more entry for the same
 * address: going back then closes it, and the page below keeps all that it has. One may open over another.
 */
@Injectable({ providedIn: 'root' })
export class InnerPages {
  #shown = 0;
  #isLeaving = false;

  /** `close` has to bring `show` to its end, or answers false: then the page stays. */
  async during(show: () => Promise<void>, close: () => void | false): Promise<void> {
    const { page, innerPage: below } = place();
    const innerPage = below + 1;
    enter(innerPage);
    const isLeft = () => {
      const now = place();
      // Steps among the pages that were opened from here are theirs: this one still waits behind them.
      return now.page < page || (now.page === page && now.innerPage < innerPage);
    };
    // A moment later: a sheet over this page may take the step for itself.
    const hear = () =>
      setTimeout(() => {
        if (isLeft() && !this.#isLeaving && close() === false) history.forward();
      });
    addEventListener('popstate', hear);
    this.#shown++;
    try {
      await show();
    } finally {
      this.#shown--;
      removeEventListener('popstate', hear);
      // Waited for, or the step back would close the next sheet that opens.
      if (place().page === page && !isLeft()) await stepBack();
    }
  }

  /** For the phone's own button. Answers whether there was something to close. */
  async back(): Promise<boolean> {
    if (!this.#shown || !place().innerPage) return false;
    await stepBack();
    return true;
  }

  /** For who goes on from an inner page and leaves the one below with it: nothing is asked to close. */
  async leave(): Promise<void> {
    this.#isLeaving = true;
    while (await this.back());
    this.#isLeaving = false;
  }

  /** For who puts another page in the place of the one below: what lies over it stays, and "back" still closes it. */
  async exchangeBelow(replace: () => Promise<unknown>): Promise<void> {
    const { innerPage } = place();
    await this.leave();
    await replace();
    if (this.#shown) enter(innerPage);
  }
}

/** The page's place in the history, as the router counts, and how many inner pages lie over it. */
function place(): { page: number; innerPage: number } {
  const state = history.state as { ɵrouterPageId?: number; innerPage?: number } | null;
  return { page: state?.ɵrouterPageId ?? 0, innerPage: state?.innerPage ?? 0 };
}

function enter(innerPage: number): void {
  history.pushState({ ...(history.state as object | null), innerPage }, '');
}

function stepBack(): Promise<unknown> {
  return new Promise((resolve) => {
    // The router looks at the step a moment later, and would call off a way on that had begun by then.
    addEventListener('popstate', () => setTimeout(resolve), { once: true });
    history.back();
  });
}
