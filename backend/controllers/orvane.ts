/*
 * Serves two fixed lists without looking at a session: the request body is validated but not used.
 * The spread hands `success` a fresh array instead of the shared list.
 */
import { Hono } from 'hono';
import { loyaltyApiRequestSchema } from '../../contract/loyalty.ts';
import { json } from '../frame/validate.ts';
import { countries, titles } from '../identity/reference-lists.ts';
import { success } from './shared/loyalty-answers.ts';

/** The reference lists for the forms of TrailMiles, the airline's own programme. */
export default function orvaneController(): Hono {
  const orvane = new Hono().basePath('/api/orvane');
  orvane.post('/Salutations', json(loyaltyApiRequestSchema), (context) => context.json(success([...titles])));
  orvane.post('/country', json(loyaltyApiRequestSchema), (context) => context.json(success([...countries])));
  return orvane;
}
