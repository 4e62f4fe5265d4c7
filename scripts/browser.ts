import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';
import { run } from './shell.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];

/** The machine's own browser. Without one, Playwright uses the browser that it downloaded itself. */
export function findBrowser(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isExecutable);
}

/** Makes sure that there is a browser, in the way that fits the machine. */
export async function installBrowser(): Promise<void> {
  if (findBrowser() || existsSync(chromium.executablePath())) return;
  console.log('Installing a browser ...');
  const command = isDebian() && process.getuid?.() === 0 ? fromDebian : 'playwright install chromium';
  if (!(await run(command))) process.exit(1);
}

/** Debian recommends a printing system with it. We need two fonts: for signs, and until the app's own has come. */
const fromDebian =
  'apt-get update -q && apt-get install -q -y --no-install-recommends chromium fonts-dejavu-core fonts-liberation';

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
