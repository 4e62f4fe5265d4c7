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
    const innerPage = depth() + 1;
    history.pushState({ ...(history.state as object | null), innerPage }, '');
    // A moment later: a sheet over this page may take the step for itself.
    const hear = () =>
      setTimeout(() => {
        if (depth() < innerPage && !this.#isLeaving && close() === false) history.forward();
      });
    addEventListener('popstate', hear);
    this.#shown++;
    try {
      await show();
    } finally {
      this.#shown--;
      removeEventListener('popstate', hear);
      // Waited for, or the step back would close the next sheet that opens.
      if (depth() >= innerPage) await stepBack();
    }
  }

  /** For the phone's own button. Answers whether there was something to close. */
  async back(): Promise<boolean> {
    if (!this.#shown || !depth()) return false;
    await stepBack();
    return true;
  }

  /** For who goes on from an inner page and leaves the one below with it: nothing is asked to close. */
  async leave(): Promise<void> {
    this.#isLeaving = true;
    while (await this.back());
    this.#isLeaving = false;
  }
}

/** How many inner pages lie over the page. */
function depth(): number {
  return (history.state as { innerPage?: number } | null)?.innerPage ?? 0;
}

function stepBack(): Promise<unknown> {
  return new Promise((resolve) => {
    // The router looks at the step a moment later, and would call off a way on that had begun by then.
    addEventListener('popstate', () => setTimeout(resolve), { once: true });
    history.back();
  });
}
