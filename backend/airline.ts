import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { accountController } from './controllers/account.ts';
import { olderAccountController } from './controllers/account-older.ts';
import { commonController } from './controllers/common.ts';
import { corporateController } from './controllers/corporate.ts';
import { flyingControllers } from './controllers/flying.ts';
import { lumoraController, orvaneController } from './controllers/loyalty.ts';
import { oauthController } from './controllers/oauth.ts';
import { weatherController } from './controllers/weather.ts';
import { Faults } from './frame/faults.ts';
import { Refusal } from './frame/refusal.ts';
import { type AirlineOptions, World } from './world.ts';

/** The whole airline in memory. Each call makes a new one, as it is on its first day. */
export function createAirline(options: AirlineOptions) {
  const world = new World(options);
  const faults = new Faults();

  const api = new Hono();
  api.use(faults.middleware);
  api.route('/oauth', oauthController(world));
  api.route('/api/v2.0/account', accountController(world));
  api.route('/api/account', olderAccountController(world));
  api.route('/api/v2.0/common', commonController());
  api.route('/api/orvane', orvaneController());
  api.route('/api/lumora', lumoraController(world));
  api.route('/corporate', corporateController(world));
  api.get('/check-version.json', (context) => context.json({ version: world.config.version }));
  api.route('/api', flyingControllers(world));
  api.route('/weather', weatherController(world));
  // A missing endpoint must be loud, or a screen would seem broken for no reason.
  api.notFound((context) => {
    world.print(`no such endpoint: ${context.req.method} ${context.req.path}`);
    return context.json({ statusCode: 404, statusMessage: `No endpoint ${context.req.path}` }, 404);
  });
  api.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    if (error instanceof HTTPException)
      return context.json({ statusCode: error.status, statusMessage: error.message }, error.status);
    world.print(`${context.req.method} ${context.req.path} failed: ${error.stack}`);
    return context.json({ statusCode: 500, statusMessage: 'The airline made a mistake' }, 500);
  });

  return { request: async (request: Request) => api.fetch(request), world, faults };
}

export type Airline = ReturnType<typeof createAirline>;
