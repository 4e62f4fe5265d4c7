/*
 * Offers an airline's restart, clock, faults and mailbox as HTTP routes. Bodies are validated
 * before a handler runs. Handlers call `airline()` per request instead of keeping its result, so
 * that after a restart they reach the replacement.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { Airline } from './airline.ts';
import { faultSchema } from './frame/faults.ts';
import { json } from './frame/validate.ts';

/**
 * Requires a zone: "2027-03-01T09:00:00+07:00" and a final "Z" pass, a time without either is
 * refused.
 */
const instant = z.iso.datetime({ offset: true });

/** Lets the journeys in `e2e/` control the airline, which runs in another process. `restart` replaces it. */
export function testControls(airline: () => Airline, restart: (now?: string) => void): Hono {
  const controls = new Hono();

  controls.post('/restart', json(z.strictObject({ now: instant.optional() })), (context) => {
    restart(context.req.valid('json').now);
    return context.body(null, 204);
  });
  controls.post('/clock', json(z.strictObject({ now: instant })), (context) => {
    airline().world.clock.set(context.req.valid('json').now);
    return context.body(null, 204);
  });
  controls.post('/faults', json(faultSchema), (context) => {
    airline().faults.add(context.req.valid('json'));
    return context.body(null, 204);
  });
  controls.post('/mend', (context) => {
    airline().faults.clear();
    return context.body(null, 204);
  });
  // Answers with JSON null when there is no mail, since undefined has no JSON form.
  controls.get('/mails/:to', (context) =>
    context.json(airline().world.mailbox.latest(context.req.param('to')) ?? null),
  );

  return controls;
}
