import { ignoreDoubleTaps } from '../app/core/ignore-double-taps';

/** Ignores double taps in this file's tests, like the app. Later files share the document, and must not notice. */
export function useDoubleTapGuard(): void {
  const end = new AbortController();
  beforeAll(() => ignoreDoubleTaps(end.signal));
  afterAll(() => end.abort());
}
