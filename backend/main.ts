// Serves the local airline, its pictures and the built app from one port.
import { type HttpBindings, serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';
import { readConfig } from '../config/read.ts';
import { createAirline } from './airline.ts';
import { assetStore } from './assets.ts';
import { announcement } from './demo/announce.ts';
import { demoPage } from './demo/demo-page.ts';
import { airlineAddresses, assetAddress, demoAddress } from './frame/addresses.ts';
import { LostAnswer } from './frame/faults.ts';
import { port, refuseTakenPort } from './port.ts';
import { testControls } from './test-controls.ts';

const options = {
  config: readConfig(),
  print: console.log,
  traffic: Number(process.env['NAVIRA_TRAFFIC'] || 1),
  tellsDemoBookings: !!(process.env['NAVIRA_GALLERY'] || process.env['NAVIRA_FAULTS']),
};
let airline = createAirline(options);

/** The folder of the built app, or of the benchmarks' empty page. */
const app = process.env['NAVIRA_APP'] || 'dist/app';
/** The app's address in `npm run dev`, where `ng serve` serves it instead of this server. */
const elsewhere = process.env['NAVIRA_ADDRESS'];

interface Served {
  Bindings: HttpBindings;
}

const server = new Hono<Served>();
server.use(compress());
server.route(assetAddress, assetStore());
for (const address of airlineAddresses) server.all(`${address}/*`, answer);
// Lets tests break the airline and set its clock, but only in a server that was started for them.
if (process.env['NAVIRA_FAULTS']) {
  const restart = (now?: string) => (airline = createAirline({ ...options, now }));
  server.route(
    '/test-controls',
    testControls(() => airline, restart),
  );
}
server.get(demoAddress, (context) => context.html(demoPage(airline.world, airline.demo)));
if (!elsewhere) {
  server.use(serveStatic({ root: app, onFound: setCacheHeaders }));
  // Every other address is a page of the app. One with a dot names a file, which a new release may have taken away.
  server.get('/:page{[^.]*}', serveStatic({ path: `${app}/index.html`, onFound: setCacheHeaders }));
}

async function answer({ req, env: { outgoing } }: Context<Served>): Promise<Response> {
  try {
    return await airline.request(req.raw);
  } catch (error) {
    if (!(error instanceof LostAnswer)) throw error;
    // Breaks off in the middle: a browser that got no byte at all would send the request again by itself.
    outgoing.writeHead(200, { 'Content-Type': 'application/json' }).write('{', () => outgoing.destroy());
    return RESPONSE_ALREADY_SENT;
  }
}

/** Lets browsers cache a file with a hash in its name forever. Any other may change with the next build. */
function setCacheHeaders(path: string, context: Context): void {
  const isForever = /-[\w-]{8}\.(js|css|woff2)$/.test(path);
  context.header('Cache-Control', isForever ? 'public, max-age=31536000, immutable' : 'no-cache');
}

const listening = serve({ fetch: server.fetch, port }, ({ port }) => {
  console.log(announcement(elsewhere || `http://localhost:${port}`, options.config));
});
listening.on('error', refuseTakenPort);
