import { Hono } from 'hono';
import { bookingController } from './controllers/booking.ts';
import { Faults } from './frame/faults.ts';
import { Refusal } from './frame/refusal.ts';
import { type AirlineOptions, World } from './world.ts';

/** The whole airline in memory. Each call makes a new one, as it is on its first day. */
export function createAirline(options: AirlineOptions) {
  const world = new World(options);
  const faults = new Faults();

  const api = new Hono();
  api.use(faults.middleware);
  api.route('/api/booking', bookingController(world));
  // A missing endpoint must be loud, or a screen would seem broken for no reason.
  api.notFound((context) => {
    world.print(`no such endpoint: ${context.req.method} ${context.req.path}`);
    return context.json({ statusCode: 404, statusMessage: `No endpoint ${context.req.path}` }, 404);
  });
  api.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    world.print(`${context.req.method} ${context.req.path} failed: ${error.stack}`);
    return context.json({ statusCode: 500, statusMessage: 'The airline made a mistake' }, 500);
  });

  return { request: async (request: Request) => api.fetch(request), world, faults };
}

export type Airline = ReturnType<typeof createAirline>;
