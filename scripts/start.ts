// Builds the app when something in it has changed, then serves it with the local airline.
import { existsSync, readdirSync, statSync, utimesSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import './configure.ts';
import { run } from './shell.ts';

const built = 'dist/app/index.html';
const sources = [
  'src',
  'contract',
  'config',
  'angular.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'package-lock.json',
];

// Known at once, rather than after a minute of building.
await refuseTakenPort(Number(process.env['PORT'] || 4300));

if (!existsSync(built) || sources.some((path) => changedSince(statSync(built).mtimeMs, path))) {
  const begun = new Date();
  if (!(await run('ng build'))) process.exit(1);
  // What changed during the build belongs to the next one.
  utimesSync(built, begun, begun);
}
await import('../backend/main.ts');

/** A folder counts too: its own time tells that a file was removed. */
function changedSince(time: number, path: string): boolean {
  const state = statSync(path);
  if (state.mtimeMs > time) return true;
  return state.isDirectory() && readdirSync(path).some((name) => changedSince(time, join(path, name)));
}

async function refuseTakenPort(port: number): Promise<void> {
  const probe = createServer();
  await new Promise<void>((resolve) => {
    probe.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') throw error;
      console.error(`Port ${port} is taken. Choose another, for example: PORT=${port + 1} npm start`);
      process.exit(1);
    });
    probe.listen(port, () => probe.close(() => resolve()));
  });
}
