// Daily work: the app and the local airline, each starting anew when one of its files changes.
import type { ChildProcess } from 'node:child_process';
import { setTimeout } from 'node:timers/promises';
import './configure.ts';
import { readConfig } from '../config/read.ts';
import { start } from './shell.ts';

const port = Number(process.env['PORT'] || 4200);
const address = `http://localhost:${port}`;
const airlinePort = String(port + 1);
// Replaces the shell with the server, which would survive if only the shell were killed.
const exec = process.platform === 'win32' ? '' : 'exec ';
const servers: ChildProcess[] = [];
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end);

run(`ng serve --hmr=${readConfig().hmr}`, { PORT: String(port), AIRLINE_PORT: airlinePort });
// The airline prints the app's address, so it starts once that works.
while (!(await isServed())) await setTimeout(200);
run('node --watch --watch-preserve-output backend/main.ts', {
  PORT: airlinePort,
  NAVIRA_GALLERY: '1',
  NAVIRA_ADDRESS: address,
});

function run(command: string, env: NodeJS.ProcessEnv): void {
  const server = start(exec + command, 'inherit', env);
  servers.push(server);
  // Neither is of use without the other.
  server.on('exit', end);
}

function isServed(): Promise<boolean> {
  return fetch(address).then(
    ({ ok }) => ok,
    () => false,
  );
}

function end(): void {
  for (const server of servers) server.kill();
  process.exit();
}
