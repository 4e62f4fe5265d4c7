import { existsSync, readdirSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';
import './configure.ts';
import { pack } from './pack.ts';
import { run } from './shell.ts';

const settings = [
  'angular.json',
  'ngsw-config.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'package-lock.json',
];
const sources = ['src', 'contract', 'config', 'scripts/pack.ts', ...settings];

/** Builds the app when one of its sources is newer than the last build. */
export async function buildWhenStale(): Promise<void> {
  const page = 'dist/app/index.html';
  if (existsSync(page) && !sources.some((path) => changedSince(statSync(page).mtimeMs, path))) return pack();
  const begun = new Date();
  console.log('Building the app, for about a minute ...');
  // Keeps the old files, since a browser that has the app open may still request them.
  const command = 'ng build --delete-output-path=false';
  // Hides the list of files that `npm run build` shows. Errors and warnings go to stderr.
  if (!(await run(command, ['inherit', 'ignore', 'inherit']))) process.exit(1);
  await pack();
  // Dates the build from its start, so that files changed since then cause the next one.
  utimesSync(page, begun, begun);
}

/** Whether a file has changed or is missing. The time of a folder changes when a file is removed from it. */
function changedSince(time: number, path: string): boolean {
  const state = statSync(path, { throwIfNoEntry: false });
  if (!state || state.mtimeMs > time) return true;
  return state.isDirectory() && readdirSync(path).some((name) => changedSince(time, join(path, name)));
}
