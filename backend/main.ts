// Serves the local airline, its pictures and the built app from one port.
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { readConfig } from '../config/read.ts';
import { createAirline } from './airline.ts';
import { assetStore } from './assets.ts';
import { announceAccounts } from './identity/announce.ts';
import { announceTrips } from './reservations/announce.ts';

const port = Number(process.env['PORT'] || 4300);
const airline = createAirline({
  config: readConfig(),
  print: console.log,
  traffic: Number(process.env['NAVIRA_TRAFFIC'] || 1),
});

const server = new Hono();
server.route('/public/assets', assetStore());
for (const path of ['/api/*', '/oauth/*', '/corporate/*', '/weather/*', '/check-version.json'])
  server.all(path, (context) => airline.request(context.req.raw));
// Only a test may break the airline, and only one that was started for tests.
if (process.env['NAVIRA_FAULTS'])
  server.post('/faults', async (context) => {
    airline.faults.add(await context.req.json());
    return context.body(null, 204);
  });
server.use(serveStatic({ root: 'dist/app' }));
// Every other address is a page of the app.
server.get('*', serveStatic({ path: 'dist/app/index.html' }));

const listening = serve({ fetch: server.fetch, port }, () => {
  announceAccounts(airline.world);
  announceTrips(airline.world);
  console.log(`\nNavira is at http://localhost:${port}\n`);
});
listening.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another, for example: PORT=${port + 1} npm start`);
  process.exit(1);
});
