import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';
import { run } from './shell.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];

/** The machine's own browser, or else the place of the one that Playwright downloads. */
export const findBrowser = () => find(names) ?? chromium.executablePath();

/**
 * Chromium without its windows, which needs less time. It has no camera, and can't allow notifications. If
 * undefined, Playwright uses the one that it has downloaded.
 */
export const findShell = () => find(['chromium-headless-shell', ...names]);

function find(programs: string[]): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return programs.flatMap((name) => folders.map((folder) => join(folder, name))).find(isExecutable);
}

/** Installs a browser if there is none: for root on Debian as a package, else through Playwright. */
export async function installBrowser(): Promise<void> {
  if (existsSync(findBrowser())) return;
  console.log('Installing a browser ...');
  const command = isDebian() && process.getuid?.() === 0 ? fromDebian : 'playwright install chromium';
  if (!(await run(command))) process.exit(1);
}

/** Without the recommended printing system. The fonts are for symbols, and until the app's own has loaded. */
const fromDebian =
  'apt-get update -q && apt-get install -q -y --no-install-recommends ' +
  'chromium chromium-headless-shell fonts-dejavu-core fonts-liberation';

function isDebian(): boolean {
  return existsSync('/etc/os-release') && /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));
}

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
