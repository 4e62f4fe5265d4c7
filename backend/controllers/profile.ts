/*
 * Changes the profile of the signed-in member. `changeProfile` works on the account's own profile
 * object and returns a text if it finds a fault, which then becomes a refusal with status 400.
 */
import { Hono } from 'hono';
import { profileUpdateSchema } from '../../contract/account.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { changeProfile } from '../identity/profile.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function profileController({ identity }: World): Hono {
  return new Hono().post('/api/v2.0/account/profile/update', json(profileUpdateSchema), (context) => {
    const fault = changeProfile(identity.memberSession(context).account.profile, context.req.valid('json'));
    if (fault) refuse(400, fault);
    return context.json(done);
  });
}
