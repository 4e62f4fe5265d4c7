/*
 * Assembles the airline: a world, its demo data, and a Hono app that carries requests to the
 * generated controllers. A request passes the faults first, then CORS, the trimming of answers
 * and, under /api/, the session check, before a controller sees it. Errors thrown on the way
 * become JSON with a status code and message.
 */
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';
import { controllers } from './controllers.generated.ts';
import { seedDemo } from './demo/demo.ts';
import { demoNames } from './demo/trips.ts';
import { Faults } from './frame/faults.ts';
import { Refusal } from './frame/refusal.ts';
import { sparseAnswers } from './frame/sparse.ts';
import { sessionCheck } from './identity/session-check.ts';
import { type AirlineOptions, createWorld } from './world.ts';

/** The origins of the phone builds' pages: Android's, and the iPhone's. */
const phoneOrigins = ['https://localhost', 'capacitor://localhost'];

/** Creates the whole airline in memory, as it is on its first day. */
export function createAirline(options: AirlineOptions) {
  const world = createWorld(options);
  const demo = seedDemo(world);
  const faults = new Faults();

  const api = new Hono();
  // Hono runs middleware in the order of registration. CORS comes before the session check, so
  // that preflights, which have no signature, get their answer.
  api.use(cors({ origin: phoneOrigins }));
  api.use(sparseAnswers);
  api.use('/api/*', sessionCheck(world.identity));
  for (const controller of controllers) api.route('/', controller(world));
  // Without this option the paths aren't registered, and a request for them ends in notFound.
  if (options.tellsDemoBookings)
    for (const name of demoNames)
      api.get(`/demo/bookings/${name}`, (context) => context.json(demo.booking(name)));
  // Prints a missing endpoint, since the screen that called it would only seem broken.
  api.notFound((context) => {
    world.print(`no such endpoint: ${context.req.method} ${context.req.path}`);
    return context.json({ statusCode: 404, statusMessage: `No endpoint ${context.req.path}` }, 404);
  });
  api.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    if (error instanceof HTTPException)
      return context.json({ statusCode: error.status, statusMessage: error.message }, error.status);
    // The stack goes only to the world's print; the caller gets a general message.
    world.print(`${context.req.method} ${context.req.path} failed: ${error.stack}`);
    return context.json({ statusCode: 500, statusMessage: 'The airline made a mistake' }, 500);
  });

  // Faults wrap the whole app, so one can replace a request's handling or drop the answer after
  // the work is done.
  const request = (request: Request) => faults.around(request, () => api.fetch(request));
  return { request, world, demo, faults };
}

export type Airline = ReturnType<typeof createAirline>;
