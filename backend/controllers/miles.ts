import { Hono } from 'hono';
import { loyaltyApiRequestSchema } from '../../contract/loyalty.ts';
import { json } from '../frame/validate.ts';
import { milesLeft } from '../loyalty/miles.ts';
import type { World } from '../world.ts';
import { success } from './shared/loyalty-answers.ts';

/** Where each frequent-flyer programme tells a member how many miles there are to spend. */
const programmes = { '/lumora/milesinfo': 'halcyraMiles', '/orvane/milesinfo': 'trailMiles' } as const;

export default function milesController({ identity, reservations }: World): Hono {
  const miles = new Hono().basePath('/api');
  for (const [path, programme] of Object.entries(programmes))
    miles.post(path, json(loyaltyApiRequestSchema), (context) => {
      const awardmiles = milesLeft(reservations, identity.memberSession(context).account, programme);
      return context.json(success([{ awardmiles }]));
    });
  return miles;
}
