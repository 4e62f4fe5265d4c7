/*
 * Replaces the browser's `IntersectionObserver` by a stub, so that the test itself decides what is
 * reported and when.
 */
import { onArrival } from './low-window';

afterEach(() => vi.unstubAllGlobals());

it('notices an arrival that the browser reports together with the time before', () => {
  let report!: IntersectionObserverCallback;
  const observer = { observe() {}, disconnect() {} } as unknown as IntersectionObserver;
  // Not an arrow function, which can't be called with `new`. The object it returns becomes the
  // result of `new`.
  vi.stubGlobal('IntersectionObserver', function (callback: IntersectionObserverCallback) {
    report = callback;
    return observer;
  });
  const then = vi.fn();
  onArrival(document.body, then);
  const change = (isIntersecting: boolean) => ({ isIntersecting }) as IntersectionObserverEntry;
  report([change(false)], observer);
  expect(then).not.toHaveBeenCalled();
  report([change(false), change(true)], observer);
  expect(then).toHaveBeenCalledOnce();
});
