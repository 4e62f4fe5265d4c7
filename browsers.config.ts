import { defineConfig } from '@playwright/test';
import config from './playwright.config.ts';

const engines = ['webkit', 'firefox'] as const;

/** The way of a booking, from the search to the boarding pass, in the engines of Safari and Firefox. */
export default defineConfig({
  ...config,
  testMatch:
    /\/(search|schedule|summary|passengers|seats|extras|payment|itinerary|check-in|boarding-pass)\.test\.ts$/,
  projects: engines.flatMap((browserName) =>
    config.projects!.map(({ name, use, ...project }) => ({
      ...project,
      name: `${browserName} ${name}`,
      // Firefox refuses `isMobile`.
      use: { ...use, isMobile: use?.isMobile && browserName !== 'firefox', browserName, launchOptions: {} },
    })),
  ),
});
