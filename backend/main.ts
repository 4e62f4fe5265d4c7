// Serves the local airline, its pictures and the built app from one port.
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';
import { readConfig } from '../config/read.ts';
import { airlineAddresses, assetAddress } from './addresses.ts';
import { createAirline } from './airline.ts';
import { assetStore } from './assets.ts';
import { announceAccounts } from './identity/announce.ts';
import { port, refuseTakenPort } from './port.ts';
import { announceTrips } from './reservations/announce.ts';

const airline = createAirline({
  config: readConfig(),
  print: console.log,
  traffic: Number(process.env['NAVIRA_TRAFFIC'] || 1),
});

/** The built app; the bench puts an empty page in its place. */
const app = process.env['NAVIRA_APP'] || 'dist/app';

const server = new Hono();
server.use(compress());
server.route(assetAddress, assetStore());
for (const address of airlineAddresses)
  server.all(`${address}/*`, (context) => airline.request(context.req.raw));
// Only a test may break the airline and read others' mails, and only one that was started for tests.
if (process.env['NAVIRA_FAULTS']) {
  server.post('/faults', async (context) => {
    airline.faults.add(await context.req.json());
    return context.body(null, 204);
  });
  server.delete('/faults', (context) => {
    airline.faults.clear();
    return context.body(null, 204);
  });
  server.get('/mails/:to', (context) =>
    context.json(airline.world.mailbox.latest(context.req.param('to')) ?? null),
  );
}
server.use(serveStatic({ root: app, onFound: keep }));
// Every other address is a page of the app.
server.get('*', serveStatic({ path: `${app}/index.html`, onFound: keep }));

/** A file with a hash in its name never changes; any other may with the next build. */
function keep(path: string, context: Context): void {
  const isForever = /-[\w-]{8}\.(js|css|woff2)$/.test(path);
  context.header('Cache-Control', isForever ? 'public, max-age=31536000, immutable' : 'no-cache');
}

const listening = serve({ fetch: server.fetch, port }, ({ port }) => {
  announceAccounts(airline.world);
  announceTrips(airline.world);
  // `npm run dev` serves the app itself, elsewhere.
  console.log(`\nNavira is at ${process.env['NAVIRA_ADDRESS'] || `http://localhost:${port}`}\n`);
});
listening.on('error', refuseTakenPort);
