import { defineConfig } from '@playwright/test';
import { findShell } from './scripts/browser.ts';

const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.test.ts',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: '75%',
  forbidOnly: Boolean(process.env['CI']),
  reporter: 'list',
  // A journey that fails twice fails the run. One that passes on its second try, as on a busy machine, is only named.
  retries: 1,
  // The first pages of a run share the machine with the start of all workers.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    launchOptions: { executablePath: findShell() },
    locale: 'en-US',
    timezoneId: 'Asia/Jakarta',
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'phone', use: phone },
    // What looks or works differently on a desk: `test('...', { tag: '@wide' }, ...)`.
    { name: 'wide', use: { viewport: { width: 1280, height: 800 } }, grep: /@wide/ },
  ],
});
