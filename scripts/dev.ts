// Daily work: the app and the local airline, each starting anew when one of its files changes.
import './configure.ts';
import { readConfig } from '../config/read.ts';
import { start } from './shell.ts';

const port = Number(process.env['PORT'] || 4200);
const airlinePort = String(port + 1);
// In the shell's place: ending the shell alone would leave the server running.
const exec = process.platform === 'win32' ? '' : 'exec ';
const servers = [
  start(`${exec}node --watch --watch-preserve-output backend/main.ts`, 'inherit', {
    PORT: airlinePort,
    NAVIRA_GALLERY: '1',
    NAVIRA_ADDRESS: `http://localhost:${port}`,
  }),
  start(`${exec}ng serve --hmr=${readConfig().hmr}`, 'inherit', {
    PORT: String(port),
    AIRLINE_PORT: airlinePort,
  }),
];

// Neither is of use without the other.
for (const server of servers) server.on('exit', end);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end);

function end(): void {
  for (const server of servers) server.kill();
  process.exit();
}
