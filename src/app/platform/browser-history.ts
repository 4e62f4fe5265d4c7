import { BrowserPlatformLocation, type LocationChangeListener } from '@angular/common';
import { Injectable, type OnDestroy } from '@angular/core';

/**
 * The browser's history, for the router and for everyone else. Each entry knows its place, and that of its page: what
 * fills a page without an address has entries of its own. A step of the traveller's is heard here before the router.
 */
@Injectable({ providedIn: 'root' })
export class BrowserHistory extends BrowserPlatformLocation implements OnDestroy {
  /** What lies over the page, the topmost last. */
  readonly #layers = new Set<{ close: () => void | false; isLeft: (place: number) => boolean }>();
  /** The entry whose page is on screen. After a step, `entry` is ahead of it until the router has agreed. */
  #shown = { place: -1, page: -1 };
  /** What the newest entry of each page says. An older one may still name a page whose place this one has taken. */
  readonly #pages: { state: unknown; href: string }[] = [];
  #tellRouter: LocationChangeListener = () => {};
  #ownSteps = Promise.resolve();
  /** The step that the app itself is making, and what follows once the browser has taken it. Nobody else hears of it. */
  #awaited?: { place: number; arrive: () => void };

  constructor() {
    super();
    this.replaceState(this.getState(), '', '');
    addEventListener('popstate', this.#hear);
  }

  /** An app that has ended makes no steps for the next one in the same window. */
  ngOnDestroy(): void {
    removeEventListener('popstate', this.#hear);
    this.#ownSteps = new Promise(() => {});
  }

  /**
   * Where the browser stands: the place of its entry among all, and that of the first entry of the same page. An entry
   * that the browser has made by itself says neither, and follows the one on screen.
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

  /** For a page that says something else now: no step leads any more to those that were made from what it said. */
  endHere(): void {
    // What lies over the page may just be closing, by a step that is being taken back.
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

  /** After a step: all entries of a page say the same. */
  #renewEntry(): void {
    const { page = -1 } = (this.getState() ?? {}) as { page?: number };
    const newest = this.#pages[page];
    if (newest) super.replaceState({ ...(newest.state as object), ...this.entry }, '', newest.href);
  }

  /** How the router undoes a step that it has refused. It doesn't count all entries, and has to hear of this one. */
  override historyGo(): void {
    void this.goTo(this.#shown.place).then(this.#tellOfStep);
  }

  /** A step of the app's own, which nobody hears. One at a time: each reckons from where the last has led. */
  goTo(place: number): Promise<void> {
    return (this.#ownSteps = this.#ownSteps.then(async () => {
      const steps = place - this.entry.place;
      if (!steps) return;
      await new Promise<void>((arrive) => {
        this.#awaited = { place, arrive };
        // Steps take milliseconds, but one that the browser calls off never arrives.
        setTimeout(arrive, 1000);
        super.historyGo(steps);
      });
      this.#awaited = undefined;
      this.#renewEntry();
      if (this.entry.page === this.#shown.page) this.#shown = this.entry;
    }));
  }

  /** For what lies over the page: the next step closes it instead. Answers with what ends that. */
  cover(close: () => void): () => void {
    // A step from a visit's first entry would leave the app unheard. Browsers skip one that was added before any tap.
    if (!this.#shown.place) this.fill();
    // While a step is being taken back, that is where the page will stand again.
    const { place } = this.#shown;
    const isLeft = (now: number) => now !== place;
    const uncover = this.closeWhen(isLeft, () => {
      uncover();
      close();
      return false;
    });
    return uncover;
  }

  /** For what closes with some of the steps; if `close` answers false, the page stays. Answers with what ends that. */
  closeWhen(isLeft: (place: number) => boolean, close: () => void | false): () => void {
    const layer = { close, isLeft };
    this.#layers.add(layer);
    return () => this.#layers.delete(layer);
  }

  /** Closes what a step back would close, without the step. Answers whether there was something. */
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
    // A step that comes so quickly can call off ours. Like a double tap, it counts for one with the step before.
    if (own) return super.historyGo(own.place - place);
    this.#renewEntry();
    const from = this.#shown;
    const left = [...this.#layers].filter(({ isLeft }) => isLeft(place));
    if (left.toReversed().some(({ close }) => close() === false)) return void this.goTo(from.place);
    if (page === from.page) this.#shown = this.entry;
    // Whoever is here again has left for a page that hasn't opened yet: it would still open, in place of this one.
    const isHereAgain = place === from.place;
    if (page !== from.page || left.length || isHereAgain) return this.#tellOfStep();
    // What has filled the page is there no more: the step has changed nothing yet.
    if (place < from.place) this.back();
    else this.forward();
  };
}
