// Serves the app and the local airline from one port, after building what has changed.
import { once } from 'node:events';
import { createServer } from 'node:net';
import { port, refuseTakenPort } from '../backend/port.ts';
import { buildWhenStale } from './fresh-build.ts';

// Checks the port now, rather than after a minute of building.
const probe = createServer().on('error', refuseTakenPort).listen(port);
await once(probe, 'listening');
await once(probe.close(), 'close');
await buildWhenStale();
await import('../backend/main.ts');
