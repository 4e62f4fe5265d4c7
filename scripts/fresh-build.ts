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
  // Somebody may be using the app as it was: what their browser still asks for stays.
  const command = 'ng build --delete-output-path=false';
  // Faults and warnings come by the other channel; `npm run build` lists the files.
  if (!(await run(command, ['inherit', 'ignore', 'inherit']))) process.exit(1);
  await pack();
  // What changed during the build belongs to the next one.
  utimesSync(page, begun, begun);
}

/** A folder counts too: its own time tells that a file was removed. */
function changedSince(time: number, path: string): boolean {
  const state = statSync(path, { throwIfNoEntry: false });
  if (!state || state.mtimeMs > time) return true;
  return state.isDirectory() && readdirSync(path).some((name) => changedSince(time, join(path, name)));
}
