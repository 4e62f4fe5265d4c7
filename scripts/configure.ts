// Writes the checked configuration and the lists of files where the builds find them.
import { readFileSync, writeFileSync } from 'node:fs';
import { readConfig } from '../config/read.ts';
import type { AppConfig } from '../config/schema.ts';
import { controllerList, galleryList, textList } from './file-lists.ts';

/** Anybody can read the settings in a release, so it goes without the passwords that it never uses. */
const unreleased = { b2cPromoPwd: '', loginTestPass: '' };
/** The settings that are read before the first page. All others are loaded with the pages that read them. */
const firstRead = new Set<string>([
  'production',
  'platform',
  'serverUrl',
  'assetUrl',
  'serverCorpUrl',
  'clientId',
  'clientSercret',
  'source',
  'sourceMobile',
  'corpLookupToken',
  'webApiKey1',
  'webApiKey2',
  'b2cUname',
  'b2cPwd',
  'b2cPromoUname',
  'defaultLanguage',
  'supportedLanguages',
] satisfies (keyof AppConfig)[]);

write('backend/controllers.generated.ts', controllerList());

try {
  for (const language of ['en-US', 'id-ID'])
    write(`src/texts/${language}/rest.generated.ts`, textList(language));
  write('src/app/shell/gallery/entries.generated.ts', galleryList());

  const config = readConfig();
  const settings = Object.entries({ ...config, ...(config.production && unreleased) });
  write('src/environment.start.json', asFile(settings.filter(([key]) => firstRead.has(key))));
  write('src/environment.json', asFile(settings.filter(([key]) => !firstRead.has(key))));
  // Phones look here for the newest version.
  write('src/static/check-version.json', JSON.stringify({ version: config.version }) + '\n');
  write('src/static/navira-sdk-sw.js', serviceWorker(config.webPushWorkerUrl));
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}

/** A service worker can't read the app's configuration. The last script handles what the first one leaves. */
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

function asFile(settings: [string, unknown][]): string {
  return JSON.stringify(Object.fromEntries(settings), null, 2) + '\n';
}

/** Writes a file only if it has changed, since a newer file would make the build count as out of date. */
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
