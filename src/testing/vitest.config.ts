import { defineConfig } from 'vitest/config';

/** The settings of all tests, of the app and of what Node runs. */
export default defineConfig({
  test: {
    silent: 'passed-only',
    // Side by side with all other checks, a test may take its time.
    testTimeout: 120_000,
    hookTimeout: 120_000,
  },
});
