import { BrowserPlatformLocation, type LocationChangeListener } from '@angular/common';
import { Injectable, type OnDestroy } from '@angular/core';

/**
 * The browser's history, for the router and all other code. Each entry stores its place, and that of the
 * first entry of its page: a view that fills the page without an address has entries of its own. The
 * traveller's steps arrive here before the router.
 */
@Injectable({ providedIn: 'root' })
export class BrowserHistory extends BrowserPlatformLocation implements OnDestroy {
  /** The address that was opened in the browser. The app may have redirected it. */
  readonly firstAddress = this.href;
  /** The overlays and views that are open over the page, the topmost last. */
  readonly #layers = new Set<{ close: () => void | false; isLeft: (place: number) => boolean }>();
  /** The entry whose page is on screen. After a step, `entry` is ahead of it until the router has agreed. */
  #shown = { place: -1, page: -1 };
  /** The latest state and address of each page. Its older entries may have outdated ones. */
  readonly #pages: { state: unknown; href: string }[] = [];
  #tellRouter: LocationChangeListener = () => {};
  #ownSteps = Promise.resolve();
  /** The step that `goTo` is making, of which neither the router nor the layers are told. */
  #awaited?: { place: number; arrive: () => void };

  constructor() {
    super();
    this.replaceState(this.getState(), '', '');
    addEventListener('popstate', this.#hear);
  }

  /** A destroyed app must not make steps for the next one in the same window, as in tests. */
  ngOnDestroy(): void {
    removeEventListener('popstate', this.#hear);
    this.#ownSteps = new Promise(() => {});
  }

  /**
   * The place of the current entry, and that of the first entry of its page. An entry that the browser has
   * made by itself stores neither, and counts as the one after the entry on screen.
   */
  get entry(): { place: number; page: number } {
    const next = this.#shown.place + 1;
    const { place = next, page = next } = (this.getState() ?? {}) as { place?: number; page?: number };
    return { place, page };
  }

  override onPopState(listener: LocationChangeListener): VoidFunction {
    this.#tellRouter = listener;
    return () => {};
  }

  override pushState(state: unknown, title: string, url: string, page?: number): void {
    const place = this.entry.place + 1;
    super.pushState({ ...(state as object | null), place, page: page ?? place }, title, url);
    this.#noteShown();
  }

  /** Adds one more entry of the page that is open. */
  fill(): void {
    this.pushState(this.getState(), '', this.href, this.entry.page);
  }

  /** Drops the pages ahead from the history, because they no longer fit what this page says. */
  endHere(): void {
    // An overlay may just have closed by a step that is still being undone: wait for that.
    void this.#ownSteps.then(() => {
      if (this.#pages.splice(this.entry.page + 1).length) this.fill();
    });
  }

  override replaceState(state: unknown, title: string, url: string): void {
    super.replaceState({ ...(state as object | null), ...this.entry }, title, url);
    this.#noteShown();
  }

  #noteShown(): void {
    this.#shown = this.entry;
    this.#pages[this.#shown.page] = { state: this.getState(), href: this.href };
  }

  /** Gives the entry that a step has led to the latest state and address of its page. */
  #renewEntry(): void {
    const { page = -1 } = (this.getState() ?? {}) as { page?: number };
    const newest = this.#pages[page];
    if (newest) super.replaceState({ ...(newest.state as object), ...this.entry }, '', newest.href);
  }

  /** Undoes a step for the router, which must be told. Its own count misses the entries of `fill`. */
  override historyGo(): void {
    void this.goTo(this.#shown.place).then(this.#tellOfStep);
  }

  /**
   * Makes a step that neither the router nor the layers are told of. Steps wait for each other, since each is
   * relative to where the last one has led.
   */
  goTo(place: number): Promise<void> {
    return (this.#ownSteps = this.#ownSteps.then(async () => {
      const steps = place - this.entry.place;
      if (!steps) return;
      await new Promise<void>((arrive) => {
        this.#awaited = { place, arrive };
        // Steps take milliseconds, but one that the browser cancels never arrives.
        setTimeout(arrive, 1000);
        super.historyGo(steps);
      });
      this.#awaited = undefined;
      this.#renewEntry();
      if (this.entry.page === this.#shown.page) this.#shown = this.entry;
    }));
  }

  /** Makes the next step call `close` instead of leaving the page. Returns a function that ends this. */
  cover(close: () => void): () => void {
    // From a visit's first entry, "back" would leave the app without an event, so another entry is added. Not
    // earlier, since browsers skip entries that were added before the first tap.
    if (!this.#shown.place) this.fill();
    // Not `entry`: while a step is being undone, this is where the page will be again.
    const { place } = this.#shown;
    const isLeft = (now: number) => now !== place;
    const uncover = this.closeWhen(isLeft, () => {
      uncover();
      close();
      return false;
    });
    return uncover;
  }

  /**
   * Calls `close` at steps for which `isLeft` is true. If it returns false, the step is undone. Returns a
   * function that ends this.
   */
  closeWhen(isLeft: (place: number) => boolean, close: () => void | false): () => void {
    const layer = { close, isLeft };
    this.#layers.add(layer);
    return () => this.#layers.delete(layer);
  }

  /** Closes what a step back would close, without the step. Returns whether there was anything to close. */
  closeTopmost(): boolean {
    const topmost = [...this.#layers].findLast(({ isLeft }) => isLeft(this.entry.place - 1));
    topmost?.close();
    return !!topmost;
  }

  readonly #tellOfStep = () => void this.#tellRouter({ type: 'popstate', state: this.getState() });

  readonly #hear = (): void => {
    const { place, page } = this.entry;
    const own = this.#awaited;
    if (own?.place === place) return own.arrive();
    // The traveller's step may have cancelled ours. Like the second tap of a double tap, it is ignored.
    if (own) return super.historyGo(own.place - place);
    this.#renewEntry();
    const from = this.#shown;
    const left = [...this.#layers].filter(({ isLeft }) => isLeft(place));
    if (left.toReversed().some(({ close }) => close() === false)) return void this.goTo(from.place);
    if (page === from.page) this.#shown = this.entry;
    // Back at the page on screen while another is loading: the router must be told, or the other one opens.
    const isHereAgain = place === from.place;
    if (page !== from.page || left.length || isHereAgain) return this.#tellOfStep();
    // The entry belonged to a view that is no longer open, so the step has changed nothing. Take another one.
    if (place < from.place) this.back();
    else this.forward();
  };
}
