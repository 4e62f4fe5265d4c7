// What browsers have and jsdom lacks, as far as Ionic's elements and the app ask for it.

/** Reports every element as visible at once, so that everything is rendered. */
class EverythingInView implements Partial<IntersectionObserver> {
  readonly #report: IntersectionObserverCallback;

  constructor(report: IntersectionObserverCallback) {
    this.#report = report;
  }

  observe(target: Element): void {
    const entry = { target, isIntersecting: true, intersectionRatio: 1 } as IntersectionObserverEntry;
    queueMicrotask(() => this.#report([entry], this as unknown as IntersectionObserver));
  }
  unobserve(): void {}
  disconnect(): void {}
}

class NothingResized implements ResizeObserver {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
}

const unmatched = (media: string) =>
  Object.assign(new EventTarget(), { media, matches: false, onchange: null });

Object.assign(globalThis, {
  IntersectionObserver: EverythingInView,
  ResizeObserver: NothingResized,
  matchMedia: unmatched,
});
Object.assign(Element.prototype, { scrollTo: () => {}, scrollIntoView: () => {} });

// Vitest would wait for one second, which is little on a machine that runs all checks at once.
const { waitFor, waitUntil } = vi;
const patiently = (options: Parameters<typeof waitFor>[1]) =>
  typeof options === 'number' ? options : { timeout: 10_000, ...options };
vi.waitFor = (callback, options) => waitFor(callback, patiently(options));
vi.waitUntil = (callback, options) => waitUntil(callback, patiently(options));

// Test files share one window.
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  for (const overlay of document.querySelectorAll('ion-modal, ion-alert')) overlay.remove();
});
