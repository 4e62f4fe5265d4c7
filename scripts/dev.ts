// Daily work: the app and the local airline, each starting anew when one of its files changes.
import './configure.ts';
import { readConfig } from '../config/read.ts';
import { start } from './shell.ts';

const port = Number(process.env['PORT'] || 4200);
const airlinePort = String(port + 1);
const servers = [
  start('node --watch --watch-preserve-output backend/main.ts', 'inherit', {
    PORT: airlinePort,
    NAVIRA_ADDRESS: `http://localhost:${port}`,
  }),
  start(`ng serve --hmr=${readConfig().hmr}`, 'inherit', { PORT: String(port), AIRLINE_PORT: airlinePort }),
];

// Neither is of use without the other.
for (const server of servers) server.on('exit', end);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end);

function end(): void {
  for (const server of servers) server.kill();
  process.exit();
}
