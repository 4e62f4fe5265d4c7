// Writes the checked configuration and the lists of files where the builds find them.
import { readFileSync, writeFileSync } from 'node:fs';
import { readConfig } from '../config/read.ts';
import { controllerList, galleryList, textList } from './file-lists.ts';

/** Whoever has a release can read all of its settings, so it goes without the passwords that it never uses. */
const unreleased = { b2cPromoPwd: '', loginTestPass: '' };
/** The first load brings all settings along, so it goes without the addresses that the app itself never opens. */
const unopened = { urlShareFB: '', urlSendFB: '', urlFeedFB: '', webPushWorkerUrl: '' };

write('backend/controllers.generated.ts', controllerList());

try {
  for (const language of ['en-US', 'id-ID'])
    write(`src/texts/${language}/rest.generated.ts`, textList(language));
  write('src/app/shell/gallery/entries.generated.ts', galleryList());

  const config = readConfig();
  const settings = { ...config, ...unopened, ...(config.production && unreleased) };
  write('src/environment.json', JSON.stringify(settings, null, 2) + '\n');
  // Phones look here for the newest version.
  write('src/static/check-version.json', JSON.stringify({ version: config.version }) + '\n');
  write('src/static/navira-sdk-sw.js', serviceWorker(config.webPushWorkerUrl));
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}

/** A service worker can't read the app's configuration. The last script answers what the first one leaves. */
function serviceWorker(pushWorkerUrl: string): string {
  return `try {
  importScripts(${JSON.stringify(pushWorkerUrl)});
} catch (error) {
  // Blocked or out of reach: the app is still kept for starts without a connection.
  console.warn('No push messages:', error);
}
importScripts('./ngsw-worker.js');
`;
}

/** An unchanged file keeps its time, so that an up-to-date build stays up to date. */
function write(file: string, text: string): void {
  if (current(file) !== text) writeFileSync(file, text);
}

function current(file: string): string {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    return '';
  }
}
